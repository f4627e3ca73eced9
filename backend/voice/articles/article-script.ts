import type { RealtimeResponse } from "../../../src/realtime/protocol/realtime-event";
import { afterSegment, articleExchange, storyIntroduction } from "../../free-chat/coach/article-talk";
import { answer } from "../../free-chat/coach/coach";
import { freshMemory } from "../../free-chat/coach/memory";
import { spoken } from "../../free-chat/coach/phrase";
import { smallTalk } from "../../free-chat/coach/small-talk";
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
      const intent = speechRate(wish, words);
      const [promise = []] = smallTalk.find((row) => intent && row.wish === wish)?.say ?? [];
      return {
        learner: words,
        call: () => ({ values: { recognition: recognised(intent) } }),
        coach: () => spoken([...promise, ...coach]),
      };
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
