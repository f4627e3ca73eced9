import { api } from "../../api/client";
import { unreadableAnswer } from "../../api/unreadable-answer";
import { failureText } from "../../common/failure-text";
import { filled, recordOf } from "../../common/read-json";
import { Store } from "../../common/store";
import type { SharedMaterial } from "../chat-message";

const readMaterial = recordOf("kept", { id: filled });

/** What a learner has shared. A message may only name it; then the rest is fetched. */
export class SharedMaterialRecord {
  readonly state: Store<{ material: SharedMaterial; loading: boolean; error: string }>;

  constructor(material: SharedMaterial) {
    this.state = new Store({ material, loading: false, error: "" });
  }

  /** Has a photo ready for its thumbnail, which can do without. */
  readonly preview = (): void => {
    const { kind, image } = this.state.get().material;
    if (kind === "photo" && !image) this.#fetch().catch(() => {});
  };

  readonly open = async (): Promise<void> => {
    const { material, loading } = this.state.get();
    if (material.image || material.text || loading) return;
    this.state.patch({ loading: true, error: "" });
    try {
      await this.#fetch();
    } catch (error) {
      // Meanwhile the thumbnail may have got it.
      const { image, text } = this.state.get().material;
      if (!image && !text) this.state.patch({ error: failureText(error, "Couldn't open the attachment") });
    }
    this.state.patch({ loading: false });
  };

  async #fetch(): Promise<void> {
    const { id } = this.state.get().material;
    const material = readMaterial((await api("text-voice/attachment", { id })).attachment);
    if (!material) throw unreadableAnswer();
    this.state.patch({ material: material as SharedMaterial, error: "" });
  }
}
