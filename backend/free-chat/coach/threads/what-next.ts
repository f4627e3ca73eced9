import type { Question } from "../question";

/** Where one subject ends and the learner may choose the next. */
export const whatNext: Question = {
  ask: ["What would you like to talk about next?", "接下来你想聊什么？"],
  choice: ["Do you have an idea, or shall I choose the next subject?", "你有想法吗，还是我来选下一个话题？"],
  take: "I don't know. What can we talk about?",
};

/** After the coach has shown subjects to choose from. */
export const chooseSubject: Question = {
  ask: ["Take one of these, or just keep chatting.", "选一个，或者接着聊也行。"],
  choice: ["Would you like to choose a subject, or shall I go on?", "你想选话题，还是我接着问？"],
  take: "Let's just keep chatting.",
  toTake: ["Gladly.", "好啊。"],
};
