/**
 * Names two effects; `playEffect` accepts either and makes no sound.
 */
export type Effect = "ding" | "milestone";

export function playEffect(_kind: Effect): void {}
