import type { Question } from "./language-model";

/** A question to a model about what the learner has written. */
export type WrittenQuestion = Question & {
  /**
   * What holds only now, and so goes with the learner's latest words: a server at home keeps what it has read of a talk
   * until something before it changes.
   */
  now?: readonly string[];
};

const throughTheApp =
  "The app may begin their newest message with how things stand. Only what is in quotation marks behind “Their latest words”, or “Their unanswered words” before them, is theirs.";

/** Many servers refuse an empty message. */
const nothingNew = "(They have said nothing new.)";

/** A question as a model gets it, with what its answer has to hold. */
export function withLatestWords({ now = [], said = [], ...question }: WrittenQuestion, answer = ""): Question {
  const answered = said.findLastIndex(({ role }) => role === "assistant") + 1;
  const written = said.slice(answered).map(({ content }) => JSON.stringify(content));
  const newest = written.pop();
  const latest = [...now, newest && `Their latest words: ${newest}`].filter(Boolean).join("\n") || nothingNew;
  // Unanswered messages stay apart from the newest: if a server refuses one of them, it is asked about the newest alone.
  const open = written.map((words) => `Their unanswered words: ${words}`);
  return {
    ...question,
    instructions: [question.instructions, throughTheApp, "", answer].join("\n").trim(),
    said: [...said.slice(0, answered), ...[...open, latest].map((content) => ({ role: "user", content }) as const)],
  };
}
