import { useState, useSyncExternalStore } from "react";
import { useStore } from "../common/store";
import type { VoiceState } from "../realtime/session/voice-state";
import type { InterfaceLanguage } from "../ui/ui-text";
import type { StoryChatProps } from "./story-chat-props";
import { StoryListening } from "./story-listening";
import type { StoryState } from "./story-state";

/** What every piece of the screen draws. */
export type StoryView = {
  story: StoryListening;
  state: StoryState;
  voice: VoiceState;
  voiceEnabled: boolean;
  language: InterfaceLanguage;
};

export function useStoryView(props: StoryChatProps): StoryView {
  const { voiceEnabled, interfaceLanguage: language = "en" } = props;
  const [story] = useState(() => new StoryListening(props));
  const state = useStore(story.state);
  const { voice } = story.playback;
  return { story, state, voice: useSyncExternalStore(voice.subscribe, voice.state), voiceEnabled, language };
}
