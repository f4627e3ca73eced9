/** The shared pieces of the app's pictures, as SVG. Drawings name these by their ids. */
export const amber = "#F4C27A";

export const definitions = `
  <linearGradient id="leaf" x1="0" y1="0" x2="1" y2="1">
    <stop offset="0" stop-color="#2C5F4D"/><stop offset="1" stop-color="#13231D"/>
  </linearGradient>
  <linearGradient id="mint" x1="0" y1="0" x2="1" y2="1">
    <stop offset="0.05" stop-color="#D3FAE8"/><stop offset="0.95" stop-color="#66BD98"/>
  </linearGradient>
  <path id="bubble" d="M48 15a32 32 0 1 0 9.9 62.4Q68.4 74 80 81.6q4.6 2 2.6-2.6Q75 67.4 78.4 56.9A32 32 0 0 0 48 15z"/>
  <mask id="ring"><rect width="100" height="100" fill="#fff"/><circle cx="48" cy="47" r="21"/></mask>`;

/** The Q that is also a speech bubble with a voice in it, on a field of 100 by 100. */
export const mark = (ink = "url(#mint)", voice = amber) => `
  <g transform="translate(-1 -0.5)">
    <use href="#bubble" fill="${ink}" mask="url(#ring)"/>
    <path d="M37.5 44v6M48 38v18M58.5 44v6" stroke="${voice}" stroke-width="6" stroke-linecap="round"/>
  </g>`;

/** The mark in the middle of a square of 100 by 100, `size` wide. */
export const centredMark = (size: number, ink?: string, voice?: string) =>
  `<g transform="translate(50 50) scale(${size / 68}) translate(-50 -49)">${mark(ink, voice)}</g>`;

/** The name, 392 wide and 82 high, drawn with one round pen. */
export const wordmark = `
  <g fill="none" stroke-width="9.5" stroke-linecap="round" stroke-linejoin="round" transform="translate(5 74)">
    <circle cx="34" cy="-34" r="34"/><path d="M45-19L67 3"/>
    <path d="M90-48v27a21 21 0 0 0 42 0v-27M132-21v21"/>
    <circle cx="176" cy="-24" r="24"/>
    <path d="M221-48v48M221-26q2-22 23-22"/>
    <path d="M262-48l20 48 20-48"/>
    <path d="M318-24h46a23 24 0 1 0-7 16.5"/>
    <path d="M383-70v70"/>
  </g>`;
