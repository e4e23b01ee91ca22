/**
 * History icon as inline SVG text: a clock with two hands, its ring open at the left and ending in
 * an arrowhead.
 */
export const pastGames =
  '<svg width="16" height="17" viewBox="0 0 16 17" fill="none" xmlns="http://www.w3.org/2000/svg"><path d="M3.05 3.55A7 7 0 1 1 1.11 9.72A0.75 0.75 0 0 1 2.58 9.46A5.5 5.5 0 1 0 4.11 4.61A0.75 0.75 0 0 1 3.05 3.55zM1.2 1.9L6.2 5.9L1.2 7.2zM7.3 5L7.3 9.32L10.47 11.02A0.7 0.7 0 0 0 11.13 9.78L8.7 8.48L8.7 5A0.7 0.7 0 0 0 7.3 5z" fill="#BAC9DA"/></svg>';
