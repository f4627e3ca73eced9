import { type CoachMemory, openQuestion, threadOf } from "./coach";
import { type Phrase, type Speech, spoken } from "./phrase";

export type Visit = "newcomer" | "returning" | "reengagement";

/** How the coach opens a conversation; the last sentence is the honest one about takes. */
export const welcomes: Record<Visit, Speech> = {
  newcomer: [
    ["Hi, I'm your English coach!", "你好，我是你的英语教练！"],
    [
      "I can read but not hear, so when you talk, I take the next line of our little script.",
      "我会看，但听不到，所以你说话时，我就当你说了我们小剧本的下一句。",
    ],
  ],
  returning: [
    ["Good to see you again!", "很高兴又见到你！"],
    [
      "As always, your voice stands for the next line of our little script.",
      "和以前一样，你一说话，就当是我们小剧本的下一句。",
    ],
  ],
  reengagement: [
    ["Welcome back, it has been a while!", "欢迎回来，好久不见！"],
    [
      "I still can't hear, so when you talk, I take the next line of our little script.",
      "我还是听不到声音，所以你说话时，我就当你说了我们小剧本的下一句。",
    ],
  ],
};

export const backAgain: readonly Phrase[] = [
  ["Let's go on: we were talking about {subject}.", "我们继续：刚才在聊{subject}。"],
];

export function greeting(memory: CoachMemory, visit: Visit): string {
  return spoken([...welcomes[visit], ...openQuestion(memory)]);
}

/** Picks an interrupted conversation up again. */
export function resumption(memory: CoachMemory): string {
  const [subject] = threadOf(memory).name;
  return spoken([...backAgain, ...openQuestion(memory)], { subject });
}
