import { Platform } from "react-native";
import type { MaterialAttachment } from "../../chat/chat-message";
import { failureText } from "../../common/failure-text";
import { pause } from "../../common/pause";
import { Store } from "../../common/store";
import { OpenLessons } from "../../lessons/open-lessons";
import { showAlert } from "../../platform/alerts";
import { openAppSettings } from "../../platform/app-settings";
import { askForCamera, choosePicture } from "../../platform/pictures";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { forgetMaterial, keepMaterial, materialFor } from "./unsent-material";

type DraftState = {
  text: string;
  attachment?: MaterialAttachment;
  /** The learner writes; else they talk. */
  typing: boolean;
  /** A photo is being chosen or made smaller. */
  addingPhoto: boolean;
  sending: boolean;
};

export type Send = (text: string, attachment?: MaterialAttachment) => Promise<boolean>;

const empty = { text: "", attachment: undefined, sending: false };
const longestPhotoEdge = 1280;
const largestPhoto = 2_000_000;
/** A phone's picker can't open while the menu over it still closes; a browser's opens only at once after the tap. */
const menuClosesMs = 450;

let drafts = 0;

/**
 * What the learner is about to send: a text, with a photo or a longer text if they like. It belongs to its conversation,
 * and waits there while they look at something else in the app.
 */
export class MessageDraft {
  /** Tells conversations apart, also before they have an id. */
  readonly key = ++drafts;
  readonly lessons = new OpenLessons();
  readonly state = new Store<DraftState>({ ...empty, typing: false, addingPhoto: false });

  readonly write = (text: string): void => this.state.patch({ text });

  /** Lets the learner write, or talk again. */
  readonly type = (typing: boolean): void => this.state.patch({ typing });

  /** Adds a photo or text, or takes it away, and opens the field for the words that go with it. */
  readonly attach = (attachment?: MaterialAttachment): void => {
    this.state.patch({ attachment, typing: true });
    void forgetMaterial();
  };

  /** Takes up what couldn't be sent in this conversation before the app was closed. */
  async restore(conversation: string): Promise<void> {
    const kept = await materialFor(conversation);
    const { text, attachment, sending } = this.state.get();
    if (kept && !text && !attachment && !sending)
      this.state.patch({ text: kept.text, attachment: kept.attachment, typing: true });
  }

  async addPhoto(from: "camera" | "library", language: InterfaceLanguage): Promise<void> {
    this.state.patch({ addingPhoto: true });
    try {
      if (Platform.OS !== "web") await pause(menuClosesMs);
      if (from === "camera" && !(await askForCamera())) return leadToSettings(language);
      const image = await choosePicture(from, longestPhotoEdge);
      if (image === undefined) return;
      if (!image || image.length > largestPhoto)
        throw new Error("This photo is too large. Choose another one or crop it and try again.");
      this.attach({ kind: "photo", image });
    } catch (error) {
      showAlert("Couldn't add the photo", failureText(error, "Please try again."));
    } finally {
      this.state.patch({ addingPhoto: false });
    }
  }

  /** True when the conversation took it; otherwise it stays in the field for another try. */
  async send(send: Send, conversation?: string): Promise<boolean> {
    const { text, attachment, sending } = this.state.get();
    if (sending) return false;
    this.state.patch({ sending: true });
    if (attachment && conversation) await keepMaterial({ conversation, text, attachment });
    const taken = await send(text, attachment).catch(() => false);
    if (attachment && taken) await forgetMaterial();
    this.state.patch(taken ? empty : { sending: false });
    return taken;
  }
}

function leadToSettings(language: InterfaceLanguage): void {
  showAlert("Camera access needed", "Allow camera access in Settings, or choose a photo from your library.", [
    { text: uiText(language, "Cancel", "取消"), style: "cancel" },
    { text: uiText(language, "Open Settings", "打开设置"), onPress: openAppSettings },
  ]);
}
