import { pollUntil } from "../common/poll-until";

type SwitchWait = { current(): boolean; attempts?: number; wait?: () => Promise<void> };

/** Waits until a conversation has saved its last turn and may be left. */
export async function waitForChatSwitchReady(
  ready: () => boolean,
  { current, attempts = 200, wait }: SwitchWait,
): Promise<void> {
  if (await pollUntil(ready, { attempts, every: 100, current, wait })) return;
  throw new Error(
    current()
      ? "The current conversation has not finished saving. Please retry."
      : "Conversation changed while saving.",
  );
}
