import { apiForAccount } from "../../../api/client";
import { captureLearningContext } from "../../../api/learner";
import { oneOf } from "../../../common/read-json";
import { SingleFlight } from "../../../common/single-flight";
import { Store } from "../../../common/store";
import { MessageDraft } from "../../../topics/conversation/message-draft";
import type { ConversationEngine, ConversationSession, LiveEngine } from "../../../topics/conversation-session";
import type { LanguageState } from "../language-settings";
import type { Navigator } from "../navigator";
import type { PreferenceSettings } from "../preference-settings";
import { conversationMode, noTopic, nothingSaid, type Pipeline, type TopicState } from "./topic-state";

/** The live voice, and the one of recorded takes. */
export type Engines = { voice: LiveEngine; text: ConversationEngine };

export type TopicPorts = {
  accountId: string;
  engines: Engines;
  navigator: Pick<Navigator, "state" | "show">;
  languages: Pick<Store<LanguageState>, "get" | "subscribe">;
  preferences: Pick<PreferenceSettings, "state" | "takeSaved">;
};

const pipelineOf = oneOf<Pipeline>(["realtime", "text", "staged"]);

/** What the flows of a topic conversation share: its state, and the engine that carries it. */
export class TopicContext {
  readonly ports: TopicPorts;
  readonly state = new Store<TopicState>(noTopic);
  /** Every conversation has its own. */
  readonly draft = new Store(new MessageDraft());
  readonly #runtime = new SingleFlight<void>({ remember: true });
  #visit = 0;

  constructor(ports: TopicPorts) {
    this.ports = ports;
  }

  /** The newest record of the engine that carries the conversation, or would carry it. */
  readonly session = {
    get: (): ConversationSession => {
      const { voice, text } = this.ports.engines;
      return (conversationMode(this.state.get()) === "realtime" ? voice : text).session.get();
    },
    subscribe: (listener: () => void): (() => void) => {
      const { voice, text } = this.ports.engines;
      const stops = [this.state, voice.session, text.session].map(({ subscribe }) => subscribe(listener));
      return () => {
        for (const stop of stops) stop();
      };
    },
  };

  /**
   * Finds out which engine the backend wants. Without an answer it is the one of recorded takes, until a topic is opened
   * after the conversation under way.
   */
  async engineKnown(): Promise<void> {
    const { pipeline, accepted } = this.state.get();
    if (pipeline && accepted) return;
    const ask = async () => {
      const answer = await this.ask("ai/runtime");
      this.state.patch({ pipeline: pipelineOf(answer.pipeline) ?? "staged" });
    };
    await this.#runtime.run(ask).catch(() => this.state.patch({ pipeline: pipeline ?? "staged" }));
  }

  ask(path: string, body?: object) {
    return apiForAccount(this.ports.accountId, path, body);
  }

  /** Leaves the conversation behind, for another one or for none. */
  moveOn(next: Partial<TopicState> = {}): void {
    this.#visit++;
    this.draft.set(new MessageDraft());
    this.state.patch({ ...nothingSaid, ...next });
  }

  /** Whether the same learner hasn't moved on to another conversation. */
  sameVisit(): () => boolean {
    const { accountId, current } = captureLearningContext();
    const visit = this.#visit;
    return () => visit === this.#visit && accountId === this.ports.accountId && current();
  }

  /** Ends the conversation for good, once the backend has taken its end; until then it can go on. Gives its id. */
  async endConversation(activeMilliseconds: number): Promise<string | undefined> {
    const current = this.sameVisit();
    const session = this.session.get();
    const id = await session.prepareReview(false, true);
    if (id) await this.ask(`conversations/${id}/finish`, { activeMilliseconds });
    if (current()) session.stop();
    return id;
  }
}
