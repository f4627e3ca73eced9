import type { Piece } from "./piece";
import { blueUmbrella } from "./pieces/blue-umbrella";
import { chillies } from "./pieces/chillies";
import { hello } from "./pieces/hello";
import { knockerUp } from "./pieces/knocker-up";
import { marathon } from "./pieces/marathon";
import { swifts } from "./pieces/swifts";

export const allPieces: readonly Piece[] = [blueUmbrella, chillies, hello, knockerUp, marathon, swifts];
