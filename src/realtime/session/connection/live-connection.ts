/*
 * Assembles one voice connection: each part gets callbacks into the connection instead of the
 * whole of it. What is sent goes through the journal to the channel, while reports on prompts,
 * voice time and timings go out through `post`. Idleness and a failed journal pause voice, but a
 * lost transport fails it.
 */
import { randomUuid } from "../../../platform/ids";
import { connectionWaitingStage } from "../../../ui/waiting-stages";
import { ReadingRealtimeClient } from "../../protocol/turn-client";
import { RealtimePeerDiagnostics } from "../reports/connection-reports";
import { RealtimePromptJournal } from "../reports/prompt-journal";
import { RealtimeConnectionTimings, RealtimeTimingReporter } from "../reports/realtime-timings";
import { VoiceMeter } from "../reports/voice-meter";
import { PushToTalk } from "../turns/push-to-talk";
import { turnClientPort } from "../turns/turn-client-port";
import { pushToTalkPort } from "../turns/voice-turns";
import { VoiceConnection } from "../voice-session";
import { failVoice, pauseVoice } from "./end-voice";
import { REALTIME_IDLE_NOTICE, RealtimeIdleTimer } from "./idle-timer";
import { RealtimeTransportLoss } from "./transport-loss";

/** A connection with all its parts, each tied to what it may reach. */
export class LiveConnection extends VoiceConnection {
  /**
   * Fields are set from top to bottom, so this comes first: the timing parts below read its `mode`
   * while they are built. The fields after it don't exist yet when `converse` runs.
   */
  readonly conversation = this.session.kind.converse(this);
  readonly client = new ReadingRealtimeClient(turnClientPort(this));
  readonly talk = new PushToTalk(pushToTalkPort(this));
  readonly journal = new RealtimePromptJournal({
    connectionId: randomUuid(),
    open: () => !this.closed && this.channel.readyState === "open",
    send: (event) => this.channel.send(JSON.stringify(event)),
    save: (record) => {
      // Read at each save, so a record carries the session and owner of that moment.
      const { conversation, sessionId } = this;
      return this.post("voice/prompt-audit", { ...record, sessionId, ...conversation.journalOwner?.() });
    },
    failed: (message) => pauseVoice(this, message),
  });
  readonly meter = new VoiceMeter({
    maxSeconds: () => this.maxVoiceSeconds,
    callId: () => this.callId,
    owned: this.owned,
    post: (report) => this.post("voice/meter", report),
  });
  readonly idle = new RealtimeIdleTimer(() => pauseVoice(this, REALTIME_IDLE_NOTICE));
  readonly transportLoss = new RealtimeTransportLoss(
    () => !this.closed,
    () => failVoice(this, "Connection lost. Please reconnect.", { lost: true }),
  );
  readonly diagnostics = new RealtimePeerDiagnostics();
  readonly timingReporter = new RealtimeTimingReporter(randomUuid(), this.conversation.mode, (batch) =>
    this.post("voice/timings", batch),
  );
  /**
   * Each mark is reported, but only some stages have a text for the learner who waits.
   */
  readonly timings = new RealtimeConnectionTimings(this.conversation.mode, (mark) => {
    this.timingReporter.connection(mark);
    const waitingStage = connectionWaitingStage(mark.stage);
    // A connection that has been replaced still reports its marks, but mustn't overwrite the
    // waiting stage of its successor.
    if (waitingStage && this.session.connection === this) this.session.state.patch({ waitingStage });
  });
}
