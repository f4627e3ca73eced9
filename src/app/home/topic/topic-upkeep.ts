/*
 * Keeps the topic tab in step with its surroundings. Each signal from the watched stores or the
 * app state queues one pass, and a pass reads the stores afresh and runs a fixed series of steps:
 * it drives the engines, asks for a suggestion, counts time, hands on preferences, sets the
 * reminder and passes on a wish to end. The steps take nothing from the signal itself, so a pass
 * may run at any time and as often as needed. Passes run only between start and the call of the
 * function it returns.
 */
import { Store } from "../../../common/store";
import { onAppState } from "../../../platform/app-state";
import type { Preferences } from "../../../settings/preferences";
import type { ActiveTime } from "../../../topics/active-time";
import type { ConversationSession } from "../../../topics/conversation-session";
import { reportEngagement } from "../../../topics/engagement-checkpoints";
import { conversationReminder, type SummaryReminder } from "../../../topics/summary-reminder";
import { coachTabs } from "../header/coach-tab";
import { CardObservation } from "./card-observation";
import { MaterialCompletionEvents } from "./completion-events";
import type { TopicContext } from "./topic-context";
import { conversationMode, isLeaving, isUnderWay, textOnly } from "./topic-state";
import type { TopicSuggestions } from "./topic-suggestions";

type Flows = { activeTime: ActiveTime; suggestions: TopicSuggestions; onEndWished(): void };

/** What the topic tab does by itself, whenever anything has changed. */
export class TopicUpkeep {
  readonly reminder = new Store<SummaryReminder | undefined>(undefined);
  readonly #context: TopicContext;
  readonly #flows: Flows;
  readonly #observation: CardObservation;
  readonly #completions = new MaterialCompletionEvents();
  /**
   * The preferences last handed on, compared by identity.
   */
  #preferences: Preferences | undefined;
  /**
   * A pass is queued and hasn't begun yet.
   */
  #due = false;
  #open = false;

  constructor(context: TopicContext, flows: Flows) {
    this.#context = context;
    this.#flows = flows;
    this.#observation = new CardObservation(context);
  }

  /** Returns the function that ends it. */
  start(): () => void {
    const { accountId, navigator, languages, preferences } = this.#context.ports;
    const { activeTime } = this.#flows;
    this.#open = true;
    const watched = [this.#context.session, activeTime.elapsed, navigator.state, languages, preferences.state];
    // The order matters, because the list is stopped from its end: the time counter starts first
    // and so stops last, after the engagement report that reads it.
    const stops = [
      activeTime.start(),
      reportEngagement(accountId, activeTime.now),
      onAppState(this.#proceed),
      ...watched.map(({ subscribe }) => subscribe(this.#proceed)),
    ];
    // The first pass doesn't wait for a change.
    this.#proceed();
    return () => {
      // Comes before the stops, so that a pass already queued, or one that a stop sets off, does
      // nothing.
      this.#open = false;
      // The last report of the time still needs its counter.
      for (const stop of stops.toReversed()) stop();
    };
  }

  /** A step may change several things, and start a conversation in the end: what follows from them waits for all. */
  readonly #proceed = (): void => {
    // Three changes in one synchronous step lead to a single pass, which sees the result of all
    // three.
    if (this.#due) return;
    this.#due = true;
    queueMicrotask(() => {
      // Cleared before the pass runs, so that a change made by the pass itself queues another one
      // instead of being lost.
      this.#due = false;
      if (this.#open) this.#follow();
    });
  };

  #follow(): void {
    const { navigator, languages } = this.#context.ports;
    const { profile, saving } = languages.get();
    const session = this.#context.session.get();
    const here = navigator.state.get().tab === coachTabs.topics;
    // While the languages are being saved, neither engine is active, even with the conversation on
    // the screen.
    this.#driveEngines(here && profile !== null && !saving);
    if (here && profile) this.#flows.suggestions.proceed();
    this.#observation.proceed();
    this.#countTime(here, session);
    this.#takePreferences(session);
    this.#remind(here, session);
    this.#endWhenWished(here);
  }

  /**
   * Both engines are told at every pass, and at most one is active. With the mode "realtime" it is
   * the voice, with "text" or "staged" the text engine, and with no mode yet neither. A card that
   * ran in writing has the mode "text" whatever the pipeline is.
   */
  #driveEngines(allowed: boolean): void {
    const { voice, text } = this.#context.ports.engines;
    const state = this.#context.state.get();
    const mode = conversationMode(state);
    const active = allowed && isUnderWay(state) && !isLeaving(state);
    voice.follow({ active: active && mode === "realtime", textOnly: false });
    text.follow({ active: active && mode !== undefined && mode !== "realtime", textOnly: textOnly(state) });
  }

  /** Time counts while the learner is in the conversation, and from their first word on. */
  #countTime(here: boolean, { sessionId, messages }: ConversationSession): void {
    const state = this.#context.state.get();
    // The assistant's messages and blank ones don't count as talking.
    const talks = messages.some(({ role, content }) => role === "user" && content.trim() !== "");
    this.#flows.activeTime.follow(sessionId, here && isUnderWay(state) && !state.tasksOpen && talks);
  }

  #takePreferences({ updatedPreferences }: ConversationSession): void {
    // The session may show the same object at many passes; without the comparison each of them
    // would hand it on again.
    if (!updatedPreferences || updatedPreferences === this.#preferences) return;
    this.#preferences = updatedPreferences;
    this.#context.ports.preferences.takeSaved(updatedPreferences);
  }

  /** The reminder stays as it is while it shows. */
  #remind(here: boolean, session: ConversationSession): void {
    const state = this.#context.state.get();
    const { preferences, ready } = this.#context.ports.preferences.state.get();
    const { status, recording, canFinish } = session;
    const calm = !recording && canFinish && (status === "listening" || status === "idle");
    const open = here && isUnderWay(state) && !isLeaving(state) && !state.tasksOpen;
    // The choice to go on talking holds for its own session only: made in one session after 6
    // turns, it gives undefined in the next.
    const continuedAt = state.continuedAt?.sessionId === session.sessionId ? state.continuedAt?.turns : undefined;
    const reminder =
      open && calm && ready
        ? conversationReminder(session.messages, preferences, this.#flows.activeTime.elapsed.get(), continuedAt)
        : undefined;
    // Sets the store when there is nothing to offer or when nothing shows. While one reminder
    // shows, a newer one is dropped; it can appear only after a pass has cleared the first.
    if (!reminder || !this.reminder.get()) this.reminder.set(reminder);
  }

  /** Both counters are read at every change, so that a wish that comes at another time is passed over for good. */
  #endWhenWished(here: boolean): void {
    // The two results are kept in constants before they are combined, since || between the calls
    // would skip the second whenever the first is true. In the mode "realtime" only the voice's
    // wish can count, otherwise only the text engine's.
    const { voice, text } = this.#context.ports.engines;
    const state = this.#context.state.get();
    const mode = conversationMode(state);
    const enabled = here && state.accepted && mode !== undefined;
    const live = mode === "realtime";
    const byText = this.#completions.take("text", text.session.get().reviewRequested, enabled && !live);
    const byVoice = this.#completions.take("realtime", voice.session.get().reviewRequested, enabled && live);
    if (byText || byVoice) this.#flows.onEndWished();
  }
}
