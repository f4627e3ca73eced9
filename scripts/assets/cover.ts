import { centredMark, wordmark } from "./mark";
import { topics } from "./topics";

type Lantern = { topic: keyof typeof topics; x: number; y: number; size: number; warm?: boolean };

/** Bubbles that rise over the hills, each with something to talk about. The middle belongs to the name. */
const lanterns: Lantern[] = [
  { topic: "plant", x: 292, y: 392, size: 96 },
  { topic: "mountains", x: 622, y: 336, size: 132 },
  { topic: "coffee", x: 176, y: 604, size: 148, warm: true },
  { topic: "music", x: 742, y: 632, size: 108 },
  { topic: "train", x: 196, y: 1316, size: 124 },
  { topic: "book", x: 706, y: 1290, size: 152, warm: true },
];

const bubble = ({ topic, x, y, size, warm }: Lantern) => `
  <g transform="translate(${x - size / 2} ${y - size / 2}) scale(${size / 100})">
    <use href="#bubble" fill="${warm ? "#F2C078" : "#2B4A3D"}" fill-opacity="${warm ? 0.95 : 0.9}"/>
    <g transform="translate(24 23) scale(2)" fill="none" stroke-linecap="round" stroke-linejoin="round">
      <path d="${topics[topic]}" stroke="${warm ? "#3A2A17" : "#BFEBD6"}" stroke-width="1.5"/>
    </g>
  </g>`;

const hill = (colour: string, path: string) => `<path fill="${colour}" d="${path}V2000H0z"/>`;

/** The start-up cover, 900 by 2000. Every screen crops it to its own shape, so nothing that counts is near an edge. */
export const cover = `
  <defs>
    <linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="#0E1512"/><stop offset="0.45" stop-color="#16291F"/>
      <stop offset="0.7" stop-color="#3B4A36"/><stop offset="0.8" stop-color="#7A6442"/>
    </linearGradient>
    <radialGradient id="glow" cx="450" cy="1490" r="760" gradientUnits="userSpaceOnUse">
      <stop offset="0" stop-color="#F6C987" stop-opacity="0.75"/>
      <stop offset="0.35" stop-color="#D9A066" stop-opacity="0.28"/>
      <stop offset="1" stop-color="#D9A066" stop-opacity="0"/>
    </radialGradient>
  </defs>
  <rect width="900" height="2000" fill="url(#sky)"/>
  <rect width="900" height="2000" fill="url(#glow)"/>
  <circle cx="450" cy="1490" r="104" fill="#FBDDA9"/>
  ${hill("#5B6B4C", "M0 1560C150 1470 260 1500 400 1545S700 1500 900 1440")}
  ${hill("#35523F", "M0 1600C180 1640 300 1560 470 1585S760 1660 900 1560")}
  ${hill("#213A2E", "M0 1730C160 1640 330 1660 520 1715S790 1720 900 1660")}
  ${hill("#14241D", "M0 1800C220 1850 420 1760 600 1800S820 1850 900 1790")}
  ${lanterns.map(bubble).join("")}
  <g transform="translate(330 790) scale(2.4)">${centredMark(88)}</g>
  <g transform="translate(244 1078) scale(1.05)" stroke="#EAF3EE">${wordmark}</g>`;
