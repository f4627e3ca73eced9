import { type CoachMemory, putAgain, threadOf, wentOwnWay } from "./memory";
import { type Phrase, spoken } from "./phrase";

export type Visit = "newcomer" | "returning" | "reengagement";

/** How the coach opens a conversation. */
export const welcomes: Record<Visit, Phrase> = {
  newcomer: ["Hi, I'm your English coach!", "你好，我是你的英语教练！"],
  returning: ["Good to see you again!", "很高兴又见到你！"],
  reengagement: ["Welcome back, it has been a while!", "欢迎回来，好久不见！"],
};

export const backAgain: readonly Phrase[] = [
  ["Let's go on: we were talking about {subject}.", "我们继续：刚才在聊{subject}。"],
];

export function greeting(memory: CoachMemory, visit: Visit) {
  return putAgain(memory, spoken([welcomes[visit]]));
}

/** What the coach says after a long break in a chat: it names the subject, and puts its open question again. */
export function resumption(memory: CoachMemory) {
  if (wentOwnWay(memory)) return greeting(memory, "returning");
  const [subject] = threadOf(memory).name;
  return putAgain(memory, spoken(backAgain, { subject }));
}
