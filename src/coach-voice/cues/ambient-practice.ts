import type { PracticeTask } from "../../chat/chat-message";

const rolePlay = "role[ -]?play";
const things = `question|task|exercise|activity|quiz|story|picture|${rolePlay}`;

const explicitRequest = new RegExp(
  [
    `\\b(?:next|another|new|different)\\s+(?:${things})\\b`,
    `\\b(?:start|do|try|show|give|want|would like|tell me|switch to|change to|practi[cs]e)\\b[^.!?]{0,35}\\b(?:${things}|dictation|listening|sentence)\\b`,
    "下一道?题|换(?:一?[个道]|一)?(?:题|问题|任务|练习|活动|故事|图片)|开始(?:练习|任务|活动)|做一?个?(?:练习|任务|活动)|讲一?个?故事|看图|角色扮演|听写",
  ].join("|"),
  "i",
);

/**
 * The coach may not turn its opening activity into another exercise by itself: only words that ask for one let
 * `offer_practice` through.
 */
export function blockUnrequestedAmbientPractice(
  task: Pick<PracticeTask, "ambient"> | undefined,
  heard: string | undefined,
  toolName: string,
): boolean {
  if (task?.ambient !== true || toolName !== "offer_practice") return false;
  return !explicitRequest.test(heard?.trim() ?? "");
}
