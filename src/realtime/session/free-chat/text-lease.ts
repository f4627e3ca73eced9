import type { InputType } from "../../protocol/turn-client-types";

export type TextLease = (text: string, kind?: InputType) => boolean;

/**
 * The right to send one text after a slow request. It holds only while the connection is the same, ready, and hasn't
 * changed its status since, whose changes `revision` counts; it is used up by the first text that goes out.
 */
export function freeChatTextLease<Connection>(
  connection: Connection | undefined,
  currentConnection: () => Connection | undefined,
  canSend: () => boolean,
  sendText: (text: string, kind: InputType) => boolean,
  revision = () => 0,
): TextLease | undefined {
  if (!connection || !canSend()) return undefined;
  const taken = revision();
  let used = false;
  return (text, kind = "extension") => {
    const holds =
      !used && text.trim() !== "" && currentConnection() === connection && revision() === taken && canSend();
    if (holds) used = sendText(text, kind);
    return holds && used;
  };
}
