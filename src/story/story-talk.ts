import type { Store } from "../common/store";
import { TOO_SHORT } from "../realtime/session/turns/push-to-talk";
import { isExplicitConversationStop } from "../realtime/session/turns/stop-phrases";
import { Countdown } from "./countdown";
import type { StoryPlayback } from "./story-playback";
import { isTalkTime, readyToTalk, type StoryState } from "./story-state";

type TalkPorts = {
  voice: StoryPlayback["voice"];
  pauseSeconds(): number;
  /** The story goes on, as after a "continue". */
  goOn(): void;
  pause(): void;
};

/** What the learner says about a part of the story, and the countdown after which the story goes on by itself. */
export class StoryTalk {
  readonly #state: Store<StoryState>;
  readonly #ports: TalkPorts;
  readonly #countdown = new Countdown((secondsLeft) => this.#state.patch({ secondsLeft }));

  constructor(state: Store<StoryState>, ports: TalkPorts) {
    this.#state = state;
    this.#ports = ports;
  }

  /** Returns the function that ends it. */
  open(): () => void {
    const stops = [this.#state, this.#ports.voice].map(({ subscribe }) => subscribe(() => this.#countDown()));
    return () => {
      for (const stop of stops) stop();
    };
  }

  /** “Connect to discuss”: brings the coach back, after the story has gone on from saved audio alone. */
  readonly connectToDiscuss = (): void => {
    if (!isTalkTime(this.#state.get())) return;
    this.#state.patch({ savedAudio: false });
    void this.#ports.voice.connect(true);
  };

  readonly startTalk = (): void => {
    const { voice } = this.#ports;
    if (!readyToTalk(this.#state.get(), voice.state())) return;
    this.cancelAutoContinue();
    voice.startTalk();
  };

  readonly stopTalk = (cancelled?: boolean): void => this.#ports.voice.stopTalk(cancelled);

  readonly sendReply = (): void => {
    const { voice, pause } = this.#ports;
    const { reply } = this.#state.get();
    if (!reply.trim() || !readyToTalk(this.#state.get(), voice.state())) return;
    this.cancelAutoContinue();
    if (isExplicitConversationStop(reply)) pause();
    else if (voice.sendText(reply.trim())) this.#state.patch({ reply: "" });
  };

  readonly switchInput = (): void => {
    this.cancelAutoContinue();
    this.#state.patch({ typing: !this.#state.get().typing });
  };

  /** From now on, the story waits for the learner instead of going on by itself. */
  cancelAutoContinue(): void {
    this.#state.patch({ armed: false });
  }

  /** Runs the countdown exactly while the learner leaves the story to itself. */
  #countDown(): void {
    const { armed, phase, typing, reply, error } = this.#state.get();
    const { status, error: voiceError } = this.#ports.voice.state();
    const undisturbed = armed && phase === "checkpoint" && status === "ready" && !typing && !reply.trim();
    const counts = undisturbed && !error && (!voiceError || voiceError === TOO_SHORT);
    if (counts === this.#countdown.running) return;
    if (counts) this.#countdown.start(this.#ports.pauseSeconds(), this.#goOnByItself);
    else this.#countdown.stop();
  }

  readonly #goOnByItself = (): void => {
    this.cancelAutoContinue();
    this.#ports.goOn();
  };
}
