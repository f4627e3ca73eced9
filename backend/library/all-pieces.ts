import type { Piece } from "./piece";
import { bearWhoSaidYes } from "./pieces/bear-who-said-yes";
import { blueUmbrella } from "./pieces/blue-umbrella";
import { chillies } from "./pieces/chillies";
import { earworms } from "./pieces/earworms";
import { flatNine } from "./pieces/flat-nine";
import { greenGlove } from "./pieces/green-glove";
import { hello } from "./pieces/hello";
import { knockerUp } from "./pieces/knocker-up";
import { marathon } from "./pieces/marathon";
import { stoneMoney } from "./pieces/stone-money";
import { swifts } from "./pieces/swifts";
import { venice } from "./pieces/venice";
import { wrongWedding } from "./pieces/wrong-wedding";

export const allPieces: readonly Piece[] = [
  bearWhoSaidYes,
  blueUmbrella,
  chillies,
  earworms,
  flatNine,
  greenGlove,
  hello,
  knockerUp,
  marathon,
  stoneMoney,
  swifts,
  venice,
  wrongWedding,
];
