/*
 * Finds the newest coach reply that belongs to a request and has text, and plays its recording.
 * Two checks guard a run: the claim tells whether the conversation may still be changed, and the
 * LatestOnly token whether a later replay or a stop has taken over.
 */
import { restoreLocalAudio, waitForLocalAudio } from "../../audio/local-voice-files";
import { replayMessage } from "../../audio/message-replay";
import { replayFreeChatAudio } from "../../audio/recording-replay";
import { stopReplay } from "../../audio/replay-store";
import { failureText } from "../../common/failure-text";
import { LatestOnly } from "../../common/latest-only";
import { repliedRequest } from "../../learning/messages/turn-ids";
import type { ChatContext } from "./chat-context";

/** Lets the learner hear the coach's last reply again. */
export class LastReply {
  readonly #chat: ChatContext;
  readonly #replays = new LatestOnly();

  constructor(chat: ChatContext) {
    this.#chat = chat;
  }

  async replay(): Promise<void> {
    const chat = this.#chat;
    const { accountId, sessionId } = chat;
    const { messages, voiceBusy } = chat.view.get();
    const claim = chat.claim();
    const last = messages.findLast(
      ({ id, role, content }) => role === "assistant" && repliedRequest(id) !== undefined && content.trim() !== "",
    );
    // The view counts a running replay as voiceBusy, so a second press does nothing until the
    // first has ended.
    if (!claim.current() || voiceBusy || !last) return;
    const replay = this.#replays.begin();
    const current = () => replay.current() && claim.current();
    chat.know({ replaying: true, screenError: "" });
    try {
      await replayFreeChatAudio(
        { accountId, sessionId, turnId: repliedRequest(last.id)!, text: last.content, current },
        { wait: waitForLocalAudio, restore: restoreLocalAudio, play: replayMessage },
      );
    } catch (error) {
      if (current()) chat.know({ screenError: failureText(error, "Original recording is unavailable.") });
    } finally {
      // Only the token is asked here. If the claim counted too, a change of the conversation
      // during playback would leave replaying set.
      if (replay.current()) chat.know({ replaying: false });
    }
  }

  /** Ends the replay, and with it every other sound of the app. */
  stop(): void {
    this.#replays.cancel();
    this.#chat.know({ replaying: false });
    stopReplay();
  }
}
