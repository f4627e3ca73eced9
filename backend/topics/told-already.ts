import { spokenForm } from "../coach/corrections/same-answers";
import { sameWord } from "../library/thing-said";
import type { TopicQuestion } from "./planned-topic";

/** Whether somebody has said most of what a good answer begins with, such as "She is buying apples". */
export function toldAlready({ take }: Pick<TopicQuestion, "take">, told: readonly string[]): boolean {
  const [first = ""] = take.split(clauseEnd);
  const wanted = tellingWords(first);
  return told.some((text) => {
    const said = tellingWords(text);
    const found = wanted.filter((word) => said.some((other) => sameWord(word, other)));
    return wanted.length > 1 && found.length / wanted.length > most;
  });
}

const most = 0.6;
const clauseEnd = /[.!?;,]\s|\b(?:because|but)\b/;

const tellingWords = (text: string) =>
  spokenForm(text)
    .split(" ")
    .filter((word) => !small.has(word));

const small = new Set(
  (
    "a am an and are at be because can did do does has have he her him his i in is it like more my not now of on one ones or " +
    "she so that the them then there they think this to was were you your yours"
  ).split(" "),
);
