import { patience } from "../../../common/patience";
import { randomUuid } from "../../../platform/ids";
import type { ReadingTurn, StoryAction } from "../../protocol/turn-client-types";
import { connectVoice } from "../connection/connect-voice";
import { endVoice } from "../connection/end-voice";
import { leaveVoice } from "../connection/leave-voice";
import type { ConversationKind } from "../conversation-kind";
import { MaterialSaves } from "../saving/material-saves";
import type { RealtimeConnection, RealtimeVoiceContext, VoiceOptions } from "../voice-session";
import { StoryVoice, unaskedWords } from "./story-voice";

export type StoryRealtimeOptions = VoiceOptions & {
  accountId: string;
  /** The segment that was just narrated. */
  segmentIndex: number;
  style: string;
  /** The story stops here to be talked about. */
  discussionBreak: boolean;
  lastPart: boolean;
  /** The introduction or a checkpoint was spoken. */
  onCheckpoint(): void;
  onAction(action: StoryAction): void;
  /** The learner only wants to listen from now on, or to talk about the story again. */
  onTalkWanted(wanted: boolean): void;
};

export type StorySession = RealtimeVoiceContext<StoryRealtimeOptions, StoryVoice>;

/** A story that the learner listens to, and talks about wherever it stops. */
export class Story extends MaterialSaves<StorySession> implements ConversationKind<StoryVoice> {
  /** Where the learner is: every round of listening is a new epoch. */
  readonly listening: { on: boolean; epoch: number; narratedSegment?: number } = { on: false, epoch: 0 };

  /** An introduction that the coach hasn't finished. */
  introduction: ReadingTurn | undefined;

  readonly operations = {
    /** Resolves when the phone can both play the story and talk about it. */
    prepareStoryPlayback: async (): Promise<void> => {
      await this.#audioReady();
    },

    /** Resolves when the coach has introduced the story. */
    introduceStory: async (): Promise<void> => {
      const { closed, conversation } = await this.#connected();
      if (closed || !conversation.introductionText) {
        throw new Error("Story opening is unavailable. Please reconnect.");
      }
      await conversation.introduce();
    },

    /** Stops the story to talk about it. Resolves when the learner can begin. */
    prepareStoryDiscussion: async (): Promise<void> => {
      this.#listen(false);
      const { closed, conversation } = await this.#connected();
      if (closed) throw new Error("Story connection is unavailable.");
      await conversation.prepareDiscussion();
    },

    /** While the learner listens, the connection never counts as idle. What was asked for before belongs to the past. */
    setStoryListening: (on: boolean): void => this.#listen(on),

    /** Shows a stretch of the story among what was said. */
    showNarration: (text: string, narrationPart: number): void => {
      const said = { id: randomUuid(), user: "", assistant: text, extensions: [], done: true };
      this.session.showTurns([{ ...said, inputType: "user_question", narrationPart }]);
    },

    /** The segment was read out to its end. Settles as its save does. */
    recordNarration: (text: string): Promise<void> => {
      const { accountId, sessionId, options } = this.session;
      const { itemId = "", segmentIndex } = options;
      this.listening.narratedSegment = segmentIndex;
      return this.save(accountId, unaskedWords({ itemId, sessionId }, randomUuid(), text));
    },

    /** Begins a new conversation once the old one is saved. */
    resetConversation: async (): Promise<void> => {
      const { session } = this;
      await leaveVoice(session);
      await patience()(this.flushSaves());
      // A connection that was made meanwhile still belongs to the old one.
      void endVoice(session);
      session.state.patch({ turns: [], sessionId: randomUuid(), error: "" });
    },

    /** Goes on with an earlier conversation. */
    restoreConversation: (sessionId: string, turns: readonly ReadingTurn[]): void => {
      const { session } = this;
      if (session.connection) throw new Error("Stop the active connection before restoring a story.");
      session.state.patch({ sessionId, turns });
    },
  };

  converse(connection: RealtimeConnection): StoryVoice {
    return new StoryVoice(connection, this);
  }

  /** Always the latest that the screen gave. */
  get options(): StoryRealtimeOptions {
    return this.session.options;
  }

  #listen(on: boolean): void {
    const { listening, session } = this;
    listening.on = on;
    if (on) {
      listening.epoch++;
      listening.narratedSegment = undefined;
    }
    session.followActivity();
  }

  async #audioReady(): Promise<RealtimeConnection<StoryVoice>> {
    const { session } = this;
    void connectVoice(session);
    const { connection } = session;
    await connection?.audioReady.opened;
    if (!connection || connection.closed) throw new Error("Voice audio could not be prepared. Please reconnect.");
    return connection;
  }

  async #connected(): Promise<RealtimeConnection<StoryVoice>> {
    const connection = await this.#audioReady();
    await connection.connected.opened;
    return connection;
  }
}
