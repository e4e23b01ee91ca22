/**
 * Thin upright bar with rounded ends as inline SVG text, 2 wide and 14 high.
 */
export const superAdmin =
  '<svg width="3" height="17" viewBox="0 0 3 17" fill="none" xmlns="http://www.w3.org/2000/svg"><path fill-rule="evenodd" clip-rule="evenodd" d="M1.5 1.5h0a1 1 0 0 1 1 1v12a1 1 0 0 1 -1 1h0a1 1 0 0 1 -1 -1v-12a1 1 0 0 1 1 -1z" fill="#BAC9DA"/></svg>';
