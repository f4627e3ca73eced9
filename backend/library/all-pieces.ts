import type { Piece } from "./piece";
import { bearWhoSaidYes } from "./pieces/bear-who-said-yes";
import { blueUmbrella } from "./pieces/blue-umbrella";
import { chillies } from "./pieces/chillies";
import { computerThatListened } from "./pieces/computer-that-listened";
import { earworms } from "./pieces/earworms";
import { flatNine } from "./pieces/flat-nine";
import { forks } from "./pieces/forks";
import { greenGlove } from "./pieces/green-glove";
import { hello } from "./pieces/hello";
import { honeyguides } from "./pieces/honeyguides";
import { knockerUp } from "./pieces/knocker-up";
import { marathon } from "./pieces/marathon";
import { moonLeaving } from "./pieces/moon-leaving";
import { pianoJourney } from "./pieces/piano-journey";
import { politeLift } from "./pieces/polite-lift";
import { seedVault } from "./pieces/seed-vault";
import { slowClock } from "./pieces/slow-clock";
import { slowRace } from "./pieces/slow-race";
import { standingMeetings } from "./pieces/standing-meetings";
import { stoneMoney } from "./pieces/stone-money";
import { swifts } from "./pieces/swifts";
import { touchscreens } from "./pieces/touchscreens";
import { unreadBook } from "./pieces/unread-book";
import { venice } from "./pieces/venice";
import { wrinkledFingers } from "./pieces/wrinkled-fingers";
import { wrongWedding } from "./pieces/wrong-wedding";

export const allPieces: readonly Piece[] = [
  bearWhoSaidYes,
  blueUmbrella,
  chillies,
  computerThatListened,
  earworms,
  flatNine,
  forks,
  greenGlove,
  hello,
  honeyguides,
  knockerUp,
  marathon,
  moonLeaving,
  pianoJourney,
  politeLift,
  seedVault,
  slowClock,
  slowRace,
  standingMeetings,
  stoneMoney,
  swifts,
  touchscreens,
  unreadBook,
  venice,
  wrinkledFingers,
  wrongWedding,
];
