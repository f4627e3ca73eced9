import { type CoachMemory, put, threadOf, wentOwnWay } from "./memory";
import { type Phrase, type Speech, spoken } from "./phrase";

export type Visit = "newcomer" | "returning" | "reengagement";

/** How the coach opens a conversation. */
export const welcomes: Record<Visit, Phrase> = {
  newcomer: ["Hi, I'm your English coach!", "你好，我是你的英语教练！"],
  returning: ["Good to see you again!", "很高兴又见到你！"],
  reengagement: ["Welcome back, it has been a while!", "欢迎回来，好久不见！"],
};

/** Stands above the welcome, in writing only: it is about the app, and no words of the coach's own. */
export const aboutTakes: Record<"first" | "later", Speech> = {
  first: [
    ["This demo can't hear you yet, so please type.", "这个演示版还听不到你的声音，所以请打字。"],
    ["If you speak, it writes a sample answer.", "如果你说话，它会写一句示例回答。"],
  ],
  later: [
    [
      "This demo still can't hear you: when you speak, it writes a sample answer.",
      "这个演示版还是听不到你的声音：你说话时，它会写一句示例回答。",
    ],
  ],
};

export const backAgain: readonly Phrase[] = [
  ["Let's go on: we were talking about {subject}.", "我们继续：刚才在聊{subject}。"],
];

export function greeting(memory: CoachMemory, visit: Visit) {
  return put({ ...memory, put: 0 }, spoken([welcomes[visit]]));
}

/** Picks an interrupted conversation up again. */
export function resumption(memory: CoachMemory) {
  if (wentOwnWay(memory)) return greeting(memory, "returning");
  const [subject] = threadOf(memory).name;
  return put({ ...memory, put: 0 }, spoken(backAgain, { subject }));
}
