/**
 * Puzzle piece as inline SVG text, with knobs on top and right and a notch on the left.
 */
export const newGame =
  '<svg width="16" height="17" viewBox="0 0 16 17" fill="none" xmlns="http://www.w3.org/2000/svg"><path fill-rule="evenodd" clip-rule="evenodd" d="M1.2 5L5.2 5A2.1 2.1 0 1 1 7.8 5L11.8 5L11.8 9A2.1 2.1 0 1 1 11.8 11.6L11.8 15.6L1.2 15.6L1.2 11.6A2.1 2.1 0 1 0 1.2 9z" fill="#BAC9DA"/></svg>';
