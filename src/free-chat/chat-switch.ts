/** The free-chat card that opened a topic conversation. */
export type FreeChatCardParent = {
  /** The free-chat session that holds the card. */
  sessionId: string;
  /** The choice of the card; also the id of this visit. */
  selectionId: string;
  /** Whether the learner was talking by voice; false keeps the topic conversation to text. */
  resumeVoice: boolean;
};

type LeaveSteps<Saved> = {
  current(): boolean;
  save(): Promise<Saved>;
  release(saved: Saved): Promise<unknown>;
  create(): unknown;
};

/** Saves the card's conversation, gives the card back and makes what follows; false once it is no longer wanted. */
export async function leaveCardForNewChat<Saved>(steps: LeaveSteps<Saved>): Promise<boolean> {
  const { current, save, release, create } = steps;
  if (!current()) return false;
  const saved = await save();
  if (!current()) return false;
  await release(saved);
  if (!current()) return false;
  await create();
  return current();
}

type NewChatState = { current: boolean; busy: boolean };

export function freeChatNewAvailability({ current, busy }: NewChatState): { visible: boolean; enabled: boolean } {
  return { visible: current, enabled: current && !busy };
}

/** Starts a new free chat if one may start now. */
export async function requestNewFreeChat(state: NewChatState, start: () => unknown): Promise<boolean> {
  if (!freeChatNewAvailability(state).enabled) return false;
  await start();
  return true;
}
