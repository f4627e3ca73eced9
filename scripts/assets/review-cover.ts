const line = (x: number, y: number, width: number, colour: string) =>
  `<path d="M${x} ${y}h${width}" stroke="${colour}" stroke-width="13" stroke-linecap="round"/>`;

/** A card from an earlier chat: what was said, with the words worth keeping in colour. */
const card = (x: number, y: number, turn: number, paper: string, lines: string) => `
  <g transform="translate(${x} ${y}) rotate(${turn})">
    <rect x="-120" y="-84" width="240" height="168" rx="26" fill="#08110D" fill-opacity="0.35" transform="translate(0 10)"/>
    <rect x="-120" y="-84" width="240" height="168" rx="26" fill="${paper}"/>
    ${lines}
  </g>`;

/** The picture of a personalized review, 960 by 540; the middle three quarters of its height are always seen. */
export const reviewCover = `
  <defs>
    <radialGradient id="lamp" cx="480" cy="250" r="560" gradientUnits="userSpaceOnUse">
      <stop offset="0" stop-color="#F4C27A" stop-opacity="0.55"/>
      <stop offset="0.55" stop-color="#F4C27A" stop-opacity="0.12"/>
      <stop offset="1" stop-color="#F4C27A" stop-opacity="0"/>
    </radialGradient>
  </defs>
  <rect width="960" height="540" fill="#1B3A2F"/>
  <rect width="960" height="540" fill="url(#lamp)"/>
  <path d="M0 430q240-70 480-16t480-34v160H0z" fill="#234B3B"/>
  <path d="M0 480q260-40 500-6t460-30v96H0z" fill="#173026"/>
  ${card(300, 262, -9, "#2F5847", line(-82, -34, 112, "#7FA896") + line(-82, 2, 164, "#7FA896") + line(-82, 38, 74, "#F4C27A"))}
  ${card(660, 262, 9, "#2F5847", line(-82, -34, 164, "#7FA896") + line(-82, 2, 60, "#F4C27A") + line(-6, 2, 88, "#7FA896") + line(-82, 38, 120, "#7FA896"))}
  <path d="M424 320q-2 48-44 66q62-2 92-56z" fill="#F3F8F4"/>
  ${card(480, 250, 0, "#F3F8F4", line(-82, -34, 70, "#B8CBC1") + line(4, -34, 78, "#2E8B68") + line(-82, 2, 164, "#B8CBC1") + line(-82, 38, 96, "#B8CBC1"))}
  <g transform="translate(590 330)">
    <circle r="44" fill="#F4C27A"/>
    <path d="M-19 1l13 13 25-27" fill="none" stroke="#3A2A17" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/>
  </g>`;
