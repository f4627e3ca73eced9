/*
 * Asks for the history page before the stored cursor and adds it to the chat with the page's own
 * cursor, from which the next call goes on.
 */
import { failureText } from "../../common/failure-text";
import type { FreeChatHistoryPage } from "../../learning/free-chat-state";
import type { ChatContext } from "./chat-context";

/** Loads the page of messages before those that are shown. */
export async function loadEarlier(chat: ChatContext): Promise<void> {
  const { sessionId } = chat;
  const { historyCursor: before, loadingEarlier } = chat.view.get();
  const claim = chat.claim();
  if (!claim.current() || loadingEarlier || !before) return;
  chat.know({ loadingEarlier: true, historyError: "" });
  chat.list?.holdReading();
  try {
    const page = await claim.request<FreeChatHistoryPage>("history", { sessionId, before });
    if (!claim.current()) return;
    if (page.sessionId !== sessionId) throw new Error("Conversation changed. Reload history.");
    chat.addEarlier(page.messages, page.historyCursor);
  } catch (error) {
    chat.know({ historyError: failureText(error, "Could not load earlier messages") });
  } finally {
    // The early return for an outdated claim passes through here too; otherwise the flag would
    // stay set and block every later load.
    chat.know({ loadingEarlier: false });
  }
}
