import { randomUuid } from "../../platform/ids";
import { connectionWaitingStage } from "../../ui/waiting-stages";
import { ReadingRealtimeClient } from "../protocol/turn-client";
import { RealtimePeerDiagnostics } from "./connection-reports";
import type { Conversation } from "./conversation";
import { DailyVoice } from "./daily-voice";
import { failVoice, pauseVoice } from "./end-voice";
import { FreeChatVoice } from "./free-chat-voice";
import { REALTIME_IDLE_NOTICE, RealtimeIdleTimer } from "./idle-timer";
import { RealtimePromptJournal } from "./prompt-journal";
import { PushToTalk } from "./push-to-talk";
import { RealtimeConnectionTimings, RealtimeTimingReporter } from "./realtime-timings";
import { StoryVoice } from "./story-voice";
import { RealtimeTransportLoss } from "./transport-loss";
import { turnClientPort } from "./turn-client-port";
import { VoiceConnection } from "./voice-connection";
import { VoiceMeter } from "./voice-meter";
import { pushToTalkPort } from "./voice-turns";

/** A connection with all its parts, each tied to what it may reach. */
export class LiveConnection extends VoiceConnection {
  readonly conversation = conversationOf(this);
  readonly client = new ReadingRealtimeClient(turnClientPort(this));
  readonly talk = new PushToTalk(pushToTalkPort(this));
  readonly journal = new RealtimePromptJournal({
    connectionId: randomUuid(),
    open: () => !this.closed && this.channel.readyState === "open",
    send: (event) => this.channel.send(JSON.stringify(event)),
    save: (record) => {
      const { orderedTurns, connectionId } = this.terms;
      const freeChatConnectionId = orderedTurns ? connectionId : undefined;
      return this.post("voice/prompt-audit", { ...record, sessionId: this.sessionId, freeChatConnectionId });
    },
    failed: (message) => pauseVoice(this, message),
  });
  readonly meter = new VoiceMeter({
    maxSeconds: () => this.maxVoiceSeconds,
    callId: () => this.terms.callId,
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
  readonly timings = new RealtimeConnectionTimings(this.conversation.mode, (mark) => {
    this.timingReporter.connection(mark);
    const waitingStage = connectionWaitingStage(mark.stage);
    if (waitingStage && this.session.connection === this) this.session.state.patch({ waitingStage });
  });
}

function conversationOf(connection: VoiceConnection): Conversation {
  const { freeChat, story } = connection.session.options;
  if (freeChat) return new FreeChatVoice(connection, freeChat.accountId);
  return story ? new StoryVoice(connection) : new DailyVoice(connection);
}
