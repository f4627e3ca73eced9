import type { InputType } from "../../protocol/turn-client-types";

export type TextLease = (text: string, kind?: InputType) => boolean;

type LeaseTerms<Connection> = {
  connection: Connection | undefined;
  currentConnection(): Connection | undefined;
  canSend(): boolean;
  sendText(text: string, kind: InputType): boolean;
  /** Counts the changes of the connection's status. */
  revision?(): number;
};

/**
 * The right to send one text after a slow request. It holds only while the connection is the same, ready, and hasn't
 * changed its status since; it is used up by the first text that goes out.
 */
export function freeChatTextLease<Connection>(terms: LeaseTerms<Connection>): TextLease | undefined {
  const { connection, currentConnection, canSend, sendText, revision = () => 0 } = terms;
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
