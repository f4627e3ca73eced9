import { api } from "../api/client";
import { unreadableAnswer } from "../api/unreadable-answer";
import { readUser, type User } from "../api/user";
import { failureText } from "../common/failure-text";
import { Store } from "../common/store";
import { chooseSquarePicture } from "../platform/pictures";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

const edge = 512;

/** Changes the learner's picture, one change at a time. */
export class ProfilePicture {
  readonly state = new Store({ busy: false, error: "" });
  readonly #onChange: (user: User) => void;

  constructor(onChange: (user: User) => void) {
    this.#onChange = onChange;
  }

  /** Lets the learner choose a picture; nothing happens when they don't. */
  upload(language: InterfaceLanguage): Promise<void> {
    return this.#change(language, async () => {
      // In a browser, the learner can choose a file that is no picture. The library's error would tell them nothing.
      const image = await chooseSquarePicture(edge).catch(() => "");
      if (image !== "") return image;
      throw new Error(
        uiText(language, "Couldn't read the image. Please choose another one.", "无法读取图片，请选择其他图片。"),
      );
    });
  }

  reset(language: InterfaceLanguage): Promise<void> {
    return this.#change(language, async () => null);
  }

  /** `choose` gives a picture, null for the default one, or undefined if the learner has chosen none. */
  async #change(language: InterfaceLanguage, choose: () => Promise<string | null | undefined>): Promise<void> {
    if (this.state.get().busy) return;
    this.state.set({ busy: true, error: "" });
    try {
      const image = await choose();
      if (image !== undefined) {
        const user = readUser((await api("profile/avatar", { image })).user);
        if (!user) throw unreadableAnswer();
        this.#onChange(user);
      }
      this.state.set({ busy: false, error: "" });
    } catch (error) {
      const fallback = uiText(language, "Couldn't save your avatar. Please try again.", "头像保存失败，请重试。");
      this.state.set({ busy: false, error: failureText(error, fallback) });
    }
  }
}
