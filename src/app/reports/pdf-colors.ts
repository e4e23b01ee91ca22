export const PdfColors = {
  /** Behind every page but the cover. */
  bgBaseLightGrey: '#f1f5f8',
  /** Heads of panels. */
  bgRectTableLightBlue: '#CBE6F5',
  /** The visitor's bands. */
  bgRectTableDarktBlue: '#0E375F',
  /** The home side's bands. */
  bgRectTableBlue: '#36ABE0',
  /** The cover, and what lies under the heads of panels. */
  bgRectTableWhite: '#FFFFFF',
} as const;
