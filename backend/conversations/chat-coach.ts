import { answer } from "../coach/answer";
import { greeting } from "../coach/greetings";
import { type CoachMemory, freshMemory, nextLine, ownWay, putAgain } from "../coach/memory";
import { spoken } from "../coach/phrase";
import { planSpeech } from "../topics/plan-speech";
import type { LeadingCoach } from "./leading-coach";

/** A talk without a topic: the coach of the free chat, without its cards and reviews. */
export const chatCoach = (learner: Pick<CoachMemory, "beginner" | "language">): LeadingCoach<CoachMemory> => ({
  open() {
    const { text, memory: place } = greeting({ ...freshMemory, ...learner }, "returning");
    return { text, place };
  },
  answer(memory, words, _heard, inDanger) {
    const { text, memory: place, wish } = answer(memory, words, inDanger);
    const settings = wish === "slower" || wish === "faster" ? { speed: wish } : undefined;
    return { text: text || spoken([planSpeech.later]), place, settings, ends: wish === "goodbye" };
  },
  led: (memory) => ({ place: ownWay(memory) }),
  goOn(memory, say) {
    const { text, memory: place } = putAgain(memory, say);
    return { text, place };
  },
  nextLine,
});
