import { amber } from "./mark";

type Line = { y: number; from?: number; to: number; colour: string };

const line = ({ y, from = 0, to, colour }: Line) =>
  `<path d="M${from - 104} ${y}H${to - 104}" stroke="${colour}" stroke-width="14" stroke-linecap="round"/>`;

/** Something that was said in an earlier chat. */
const bubble = (place: string, paper: string, lines: readonly Line[]) => `
  <g transform="${place}">
    <path filter="url(#shadow)" fill="${paper}" d="M-110-96H110a34 34 0 0 1 34 34V50a34 34 0 0 1-34 34H-40Q-62 122-106 128Q-86 106-88 84H-110a34 34 0 0 1-34-34V-62a34 34 0 0 1 34-34z"/>
    ${lines.map(line).join("")}
  </g>`;

const faded = "#86B09D";
const plain = "#BACDC3";

/** The picture of a personalized review, 960 by 540; the middle three quarters of its height are always seen. */
export const reviewCover = `
  <defs>
    <linearGradient id="room" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="#14302A"/><stop offset="1" stop-color="#2C5D4B"/>
    </linearGradient>
    <radialGradient id="lamp" cx="480" cy="270" r="430" gradientUnits="userSpaceOnUse">
      <stop offset="0" stop-color="#A8E0C6" stop-opacity="0.34"/><stop offset="1" stop-color="#A8E0C6" stop-opacity="0"/>
    </radialGradient>
    <filter id="shadow" x="-30%" y="-30%" width="160%" height="170%">
      <feDropShadow dx="0" dy="12" stdDeviation="14" flood-color="#06120D" flood-opacity="0.4"/>
    </filter>
  </defs>
  <rect width="960" height="540" fill="url(#room)"/>
  <rect width="960" height="540" fill="url(#lamp)"/>
  ${bubble("translate(236 262) rotate(-7) scale(0.84)", "#386B58", [
    { y: -48, to: 150, colour: faded },
    { y: -6, to: 204, colour: faded },
    { y: 36, to: 92, colour: amber },
  ])}
  ${bubble("translate(724 262) rotate(7) scale(-0.84 0.84)", "#386B58", [
    { y: -48, to: 204, colour: faded },
    { y: -6, to: 128, colour: amber },
    { y: 36, to: 168, colour: faded },
  ])}
  ${bubble("translate(480 256) scale(1.12)", "#F5FAF7", [
    { y: -48, to: 84, colour: plain },
    { y: -48, from: 112, to: 206, colour: "#2E8B68" },
    { y: -6, to: 206, colour: plain },
    { y: 36, to: 118, colour: plain },
  ])}
  <g transform="translate(628 336)">
    <circle r="45" fill="${amber}" filter="url(#shadow)"/>
    <path d="M-19 1l13 13 25-27" fill="none" stroke="#3A2A17" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/>
  </g>`;
