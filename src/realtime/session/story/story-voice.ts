import { failureText } from "../../../common/failure-text";
import { type Latest, LatestOnly } from "../../../common/latest-only";
import { filled, type JsonRecord } from "../../../common/read-json";
import { SingleFlight } from "../../../common/single-flight";
import { TimerSlot } from "../../../common/timer-slot";
import { whileOwned } from "../../../common/while-owned";
import { randomUuid } from "../../../platform/ids";
import type { SentEvent } from "../../protocol/realtime-event";
import type { Recognition } from "../../protocol/recognition/recognition-contract";
import type { StoryMoment, StoryPhase } from "../../protocol/story-moment";
import { mobileStoryResponse, storyTurnOwnership } from "../../protocol/story-protocol";
import type {
  ReadingRealtimeDependencies,
  ReadingTurn,
  SpokenPreferenceReceipt,
  StoryConnection,
} from "../../protocol/turn-client-types";
import { articlePath } from "../article/article-path";
import { isCompiled } from "../article/compiled-policy";
import { endVoice, pauseVoice } from "../connection/end-voice";
import type { Conversation } from "../conversation-kind";
import { trackFunnel } from "../reports/connection-reports";
import { materialTurn } from "../saving/material-saves";
import type { ReadingSavePayload } from "../saving/reading-outbox";
import { announcePreferences, changePreferences } from "../turns/spoken-settings";
import type { RealtimeConnection } from "../voice-session";
import type { Story } from "./story";
import { prepareCheckpoint } from "./story-checkpoint";

const LONGEST_INTRODUCTION_MS = 45_000;

/** A story on one connection: the coach introduces it, and talks about it wherever it stops. */
export class StoryVoice implements Conversation {
  readonly mode = "story";
  readonly carriesTexts = true;
  readonly dependencies: Partial<ReadingRealtimeDependencies>;
  readonly connection: RealtimeConnection;
  /** The backend prepares every instruction. */
  compiled = false;
  introductionText = "";
  readonly #story: Story;
  #connectionId: string | undefined;
  /** Where in the story each turn and checkpoint began. */
  readonly #places;
  readonly #checkpoints = new LatestOnly();
  #checkpoint: Latest | undefined;
  #checkpointAwaitsChannel = false;
  readonly #introductions = new SingleFlight<void>();
  #introduction: { resolve(): void; reject(reason: Error): void } | undefined;
  #phase: StoryPhase = "reply";

  constructor(connection: RealtimeConnection, story: Story) {
    this.connection = connection;
    this.#story = story;
    this.#places = storyTurnOwnership(() => {
      const { accountId, itemId = "", segmentIndex } = story.options;
      return {
        account: accountId,
        item: itemId,
        segment: segmentIndex,
        epoch: story.listening.epoch,
        active: !connection.closed && accountId === connection.accountId,
      };
    });
    this.dependencies = {
      story: this.#controls(),
      changePreferences: (requestId, command, learnerText, compiled) =>
        compiled
          ? this.#changePreferences(requestId, learnerText, compiled)
          : changePreferences(connection, requestId, command, learnerText),
    };
  }

  /** While the learner listens, nobody has to talk. */
  get busy(): boolean {
    return this.#story.listening.on;
  }

  /** Where the story stands, as the backend is told. */
  get place() {
    const { segmentIndex, style } = this.#story.options;
    return { segmentIndex, style };
  }

  request() {
    return { path: articlePath(this.connection.itemId, "realtime"), body: { story: this.place } };
  }

  answered({ storyPolicyMode, storyConnectionId, introductionText }: JsonRecord): void {
    this.compiled = isCompiled(storyPolicyMode);
    this.#connectionId = filled(storyConnectionId);
    this.introductionText = filled(introductionText) ?? "";
    if (this.compiled && !this.#connectionId) throw new Error("Story compiled connection identity unavailable");
    this.connection.session.state.patch({ storyCompiled: this.compiled });
  }

  opened(): void {
    if (this.#checkpointAwaitsChannel) this.speakFirst();
  }

  outgoing(event: SentEvent): SentEvent {
    const { client, instructions } = this.connection;
    if (!this.compiled) return event;
    const { segmentIndex, discussionBreak } = this.#story.options;
    return mobileStoryResponse(
      instructions,
      event,
      client.turns.at(-1),
      this.#connectionId,
      segmentIndex,
      this.#phase,
      discussionBreak,
      this.#moment,
    );
  }

  get #moment(): StoryMoment {
    const { session, client } = this.connection;
    const { segmentIndex, lastPart } = this.#story.options;
    const told = session.state.get().turns.filter(({ narrationPart }) => narrationPart === segmentIndex);
    const said = client.turns.slice(0, -1).findLast(({ assistant }) => assistant.trim());
    return {
      lastPart,
      heard: this.#story.listening.epoch > 0 && !this.#heardToEnd ? "partly" : told.length > 1 ? "again" : "once",
      coachSaid: said?.assistant ?? null,
    };
  }

  /** The current part was played to its end, and nothing plays now. */
  get #heardToEnd(): boolean {
    const { listening, options } = this.#story;
    return !listening.on && listening.narratedSegment === options.segmentIndex;
  }

  published(turns: readonly ReadingTurn[]): void {
    if (this.compiled) for (const { id } of turns) this.#places.bind(id);
  }

  submit(mode: "voice" | "text", commit: () => void): void {
    trackFunnel("daily_question", { mode, itemId: this.connection.itemId });
    this.#phase = "reply";
    commit();
  }

  save(turn: ReadingTurn): Promise<void> {
    const { connection } = this;
    const storyExecution = this.#places.execution(turn);
    return this.#story.save(connection.accountId, { ...materialTurn(connection, turn), story: true, storyExecution });
  }

  close(): void {
    this.#introduction?.reject(new Error("Story opening cancelled."));
  }

  /** Resolves when the coach has introduced the story. */
  introduce(): Promise<void> {
    return this.#introductions.run(() => this.#introduce());
  }

  async #introduce(): Promise<void> {
    const { client, line, session } = this.connection;
    const story = this.#story;
    const deadline = new TimerSlot();
    // One that was cut short is heard again, and needn't stand there twice.
    if (story.introduction) session.showTurns([{ ...story.introduction, unheard: true }]);
    this.#phase = "introduction";
    line.meter.begin();
    try {
      await new Promise<void>((resolve, reject) => {
        this.#introduction = { resolve, reject };
        deadline.arm(LONGEST_INTRODUCTION_MS, () => {
          reject(new Error("Story opening timed out. Please reconnect."));
          void endVoice(session);
        });
        client.startIntroduction(this.introductionText);
        story.introduction = client.turns.at(-1);
      });
      story.introduction = undefined;
    } finally {
      deadline.cancel();
    }
  }

  /** The coach says something about the segment that was just heard, as soon as the channel is open. */
  speakFirst(): void {
    this.#checkpointAwaitsChannel = !this.connection.line.open;
    if (!this.#checkpointAwaitsChannel && !this.#checkpoint?.current()) void this.#hold({ spoken: true });
  }

  /** Gets ready to talk about the segment; the learner has the first word. */
  async prepareDiscussion(): Promise<void> {
    this.connection.session.setStatus("connecting");
    await this.#hold({ spoken: false });
  }

  /** Ends without a trace as soon as a newer checkpoint, the story or the learner has gone on. */
  async #hold({ spoken }: { spoken: boolean }): Promise<void> {
    const { connection } = this;
    const { client, line, session } = connection;
    const id = randomUuid();
    this.#places.bind(id);
    const turns = client.turns.length;
    const undisturbed = () => {
      const { status, preparing } = session.state.get();
      const quiet = spoken ? status === "ready" : status !== "talking";
      return quiet && !preparing && client.turns.length === turns;
    };
    const checkpoint = this.#checkpoints.begin(() => this.#places.owns(id), undisturbed);
    this.#checkpoint = checkpoint;
    try {
      if (!(await prepareCheckpoint(this, checkpoint.current))) return;
      this.#phase = "checkpoint";
      line.meter.begin();
      if (spoken) client.startCheckpoint();
    } catch (error) {
      if (checkpoint.current()) pauseVoice(connection, failureText(error, "Could not prepare story checkpoint."));
    } finally {
      if (this.#checkpoint === checkpoint) {
        this.#checkpoint = undefined;
        if (!connection.closed && session.state.get().status === "connecting") session.setStatus("ready");
      }
    }
  }

  #controls(): StoryConnection {
    const { connection } = this;
    const story = this.#story;
    return {
      compiled: () => this.compiled,
      connection: () => this.#connectionId,
      segmentCompleted: () => this.#heardToEnd,
      discussionBreak: () => story.options.discussionBreak,
      introduced: () => this.#introduction?.resolve(),
      action: (action) => {
        const turn = connection.client.turns.at(-1);
        const owned = !this.compiled || (turn && this.#places.owns(turn.id));
        if (!owned) return;
        const { recognizedIntent, routing } = turn?.storyRecognitionExecution ?? {};
        const wish = routing?.status === "routed" ? recognizedIntent?.id : undefined;
        if (wish === "pause_invitations") story.options.onTalkWanted(false);
        if (wish === "resume_invitations") story.options.onTalkWanted(true);
        story.options.onAction(action);
      },
      checkpoint: ({ id, assistant }) => {
        story.options.onCheckpoint();
        story
          .save(connection.accountId, unaskedWords(connection, id, assistant))
          .catch(() => connection.session.showError("The checkpoint could not be saved."));
      },
    };
  }

  /** Changes settings in a compiled story, where the backend decides what the learner's words ask for. */
  async #changePreferences(
    requestId: string,
    learnerText: string,
    { recognition, turnIndex }: { recognition: Recognition; turnIndex: number },
  ): Promise<SpokenPreferenceReceipt> {
    const { connection } = this;
    const { client, sessionId } = connection;
    const owned = () => this.compiled && client.turns.at(-1)?.id === requestId && this.#places.owns(requestId);
    const answer = await whileOwned(owned, "Story connection changed", () =>
      connection.post<SpokenPreferenceReceipt & { storyReplyInstructions?: string }>("story/preferences", {
        sessionId,
        requestId,
        learnerText,
        recognition,
        connectionId: this.#connectionId,
        turnIndex,
        segmentIndex: this.#story.options.segmentIndex,
      }),
    );
    connection.instructions = answer.storyReplyInstructions ?? connection.instructions;
    announcePreferences(connection, answer);
    return answer;
  }
}

/** What nobody asked for: a stretch of the story, or the coach's words about it. */
export function unaskedWords(
  { itemId, sessionId }: { itemId: string; sessionId: string },
  requestId: string,
  assistant: string,
): ReadingSavePayload {
  return { itemId, sessionId, requestId, user: "", assistant, extensions: [], assistantOnly: true, story: true };
}
