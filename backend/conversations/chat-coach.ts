import { answer } from "../coach/answer";
import { greeting } from "../coach/greetings";
import { type CoachMemory, freshMemory, nextLine, put } from "../coach/memory";
import { spoken } from "../coach/phrase";
import { paceOf } from "../topics/plan-coach";
import { planSpeech } from "../topics/plan-speech";
import type { LeadingCoach } from "./leading-coach";

/** A talk without a topic: the coach of the free chat, without its cards and reviews. */
export const chatCoach = (beginner: boolean): LeadingCoach<CoachMemory> => ({
  open() {
    const { text, memory: place } = greeting({ ...freshMemory, beginner }, "returning");
    return { text, place };
  },
  answer(memory, words, _heard, inDanger) {
    const { text, memory: place, wish } = answer(memory, words, inDanger);
    return { text: text || spoken([planSpeech.later]), place, pace: paceOf(wish), ends: wish === "goodbye" };
  },
  goOn(memory, say) {
    const { text, memory: place } = put({ ...memory, put: 0 }, say);
    return { text, place };
  },
  nextLine,
});
