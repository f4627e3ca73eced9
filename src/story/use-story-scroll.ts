import { useEffect, useRef } from "react";
import type { LayoutChangeEvent, ScrollViewInstance } from "react-native";
import { onceLetGo } from "../platform/held-press";
import { showEnd, useEndInSight } from "../ui/end-in-sight";
import type { StoryView } from "./story-view";

/** Keeps in sight what goes on: the end of the talk, or the line that is being read of a part that is too long for it. */
export function useStoryScroll({ story, state, voice }: StoryView) {
  const body = useRef<ScrollViewInstance>(null);
  const height = useRef(0);
  const card = useRef({ y: 0, height: 0 });
  const end = useEndInSight(body);
  const { phase, segments, index, error } = state;

  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever is new stands at the end.
  useEffect(() => {
    const fits = () => phase !== "listening" || card.current.height < height.current;
    return showEnd(body, fits);
  }, [voice.turns, voice.status, phase, error, voice.error]);

  useEffect(() => {
    const { soundingWord } = story.playback;
    return soundingWord.subscribe(() => {
      const word = soundingWord.get();
      const part = segments[index];
      if (!word || !part || card.current.height < height.current) return;
      const read = (word.start - part.start) / (part.end - part.start);
      const y = card.current.y + read * card.current.height - height.current / 2;
      onceLetGo(body.current, (page) => page.scrollTo({ y, animated: true }));
    });
  }, [story, segments, index]);

  return {
    body,
    bodyProps: {
      ...end,
      onLayout(event: LayoutChangeEvent) {
        height.current = event.nativeEvent.layout.height;
        end.onLayout(event);
      },
    },
    /** The part that is heard tells where it stands. */
    onCardLayout({ nativeEvent }: LayoutChangeEvent) {
      card.current = nativeEvent.layout;
    },
  };
}
