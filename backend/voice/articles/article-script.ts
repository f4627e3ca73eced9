import type { RealtimeResponse } from "../../../src/realtime/protocol/turn-client-types";
import { answer, freshMemory } from "../../free-chat/coach/coach";
import { quotedText, type Script } from "../../speech-model/script";
import { recognised, speechRate } from "../recognised";

type Exchange = { learner: string; coach: string };

/** A talk that fits whatever the learner has read or heard. */
const talk: readonly [Exchange, ...Exchange[]] = [
  {
    learner: "The first part was easy, but the end was difficult.",
    coach: "Which word at the end was new to you?",
  },
  {
    learner: "I forgot the word, but I could guess it.",
    coach: "Guessing from the sentence is a strong skill. What helped you most?",
  },
  {
    learner: "The sentence before it helped me.",
    coach: "That's how good readers do it. Would you recommend this text to a friend?",
  },
  {
    learner: "Yes, because it was short and interesting.",
    coach: "Short and interesting is the best mix. What would you like to know more about?",
  },
];

export const storyIntroduction = "Here comes a story for you. Just listen, and after each part we talk about it.";
const afterSegment = "Let's stop here for a moment. What do you think will happen next?";

export function coachOnArticle(turn: number): string {
  return exchange(turn).coach;
}

export function articleScript(): Script {
  let turns = 0;
  return {
    turn(typed) {
      const { learner, coach } = exchange(turns++);
      const words = typed ?? learner;
      return {
        learner: words,
        call: () => ({ values: { recognition: recognised(speechRate(wishIn(words), words)) } }),
        coach: () => coach,
      };
    },
    unasked: openingOf,
  };
}

function exchange(turn: number): Exchange {
  return talk[turn % talk.length] ?? talk[0];
}

function openingOf(request: RealtimeResponse): string {
  switch (request.metadata?.story_phase) {
    case "introduction":
      return storyIntroduction;
    case "checkpoint":
      return afterSegment;
    default:
      return quotedText(request);
  }
}

const wishIn = (words: string) => answer(freshMemory, words).wish;
