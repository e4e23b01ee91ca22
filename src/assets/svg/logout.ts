/**
 * Logout icon as inline SVG text: an arrow pointing right out of a frame that is open on that
 * side.
 */
export const logout =
  '<svg width="16" height="17" viewBox="0 0 16 17" fill="none" xmlns="http://www.w3.org/2000/svg"><path fill-rule="evenodd" clip-rule="evenodd" d="M3 1.5h5.5v1.6h-5.3a.6 .6 0 0 0 -.6 .6v9.6a.6 .6 0 0 0 .6 .6h5.3v1.6h-5.5a2 2 0 0 1 -2 -2v-10a2 2 0 0 1 2 -2zM6 7.6L11.3 7.6L9.4 5.7L10.6 4.5L14.6 8.5L10.6 12.5L9.4 11.3L11.3 9.4L6 9.4z" fill="#BAC9DA"/></svg>';
