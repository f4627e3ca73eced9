import type { RealtimeResponse } from "../../../src/realtime/protocol/turn-client-types";
import { afterSegment, articleExchange, storyIntroduction } from "../../free-chat/coach/article-talk";
import { answer, freshMemory } from "../../free-chat/coach/coach";
import { spoken } from "../../free-chat/coach/phrase";
import { quotedText, type Script } from "../../speech-model/script";
import { recognised, speechRate } from "../recognised";

/** A talk about an article or a story as the speech model plays it. */
export function articleScript(): Script {
  let turns = 0;
  return {
    turn(typed) {
      const { learner, coach } = articleExchange(turns++);
      const words = typed ?? learner;
      const { wish } = answer(freshMemory, words);
      const values = { recognition: recognised(speechRate(wish, words)) };
      return { learner: words, call: () => ({ values }), coach: () => spoken(coach) };
    },
    unasked: openingOf,
  };
}

function openingOf(request: RealtimeResponse): string {
  switch (request.metadata?.story_phase) {
    case "introduction":
      return spoken(storyIntroduction);
    case "checkpoint":
      return spoken(afterSegment);
    default:
      return quotedText(request);
  }
}
