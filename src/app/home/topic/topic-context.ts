import { apiForAccount } from "../../../api/client";
import { captureLearningContext } from "../../../api/learner";
import { oneOf } from "../../../common/read-json";
import { SingleFlight } from "../../../common/single-flight";
import { Store } from "../../../common/store";
import type { ConversationEngine, ConversationSession } from "../../../text-voice/conversation-session";
import type { LanguageState } from "../language-settings";
import type { Navigator } from "../navigator";
import type { PreferenceSettings } from "../preference-settings";
import { conversationMode, noTopic, type Pipeline, type TopicState } from "./topic-state";

/** The live voice, and the one of recorded takes. */
export type Engines = { voice: ConversationEngine; text: ConversationEngine };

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
  readonly #runtime = new SingleFlight<void>({ remember: true });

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

  /** Finds out once which engine the backend wants. */
  engineKnown(): Promise<void> {
    return this.#runtime.run(async () => {
      const answer = await this.ask("ai/runtime").catch(() => undefined);
      this.state.patch({ pipeline: pipelineOf(answer?.pipeline) ?? "staged" });
    });
  }

  ask(path: string, body?: object) {
    return apiForAccount(this.ports.accountId, path, body);
  }

  /** Whether the same learner still has the conversation of the same card in front of them. */
  sameVisit(): () => boolean {
    const { accountId, current } = captureLearningContext();
    const { parent } = this.state.get();
    return () => {
      const now = this.state.get().parent;
      const sameCard = now?.sessionId === parent?.sessionId && now?.selectionId === parent?.selectionId;
      return sameCard && accountId === this.ports.accountId && current();
    };
  }
}
