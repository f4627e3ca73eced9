/*
 * Turns each piece of the library into a topic for a talk, once, when the module loads; so title
 * and teaser are those that atLevel gives for A2, whatever the learner's own level.
 */
import { allPieces } from "./all-pieces";
import { atLevel } from "./library";
import { coverPath } from "./media-routes";
import type { Piece } from "./piece";

export const discussionTopicId = ({ id }: Piece) => `about-${id}`;

/** The talk that follows a piece. */
export const discussionTopics = allPieces.map((piece) => {
  const { title, teaser } = atLevel(piece, "A2");
  return {
    id: discussionTopicId(piece),
    type: piece.kind === "story" ? "story" : "knowledge",
    title,
    summary: teaser,
    youWillLearn: "Tell what you have read, and say what you think of it",
    estimatedMinutes: 6,
    imageUrl: coverPath(piece.id),
    dailyFamilyId: piece.id,
  };
});
