import { turnWaitingStage } from "../../ui/waiting-stages";
import type { VoiceConnection } from "../connection/voice-connection";
import type { LatencyObservation } from "./response-latency";

const stages = {
  "response.output_audio_transcript.delta": "first_text_signal",
  "response.output_audio.delta": "audio_packet_arrived",
  "output_audio_buffer.started": "audio_output_started",
} as const;

/** Reports how long the learner waited for an answer, and shows that it arrives. */
export function timeReply(connection: VoiceConnection, observation: LatencyObservation): void {
  const { responseId, inputToOutputMs: elapsedMs, outputSignal } = observation;
  if (elapsedMs === undefined || connection.closed) return;
  const stage = stages[outputSignal as keyof typeof stages];
  const waitingStage = turnWaitingStage(stage);
  if (waitingStage) connection.show({ waitingStage });
  const turnId = connection.reply.timedTurn(responseId);
  connection.line.timingReporter.turn({ turnId, stage, elapsedMs, occurrence: 1 });
}
