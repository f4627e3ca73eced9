import { finite, parseJson, record } from "../../common/read-json";
import { keyValueStore } from "../../platform/key-value-store";
import { goesWhenFull } from "../../platform/room-on-device";
import { CAPTION_KEYS } from "./device-captions";

/** Learners look back at the newest ones. More would only slow down whoever lists what is on the device. */
const MOST_KEPT = 300;
const BETWEEN_CHECKS = 100;
let kept = 0;

/** Another translation is on the device: from time to time the oldest ones go. */
export async function captionKept(): Promise<void> {
  if (kept++ % BETWEEN_CHECKS === 0) await keepNewest(MOST_KEPT);
}

/** False when there were no more than that. */
async function keepNewest(most: number): Promise<boolean> {
  const keys = (await keyValueStore.keys()).filter((key) => key.startsWith(CAPTION_KEYS));
  if (keys.length <= most) return false;
  const keptAt = async (key: string) => finite()(record(parseJson(await keyValueStore.get(key)))?.keptAt) ?? 0;
  const captions = await Promise.all(keys.map(async (key) => ({ key, keptAt: await keptAt(key) })));
  captions.sort((a, b) => b.keptAt - a.keptAt);
  await keyValueStore.removeMany(captions.slice(most).map(({ key }) => key));
  return true;
}

goesWhenFull(async () => (await keepNewest(MOST_KEPT)) || (await keepNewest(0)));
