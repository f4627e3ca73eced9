import type { ChatMessage } from "../../src/chat/chat-message";
import { writesOtherLanguage } from "../coach/own-words/other-language";
import { isOwnWords } from "../conversations/own-words";

/** What the learner did in a talk, for the card that celebrates it. Nobody has judged how well they did it. */
export function talkInWords(messages: readonly ChatMessage[]): string | undefined {
  const said = messages
    .filter(isOwnWords)
    .map(({ content }) => content)
    .filter((content) => !writesOtherLanguage(content));
  const words = said.join(" ").match(/\p{Script=Latin}+(?:['’-]\p{Script=Latin}+)*/gu)?.length ?? 0;
  return words > 1 ? `You said ${words} words in English.` : undefined;
}
