import type { ExpressionHelpState } from "../../../learning/expression-help";
import { LivePreferences } from "../live-preferences";
import { declaresRecognition } from "../offered-tools";
import type { RealtimeTool, SentEvent } from "../realtime-event";
import type { Exchange } from "../review-delivery";
import { LEARNER_TURN_TEXT_MAX_LENGTH } from "../schema-projection";
import type { ReadingRealtimeDependencies, ReadingTurn } from "../turn-client-types";
import { ReviewSaves } from "./review-saves";
import type { TurnWork } from "./turn-work";

/** What the steps of a turn share: the voice session behind the client, and all that outlives a turn. */
export class TurnEngine {
  readonly port: ReadingRealtimeDependencies;
  readonly turns: ReadingTurn[] = [];
  /** All that was said, in its order: the turns, what the coach said unasked, and the end of the talk before them. */
  readonly said: Exchange[] = [];
  /** What the session was given of each turn. */
  readonly #copies = new Map<ReadingTurn, ReadingTurn>();
  /** The last turn that began; only this one is acted on. */
  active: TurnWork | undefined;
  /** Earlier turns whose reply never ended but whose words are known: they are saved when the connection closes. */
  unfinished: TurnWork[] = [];
  /** Takes whose commit the model service hasn't acknowledged yet, oldest first. */
  audioCommits: TurnWork[] = [];
  readonly committedItems = new Set<string>();
  closed = false;
  /** The backend ended the conversation: nothing more is taken or said. */
  ended = false;

  sessionTools: RealtimeTool[] = [];
  readonly livePreferences: LivePreferences;
  readonly reviewSaves: ReviewSaves;
  /** How the coach speaks since the last saved settings change. */
  persistentDelivery = "";
  expressionHelp: ExpressionHelpState | undefined;
  /** What was found of each card, by its title: the learner may ask about those on their screen. */
  readonly cardDescriptions = new Map<string, string>();
  reviewTeachingInstructions: string | undefined;
  reviewAssessmentInstructions: string | undefined;
  reviewRequests = 0;

  constructor(port: ReadingRealtimeDependencies) {
    this.port = port;
    this.livePreferences = new LivePreferences((event) => port.send(event));
    this.reviewSaves = new ReviewSaves(() =>
      this.fail("Speaking review progress could not be synced. Please reconnect."),
    );
  }

  /** The one test for late results: asked after every wait, and what it refuses is dropped without a word. */
  isCurrent(work: TurnWork): boolean {
    return !this.closed && !this.ended && this.active === work && !work.turn.done;
  }

  send(event: SentEvent): void {
    if (!this.closed) this.port.send(event);
  }

  /** Ends the connection with its reason; the session closes the client before this returns. */
  fail(message: string): void {
    if (!this.closed) this.port.error(message);
  }

  /** Hands on every turn. Only the last two and the unfinished ones can have changed: the others keep their copies. */
  publish(): void {
    const changing = [...this.unfinished.map(({ turn }) => turn), ...this.turns.slice(-2)];
    for (const turn of changing) this.#copies.set(turn, copyTurn(turn));
    this.port.changed([...this.#copies.values()]);
  }

  get freeChat(): boolean {
    return this.port.freeChat === true;
  }

  /** The backend prepares what is said about an article, or a story. Older backends leave that to the app. */
  get compiledDaily(): boolean {
    return this.port.daily?.compiled() === true;
  }

  get compiledStory(): boolean {
    return this.port.story?.compiled() === true;
  }

  /** The backend prepares every instruction of free chat. Older backends leave that to the app. */
  get minimalPolicy(): boolean {
    return this.port.freeChatPolicyMode?.() === "min-v1";
  }

  /** 3. Older backends have 1, or 2. */
  get cardSearchVersion(): number {
    return this.port.cardSearchVersion?.() ?? 1;
  }

  /** The learner can ask for content that they haven't seen. Older backends of version 1 don't know what that is. */
  get noveltyEnabled(): boolean {
    return this.cardSearchVersion === 2 || this.cardSearchVersion === 3;
  }

  get canSearchCards(): boolean {
    return this.freeChat && this.port.searchCards !== undefined && (this.port.cardSearchEnabled?.() ?? true);
  }

  /** The coach's last words before a turn, as they were spoken. */
  coachSaid({ turn }: TurnWork): string | null {
    return this.said.findLast(({ id, assistant }) => id !== turn.id && assistant.trim())?.assistant ?? null;
  }

  /** The session's tools ask for a recognition of what the learner wants. Those of older backends don't. */
  get recognises(): boolean {
    return this.sessionTools.some(declaresRecognition);
  }

  /** The longest caption that a silent call is asked for. */
  get captionLength(): number {
    return this.freeChat ? LEARNER_TURN_TEXT_MAX_LENGTH : 500;
  }

  /** The longest caption that is taken: a long question about an article is better kept than asked for again. */
  get acceptedCaptionLength(): number {
    return this.compiledDaily ? LEARNER_TURN_TEXT_MAX_LENGTH : this.captionLength;
  }
}

export function copyTurn(turn: ReadingTurn): ReadingTurn {
  return { ...turn, extensions: [...turn.extensions] };
}
