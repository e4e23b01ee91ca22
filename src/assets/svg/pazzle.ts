/**
 * Puzzle piece as inline SVG text, in a square 16 by 16 box and a fixed grey.
 */
export const pazzle =
  '<svg width="16" height="16" viewBox="0 0 16 16" fill="none" xmlns="http://www.w3.org/2000/svg"><path fill-rule="evenodd" clip-rule="evenodd" d="M1.2 4.4L5.1 4.4A2.1 2.1 0 1 1 7.7 4.4L11.6 4.4L11.6 8.3A2.1 2.1 0 1 1 11.6 10.9L11.6 14.8L1.2 14.8L1.2 10.9A2.1 2.1 0 1 0 1.2 8.3z" fill="#A0ABB8"/></svg>';
