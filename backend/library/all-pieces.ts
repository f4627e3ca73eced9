import type { Piece } from "./piece";
import { blueUmbrella } from "./pieces/blue-umbrella";
import { swifts } from "./pieces/swifts";

export const allPieces: readonly Piece[] = [blueUmbrella, swifts];
