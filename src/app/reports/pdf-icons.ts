// The document builder knows only plain SVG: no style sheets, no texts.
const GROUND = `<defs><linearGradient id="ground" x1="0" y1="0" x2="62" y2="62" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#36ABE0"/><stop offset="1" stop-color="#1579AB"/></linearGradient></defs>`;
const MARK = `${GROUND}<rect width="62" height="62" rx="16" fill="url(#ground)"/><path d="M16 21 31 46 46 21" fill="none" stroke="#FFFFFF" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/><circle cx="31" cy="19" r="6" fill="#FFFFFF"/>`;
const NAME = `<path d="M81 17 92 45 103 17M110 36h19a9.5 9.5 0 1 0-3 6.5M138 15v30M148 26v19M148 34a6.5 6.5 0 0 1 13 0v11M161 34a6.5 6.5 0 0 1 13 0v11M183 35.5a9.5 9.5 0 1 0 19 0a9.5 9.5 0 1 0-19 0M211 26v19M211 35a9 9 0 0 1 7-9M223 35.5a9.5 9.5 0 1 0 19 0a9.5 9.5 0 1 0-19 0M242 26v19" fill="none" stroke="#0E375F" stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round"/>`;

export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const netLines =
  [70, 92, 114, 136, 158, 180, 202].map((x) => `M${x} 110V186`).join('') + 'M52 124H218M52 145H218M52 166H218';

/** The pictures of the reports, as SVG. */
export const PdfIcons = {
  /** Small, at the left of every page header. */
  headerLogo: svg(62, 62, MARK),
  coverLogo: svg(252, 62, MARK + NAME),
  /** A throw on its way into the top corner. The upper third stays plain: a date stands there. */
  coverArt: svg(
    270,
    270,
    `<circle cx="135" cy="135" r="135" fill="#CBE6F5"/>` +
      `<path d="M10 186a135 135 0 0 0 250 0z" fill="#36ABE0"/>` +
      `<path d="${netLines}" fill="none" stroke="#FFFFFF" stroke-width="2"/>` +
      `<path d="M50 186V106H220V186" fill="none" stroke="#0E375F" stroke-width="10" stroke-linejoin="round"/>` +
      `<path d="M50 170V150M50 130V112M70 106H92M114 106H136M158 106H180M202 106H220V122M220 142V162" fill="none" stroke="#FFFFFF" stroke-width="5"/>` +
      `<path d="M92 246C112 200 138 166 168 144" fill="none" stroke="#0E375F" stroke-width="5" stroke-linecap="round" stroke-dasharray="1 13"/>` +
      `<circle cx="184" cy="134" r="17" fill="#ECB22E" stroke="#0E375F" stroke-width="4"/>`,
  ),
  /** Where a player has no picture, or a team no shield. */
  imagePlaceholder: svg(
    80,
    80,
    `<path d="M40 4 72 14V38C72 57 59 70 40 77 21 70 8 57 8 38V14Z" fill="#CBD8E4"/>` +
      `<circle cx="40" cy="31" r="10" fill="#FFFFFF"/><path d="M21 61a19 17 0 0 1 38 0C54 66 48 70 40 73 32 70 26 66 21 61Z" fill="#FFFFFF"/>`,
  ),
} as const;
