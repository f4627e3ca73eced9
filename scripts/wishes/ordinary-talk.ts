import { threadQuestions } from "../../backend/coach/threads/all-threads";
import { articles } from "../../backend/library/library";
import { allTopics } from "../../backend/topics/all-topics";

/** How good answers to the coach sound. Only what asks for something itself has no reply of its own. */
export function expectedAnswers(): string[] {
  const questions = threadQuestions.filter(({ toTake }) => toTake);
  const steps = allTopics.flatMap(({ plan }) => plan);
  const said = [...questions, ...steps].map((step) => ("practise" in step ? step.practise[0] : step.take));
  return [...new Set(said)];
}

/** What this very app tells and wants to hear asks for nothing. */
export function ordinaryTalk(): string[] {
  const told = articles.flatMap(({ sentences }) => sentences.map(({ english }) => english));
  return [...new Set([...expectedAnswers(), ...told.filter((sentence) => !sentence.includes("?"))])];
}
