import { currentAccountId } from "../../api/learner";
import { type MaterialAttachment, validAttachment } from "../../chat/chat-message";
import { filled, parseJson, recordOf, text, where } from "../../common/read-json";
import { keyValueStore } from "../../platform/key-value-store";

const readMaterial = recordOf("dropped", {
  conversation: filled,
  text: text(),
  attachment: where((value) => value as MaterialAttachment, validAttachment),
});

type UnsentMaterial = NonNullable<ReturnType<typeof readMaterial>>;

const key = () => `quorvel.mobile.unsent-material.v1:${currentAccountId()}`;

/** Keeps a photo or a longer text on the device until it is sent, with the words for it: one for each learner. */
export async function keepMaterial(material: UnsentMaterial): Promise<void> {
  await keyValueStore.set(key(), JSON.stringify(material)).catch(() => {});
}

export async function forgetMaterial(): Promise<void> {
  await keyValueStore.remove(key()).catch(() => {});
}

/** What was to be sent in this conversation when the app was closed. */
export async function materialFor(conversation: string): Promise<UnsentMaterial | undefined> {
  const kept = readMaterial(parseJson(await keyValueStore.get(key()).catch(() => undefined)));
  return kept?.conversation === conversation ? kept : undefined;
}
