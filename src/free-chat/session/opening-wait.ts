import { pause } from "../../common/pause";

type OpeningWait = {
  /** The most further reads after the first. */
  attempts?: number;
  current?: () => boolean;
  wait?: (milliseconds: number) => Promise<void>;
};

/** Reads a new chat until the coach's first words are written, but not for ever: the last answer counts as it is. */
export async function waitForFreeChatOpening<State extends { openingStatus?: string }>(
  read: () => Promise<State>,
  { attempts = 25, current = () => true, wait = pause }: OpeningWait = {},
): Promise<State> {
  let state = await read();
  for (let further = 0; state.openingStatus === "pending" && further < attempts && current(); further++) {
    await wait(500);
    if (!current()) break;
    state = await read();
  }
  return state;
}
