/**
 * Blue icon of a person as inline SVG text: a round head above a half-ellipse for the shoulders.
 */
export const nameIcon =
  '<svg width="14" height="16" viewBox="0 0 14 16" fill="none" xmlns="http://www.w3.org/2000/svg"><path fill-rule="evenodd" clip-rule="evenodd" d="M3.76 4.04a3.24 3.24 0 1 0 6.48 0a3.24 3.24 0 1 0 -6.48 0zM1.49 14.73a5.51 6.16 0 0 1 11.02 0a1.13 1.13 0 0 1 -1.13 1.13h-8.75a1.13 1.13 0 0 1 -1.13 -1.13z" fill="#36ABE0"/></svg>';
