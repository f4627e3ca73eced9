import { type CoachMemory, openQuestion, threadOf } from "./coach";
import { type Phrase, type Speech, spoken } from "./phrase";

export type Visit = "newcomer" | "returning" | "reengagement";

/** How the coach opens a conversation; the last sentence is the honest one about takes. */
export const welcomes: Record<Visit, Speech> = {
  newcomer: [
    ["Hi, I'm your English coach!", "你好，我是你的英语教练！"],
    [
      "I can't hear your voice here, so each time you talk, I take the next line of our little script; what you type, I really read.",
      "我在这里听不到你的声音，所以每次你说话，我就当你说了我们小剧本的下一句；你打的字，我会认真看。",
    ],
  ],
  returning: [
    ["Good to see you again!", "很高兴又见到你！"],
    [
      "You know our little game: your voice stands for the next line of the script, and typed words are your own.",
      "你知道我们的小游戏：说话就当是剧本的下一句，打字才是你自己的话。",
    ],
  ],
  reengagement: [
    ["Welcome back, it has been a while!", "欢迎回来，好久不见！"],
    [
      "I still can't hear your voice, so when you talk, I take the next line of our script; what you type, I really read.",
      "我还是听不到你的声音，所以你说话时，我就当你说了剧本的下一句；你打的字，我会认真看。",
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
