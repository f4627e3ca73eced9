/*
 * Wires the browser's events to the parts of a connection. Opening starts the idle timer and makes
 * the session ready; each message then passes through the journal, the client and the conversation
 * in that order. Closing, errors and peer states go to the loss detector.
 */
import { appState } from "../../../platform/app-state";
import type { RealtimeEvent } from "../../protocol/realtime-event";
import type { VoiceConnection } from "../voice-session";
import { realtimeActivityEvent } from "./idle-timer";

/** Follows the peer and its data channel until the connection ends. */
export function followChannel(connection: VoiceConnection): void {
  const { peer, channel, transportLoss, diagnostics } = connection;
  channel.addEventListener("open", () => opened(connection));
  channel.addEventListener("message", ({ data }) => receive(connection, data));
  channel.addEventListener("close", transportLoss.channelClosed);
  channel.addEventListener("error", transportLoss.channelError);
  peer.addEventListener("track", ({ streams, track }) => {
    // A track may arrive without a stream and then gets one of its own.
    connection.coach = streams[0] ?? new MediaStream([track]);
  });
  peer.addEventListener("connectionstatechange", () => {
    diagnostics.observe(peer.connectionState, appState());
    transportLoss.peerChanged(peer.connectionState);
  });
}

function opened(connection: VoiceConnection): void {
  if (connection.closed) return;
  // The line is up, so the limit on connecting no longer applies.
  connection.watchdog.cancel();
  connection.diagnostics.channelOpened();
  connection.timings.mark("channel_open");
  connection.connected.open();
  connection.idle.start();
  connection.session.setStatus("ready");
  // Asked again, since a step above, such as the status change, could have closed the connection.
  if (!connection.closed) connection.conversation.opened?.();
}

function receive(connection: VoiceConnection, data: string): void {
  if (connection.closed) return;
  try {
    const event: RealtimeEvent = JSON.parse(data);
    if (realtimeActivityEvent(event.type)) connection.idle.touch();
    connection.journal.receive(event);
    connection.client.handle(event);
    connection.conversation.incoming?.(event);
  } catch {
    // A message that fails is shown as an error, and the connection stays open for the next.
    connection.session.showError("Invalid realtime event");
  }
}
