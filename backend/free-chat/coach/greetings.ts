import { type CoachMemory, put, threadOf } from "./memory";
import { type Phrase, type Speech, spoken } from "./phrase";

export type Visit = "newcomer" | "returning" | "reengagement";

/** How the coach opens a conversation; the last sentence is the honest one about takes. */
export const welcomes: Record<Visit, Speech> = {
  newcomer: [
    ["Hi, I'm your English coach!", "你好，我是你的英语教练！"],
    [
      "I can read but not hear, so when you talk, I take an answer from our little script.",
      "我会看，但听不到，所以你说话时，我就从我们的小剧本里取一句回答。",
    ],
  ],
  returning: [
    ["Good to see you again!", "很高兴又见到你！"],
    [
      "As always, your voice stands for an answer from our little script.",
      "和以前一样，你一说话，就当是小剧本里的一句回答。",
    ],
  ],
  reengagement: [
    ["Welcome back, it has been a while!", "欢迎回来，好久不见！"],
    [
      "I still can't hear, so when you talk, I take an answer from our little script.",
      "我还是听不到声音，所以你说话时，我就从我们的小剧本里取一句回答。",
    ],
  ],
};

export const backAgain: readonly Phrase[] = [
  ["Let's go on: we were talking about {subject}.", "我们继续：刚才在聊{subject}。"],
];

export function greeting(memory: CoachMemory, visit: Visit) {
  return put({ ...memory, put: 0 }, welcomes[visit]);
}

/** Picks an interrupted conversation up again. */
export function resumption(memory: CoachMemory) {
  const [subject] = threadOf(memory).name;
  return put({ ...memory, put: 0 }, spoken(backAgain, { subject }));
}
