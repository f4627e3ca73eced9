import { pause } from "../common/pause";

type SwitchWait = { current(): boolean; attempts?: number; wait?: () => Promise<void> };

/** Waits until a conversation has saved its last turn and may be left. */
export async function waitForChatSwitchReady(
  ready: () => boolean,
  { current, attempts = 200, wait = () => pause(100) }: SwitchWait,
): Promise<void> {
  for (let attempt = 0; attempt < attempts; attempt++) {
    if (!current()) throw new Error("Conversation changed while saving.");
    if (ready()) return;
    await wait();
  }
  throw new Error("The current conversation has not finished saving. Please retry.");
}
