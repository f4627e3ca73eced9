import { failureText } from "../../../common/failure-text";
import { type Latest, LatestOnly } from "../../../common/latest-only";
import { SingleFlight } from "../../../common/single-flight";
import { TimerSlot } from "../../../common/timer-slot";
import { whileOwned } from "../../../common/while-owned";
import { randomUuid } from "../../../platform/ids";
import type { RealtimeEvent } from "../../protocol/realtime-event";
import type { Recognition } from "../../protocol/recognition/recognition-contract";
import { mobileStoryResponse, storyTurnOwnership } from "../../protocol/story-protocol";
import type {
  ReadingRealtimeDependencies,
  ReadingTurn,
  SpokenPreferenceReceipt,
  StoryConnection,
} from "../../protocol/turn-client-types";
import { articlePath } from "../article/article-path";
import { endVoice, pauseVoice } from "../connection/end-voice";
import type { Conversation } from "../conversation";
import { trackFunnel } from "../reports/connection-reports";
import { materialTurn, saveMaterial, unaskedWords } from "../saving/turn-saving";
import { announcePreferences, changePreferences } from "../turns/spoken-settings";
import type { VoiceConnection } from "../voice-session";
import { prepareCheckpoint } from "./story-checkpoint";

const LONGEST_INTRODUCTION_MS = 45_000;

/** A story on one connection: the coach introduces it, and talks about it wherever it stops. */
export class StoryVoice implements Conversation {
  readonly mode = "story";
  readonly dependencies: Partial<ReadingRealtimeDependencies>;
  readonly #connection: VoiceConnection;
  /** Where in the story each turn and checkpoint began. */
  readonly #places;
  readonly #checkpoints = new LatestOnly();
  #checkpoint: Latest | undefined;
  #checkpointAwaitsChannel = false;
  readonly #introductions = new SingleFlight<void>();
  #introduction: { resolve(): void; reject(reason: Error): void } | undefined;
  #phase: "introduction" | "checkpoint" | "reply" = "reply";

  constructor(connection: VoiceConnection) {
    const { session, accountId } = connection;
    this.#connection = connection;
    this.#places = storyTurnOwnership(() => {
      const { itemId, story } = session.options;
      return {
        account: story?.accountId ?? "",
        item: itemId,
        segment: story?.segmentIndex ?? -1,
        epoch: session.listening.epoch,
        active: !connection.closed && story?.accountId === accountId,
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

  request() {
    const { itemId, session } = this.#connection;
    const { segmentIndex, style } = session.options.story ?? {};
    return { path: articlePath(itemId, "realtime"), body: { story: { segmentIndex, style } } };
  }

  answered(): void {
    const { session, terms } = this.#connection;
    const { storyCompiled, storyConnectionId } = terms;
    if (storyCompiled && !storyConnectionId) throw new Error("Story compiled connection identity unavailable");
    session.state.patch({ storyCompiled });
  }

  opened(): void {
    if (this.#checkpointAwaitsChannel) this.speakCheckpoint();
  }

  outgoing(event: RealtimeEvent): RealtimeEvent {
    const { client, session, terms } = this.#connection;
    const { storyCompiled, storyConnectionId, sessionInstructions } = terms;
    if (!storyCompiled) return event;
    const { segmentIndex = 0, discussionBreak = false } = session.options.story ?? {};
    return mobileStoryResponse(
      sessionInstructions,
      event,
      client.turns.at(-1),
      storyConnectionId,
      segmentIndex,
      this.#phase,
      discussionBreak,
    );
  }

  published(turns: readonly ReadingTurn[]): void {
    if (this.#connection.terms.storyCompiled) for (const { id } of turns) this.#places.bind(id);
  }

  submit(mode: "voice" | "text", commit: () => void): void {
    trackFunnel("daily_question", { mode, itemId: this.#connection.itemId });
    this.#phase = "reply";
    commit();
  }

  save(turn: ReadingTurn): Promise<void> {
    const { session, accountId } = this.#connection;
    const storyExecution = this.#places.execution(turn);
    return saveMaterial(session, accountId, { ...materialTurn(this.#connection, turn), story: true, storyExecution });
  }

  close(): void {
    this.#introduction?.reject(new Error("Story opening cancelled."));
  }

  /** Resolves when the coach has introduced the story. */
  introduce(): Promise<void> {
    return this.#introductions.run(() => this.#introduce());
  }

  async #introduce(): Promise<void> {
    const { client, meter, session, terms } = this.#connection;
    const deadline = new TimerSlot();
    this.#phase = "introduction";
    meter.begin();
    try {
      await new Promise<void>((resolve, reject) => {
        this.#introduction = { resolve, reject };
        deadline.arm(LONGEST_INTRODUCTION_MS, () => {
          reject(new Error("Story opening timed out. Please reconnect."));
          void endVoice(session);
        });
        client.startIntroduction(terms.introductionText);
      });
    } finally {
      deadline.cancel();
    }
  }

  /** The coach says something about the segment that was just heard, as soon as the channel is open. */
  speakCheckpoint(): void {
    this.#checkpointAwaitsChannel = this.#connection.channel.readyState !== "open";
    if (!this.#checkpointAwaitsChannel && !this.#checkpoint?.current()) void this.#hold({ spoken: true });
  }

  /** Gets ready to talk about the segment; the learner has the first word. */
  async prepareDiscussion(): Promise<void> {
    this.#connection.session.setStatus("connecting");
    await this.#hold({ spoken: false });
  }

  /** Ends without a trace as soon as a newer checkpoint, the story or the learner has gone on. */
  async #hold({ spoken }: { spoken: boolean }): Promise<void> {
    const connection = this.#connection;
    const { client, meter, session } = connection;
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
      if (!(await prepareCheckpoint(connection, checkpoint.current))) return;
      this.#phase = "checkpoint";
      meter.begin();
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
    const connection = this.#connection;
    const { session, accountId, terms } = connection;
    return {
      compiled: () => terms.storyCompiled,
      connection: () => terms.storyConnectionId,
      segmentCompleted: () => {
        const { on, narratedSegment } = session.listening;
        return !on && narratedSegment !== undefined && narratedSegment === session.options.story?.segmentIndex;
      },
      discussionBreak: () => session.options.story?.discussionBreak === true,
      introduced: () => this.#introduction?.resolve(),
      action: (action) => {
        const turn = connection.client.turns.at(-1);
        const owned = !terms.storyCompiled || (turn && this.#places.owns(turn.id));
        if (owned) session.options.story?.onAction(action);
      },
      checkpoint: ({ id, assistant }) => {
        session.options.story?.onCheckpoint();
        saveMaterial(session, accountId, unaskedWords(connection, id, assistant)).catch(() =>
          session.showError("The checkpoint could not be saved."),
        );
      },
    };
  }

  /** Changes settings in a compiled story, where the backend decides what the learner's words ask for. */
  async #changePreferences(
    requestId: string,
    learnerText: string,
    { recognition, turnIndex }: { recognition: Recognition; turnIndex: number },
  ): Promise<SpokenPreferenceReceipt> {
    const connection = this.#connection;
    const { client, session, sessionId, terms } = connection;
    const { storyConnectionId: connectionId } = terms;
    const owned = () => terms.storyCompiled && client.turns.at(-1)?.id === requestId && this.#places.owns(requestId);
    const answer = await whileOwned(owned, "Story connection changed", () =>
      connection.post<SpokenPreferenceReceipt & { storyReplyInstructions?: string }>("story/preferences", {
        sessionId,
        requestId,
        learnerText,
        recognition,
        connectionId,
        turnIndex,
        segmentIndex: session.options.story?.segmentIndex,
      }),
    );
    terms.sessionInstructions = answer.storyReplyInstructions ?? terms.sessionInstructions;
    announcePreferences(connection, answer);
    return answer;
  }
}
