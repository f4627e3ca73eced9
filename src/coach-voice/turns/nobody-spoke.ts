import { nothingHeard } from "../../realtime/session/turns/take-notices";
import type { VoiceConnection } from "../connection/voice-connection";

/** A take without words is nobody's turn: the talk goes on as if neither it nor the call that tells so had been. */
export function nobodySpoke(connection: VoiceConnection, take: string, call?: string): void {
  connection.dropTake(take, nothingHeard());
  connection.takes.forgetAnswered();
  connection.lastReply = undefined;
  for (const item_id of [take, call]) if (item_id) connection.send({ type: "conversation.item.delete", item_id });
}
