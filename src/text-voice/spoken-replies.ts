import { replayState, silent, stopReplay } from "../audio/replay-store";
import { speechRequestTarget } from "../audio/speech-messages";
import { playTextReply } from "../audio/text-reply";
import type { ChatMessage } from "../chat/chat-message";
import { failureText } from "../common/failure-text";
import type { ConversationView } from "./conversation-view";
import type { PlayedAcknowledgements } from "./played-acknowledgements";

type SpeechPort = {
  view: ConversationView;
  acknowledgements: PlayedAcknowledgements;
  /** The learner has the conversation in front of them. */
  visible(): boolean;
  onScreen(): boolean;
};

/** What the coach is saying: a whole reply, or an opening piece by piece. */
type Speech = { pieces: readonly ChatMessage[]; playing: ChatMessage };

/** Speaks what the coach says, and tells the backend whether it was heard. */
export class SpokenReplies {
  readonly #port: SpeechPort;
  #speech: Speech | undefined;
  /** What had no sound when its turn came. */
  #soundless: readonly ChatMessage[] = [];

  constructor(port: SpeechPort) {
    this.#port = port;
  }

  /**
   * Each piece appears when its turn comes. Completes when the coach is silent, for whatever reason; false when the learner
   * has interrupted, or reads it anyway.
   */
  async speak(pieces: readonly ChatMessage[]): Promise<boolean> {
    const { view, visible } = this.#port;
    if (!visible()) {
      view.show(...pieces);
      view.publish({ status: "idle" });
      return true;
    }
    const speech: Speech = { pieces, playing: pieces[0]! };
    if (speech.playing.toRead && view.get().voiceInputEnabled) {
      this.#end(speech, true);
      return false;
    }
    this.#speech = speech;
    if (replayState().status !== "idle") {
      // Who hears another message again reads this one, until it is its turn.
      view.show(...pieces);
      view.publish({ status: "listening" });
      await silent();
      if (this.#speech !== speech) return false;
    }
    let heard = true;
    for (const piece of view.get().voiceInputEnabled ? pieces : []) {
      speech.playing = piece;
      view.show(piece);
      view.publish({ status: "speaking", playingId: piece.id });
      heard = await playTextReply(piece).catch((error) => {
        this.#soundless = pieces.slice(pieces.indexOf(piece));
        view.publish({ error: failureText(error, "Couldn't generate the audio. Tap the voice message to retry.") });
        return false;
      });
      if (this.#speech !== speech) return false;
      if (!heard) break;
    }
    this.#end(speech, heard);
    return true;
  }

  /**
   * Silences the coach, and whatever else its screen plays: elsewhere, that belongs to another one. Whoever writes reads
   * the rest; what they read before its first sound counts as heard.
   */
  interrupt(toRead = false): void {
    const { status, id } = replayState();
    if (this.#port.onScreen()) stopReplay();
    // Its failure is nothing to whoever goes on.
    if (this.takeSoundless().length > 0) this.#port.view.publish({ error: "" });
    const speech = this.#speech;
    if (speech) this.#end(speech, toRead && !(status === "playing" && id === speech.playing.id), toRead);
  }

  /** Gives what had no sound to whoever has it spoken again. */
  takeSoundless(): readonly ChatMessage[] {
    const soundless = this.#soundless;
    this.#soundless = [];
    return soundless;
  }

  /** What wasn't spoken can still be read. */
  #end({ pieces, playing }: Speech, heard: boolean, toRead = false): void {
    const { view, acknowledgements } = this.#port;
    this.#speech = undefined;
    const rest = toRead ? pieces.slice(pieces.indexOf(playing)) : [];
    view.show(...pieces, ...rest.map((piece) => ({ ...piece, toRead })), { ...playing, interrupted: !heard });
    view.publish({ status: "listening", playingId: undefined });
    acknowledgements
      .report(speechRequestTarget(playing).itemId, heard)
      .catch(() => view.publish({ sync: "Playback progress waiting to sync" }));
  }
}
