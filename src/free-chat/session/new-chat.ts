import { randomUuid } from "../../platform/ids";
import { leaveCardForNewChat } from "../chat-switch";
import type { ChatContext } from "./chat-context";
import { waitForFreeChatOpening } from "./opening-wait";
import type { Claim } from "./view-gate";

/** Leaves the conversation and begins a new one. */
export async function startNewChat(chat: ChatContext, claim: Claim): Promise<void> {
  chat.takeCharge();
  await chat.leaveVoice();
  await openNewChat(chat, claim);
}

/** Returns the card whose story ran in the chat, and begins a new conversation. */
export async function newChatAfterStory(chat: ChatContext, claim: Claim, childSessionId: string): Promise<void> {
  const { sessionId, selectionId } = chat.state;
  await leaveCardForNewChat({
    current: claim.current,
    save: async () => childSessionId,
    release: () => claim.request("action", { sessionId, action: "return", selectionId, childSessionId, review: false }),
    create() {
      chat.takeCharge();
      return openNewChat(chat, claim);
    },
  });
}

/** For testers: ends the conversation and opens the chat anew, as happens to a learner on another day. */
export async function endVisit(chat: ChatContext, claim: Claim): Promise<void> {
  const { sessionId, closed } = chat.state;
  await chat.leaveVoice();
  if (!closed) await claim.request("action", { sessionId, action: "end" });
  claim.take(await claim.request("session", {}), { forced: true });
}

async function openNewChat(chat: ChatContext, claim: Claim): Promise<void> {
  if (!claim.current()) return;
  const entryId = randomUuid();
  const { sessionId } = await claim.request("session", { fresh: true, entryId });
  const state = await waitForFreeChatOpening(() => claim.request("opening", { sessionId, entryId }));
  // Only the chat of a new day takes over what the learner was writing.
  chat.know({ draft: "" });
  claim.take(state, { forced: true });
}
