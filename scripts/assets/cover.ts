import { amber, centredMark, wordmark } from "./mark";
import { topics } from "./topics";

type Lantern = { topic: keyof typeof topics; x: number; y: number; size: number; warm?: boolean };

/** Bubbles that rise over the hills, each with something to talk about. The middle belongs to the name. */
const lanterns: Lantern[] = [
  { topic: "plant", x: 318, y: 418, size: 92 },
  { topic: "mountains", x: 616, y: 372, size: 128 },
  { topic: "coffee", x: 186, y: 636, size: 150, warm: true },
  { topic: "music", x: 736, y: 660, size: 106 },
  { topic: "train", x: 186, y: 1290, size: 118 },
  { topic: "book", x: 736, y: 1264, size: 148, warm: true },
];

const lantern = ({ topic, x, y, size, warm }: Lantern) => `
  ${warm ? `<circle cx="${x}" cy="${y}" r="${size}" fill="url(#lamplight)"/>` : ""}
  <g transform="translate(${x - size / 2} ${y - size / 2}) scale(${size / 100})">
    <use href="#bubble" fill="${warm ? amber : "#2C5A4B"}"/>
    <g transform="translate(24 23) scale(2)" fill="none" stroke-linecap="round" stroke-linejoin="round">
      <path d="${topics[topic]}" stroke="${warm ? "#3A2A17" : "#C9F0DF"}" stroke-width="1.5"/>
    </g>
  </g>`;

/** From far to near: each ridge stands out against the mist at the foot of the one behind it. */
const hills = [
  { ridge: "#8A987C", mist: "#BCA97F", line: "M0 1498C120 1440 250 1452 390 1486S690 1500 900 1418" },
  { ridge: "#527866", mist: "#7F967B", line: "M0 1588C150 1512 330 1536 500 1570S760 1556 900 1500" },
  { ridge: "#305846", mist: "#4E7A64", line: "M0 1640C190 1676 330 1622 520 1652S770 1708 900 1628" },
  { ridge: "#1A392E", mist: "#2C5545", line: "M0 1776C170 1700 360 1716 560 1762S800 1772 900 1712" },
  { ridge: "#10231C", mist: "#10231C", line: "M0 1850C200 1884 420 1812 620 1850S830 1890 900 1850" },
];

const hill = ({ ridge, mist, line }: (typeof hills)[number], index: number) => `
  <linearGradient id="hill${index}" x1="0" y1="0" x2="0" y2="1">
    <stop offset="0" stop-color="${ridge}"/><stop offset="0.4" stop-color="${mist}"/>
  </linearGradient>
  <path fill="url(#hill${index})" d="${line}V2000H0z"/>`;

const stars = [
  [130, 150, 2.4],
  [286, 236, 1.6],
  [470, 128, 2],
  [664, 206, 1.6],
  [808, 120, 2.4],
  [92, 392, 1.6],
  [470, 540, 1.6],
  [836, 468, 2],
].map(([x, y, size]) => `<circle cx="${x}" cy="${y}" r="${size}" fill="#DDF3E8" fill-opacity="0.55"/>`);

/** The start-up cover, 900 by 2000. Every screen crops it to its own shape, so nothing that counts is near an edge. */
export const cover = `
  <defs>
    <linearGradient id="sky" x1="0" y1="0" x2="0" y2="1500" gradientUnits="userSpaceOnUse">
      <stop offset="0" stop-color="#0B1412"/><stop offset="0.42" stop-color="#10291F"/>
      <stop offset="0.7" stop-color="#1F4B3D"/><stop offset="0.88" stop-color="#5C8069"/>
      <stop offset="1" stop-color="#E0B27A"/>
    </linearGradient>
    <radialGradient id="glow" cx="450" cy="1400" r="620" gradientUnits="userSpaceOnUse">
      <stop offset="0" stop-color="#FFD9A0" stop-opacity="0.85"/>
      <stop offset="0.3" stop-color="#F2B873" stop-opacity="0.4"/>
      <stop offset="1" stop-color="#F2B873" stop-opacity="0"/>
    </radialGradient>
    <radialGradient id="lamplight">
      <stop offset="0.3" stop-color="${amber}" stop-opacity="0.3"/>
      <stop offset="0.6" stop-color="${amber}" stop-opacity="0.08"/>
      <stop offset="1" stop-color="${amber}" stop-opacity="0"/>
    </radialGradient>
  </defs>
  <rect width="900" height="2000" fill="url(#sky)"/>
  ${stars.join("")}
  <rect width="900" height="2000" fill="url(#glow)" style="mix-blend-mode: soft-light"/>
  <rect width="900" height="2000" fill="url(#glow)" fill-opacity="0.35"/>
  <circle cx="450" cy="1404" r="98" fill="#FFE7BF"/>
  ${hills.map(hill).join("")}
  ${lanterns.map(lantern).join("")}
  <g transform="translate(330 790) scale(2.4)">${centredMark(88)}</g>
  <g transform="translate(244 1078) scale(1.05)" stroke="#EAF3EE">${wordmark}</g>`;
