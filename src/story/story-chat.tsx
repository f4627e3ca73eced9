/*
 * Shows a story's page: the ways out of it, the transcript, the controls and, on demand, the
 * picker. `useStoryView` supplies the story object, its state and the voice. The buttons call the
 * story's methods, and what these change comes back as a new view. The story also has to hear of
 * new props, which an effect hands to it after each render.
 */
import { useEffect, useLayoutEffect } from "react";
import { StyleSheet, View } from "react-native";
import { useBackButton } from "../platform/back-button";
import { column } from "../ui/column";
import { TextButton } from "../ui/text-button";
import { mobileUi } from "../ui/theme";
import { uiText } from "../ui/ui-text";
import { useUpdateBlocker } from "../update/update-store";
import { StoryArticlePicker } from "./story-article-picker";
import type { StoryChatProps } from "./story-chat-props";
import { StoryControls } from "./story-controls";
import { StoryTranscript } from "./story-transcript";
import { useStoryView } from "./story-view";

/** A story to listen to. It stops now and then, to be talked about. */
export function StoryChat(props: StoryChatProps) {
  const { accountId, visitId, initialArticleId } = props;
  // Another key makes React drop the old story and mount a fresh one. The missing ids keep their
  // commas: for the account “ann”, a visit “v” gives “ann,v,” and an article “v” gives “ann,,v”,
  // so the two aren't taken for each other.
  return <Story key={[accountId, visitId, initialArticleId].join()} {...props} />;
}

function Story(props: StoryChatProps) {
  const { onReturn, onExit } = props;
  const view = useStoryView(props);
  const { story, state, voice } = view;
  const { work, pickerOpen, pickerLevel, phase, error } = state;
  // Has no list of dependencies, so it runs after each render. Layout effects come before the
  // effect below, so the story knows its props by the time it is opened.
  useLayoutEffect(() => story.follow(props));
  // Whatever `open` returns goes to React as the clean-up of this effect.
  useEffect(() => story.open(), [story]);
  // The voice counts as in use from connecting on, not just while somebody speaks. An update is
  // free to come only when the voice is idle or has failed and no part is being heard.
  useUpdateBlocker(phase === "listening" || (voice.status !== "idle" && voice.status !== "error"));
  // The chat goes before the reader if there are ways to both. True says that the press has been
  // dealt with; with neither way it is left to whoever else handles it.
  useBackButton(() => {
    if (onReturn) void story.returnToChat();
    else if (onExit) void story.exitToReader();
    else return false;
    return true;
  });
  return (
    <View style={styles.page}>
      <Ways view={view} props={props} />
      <StoryTranscript {...view} />
      <StoryControls {...view} />
      {pickerOpen && (
        <StoryArticlePicker
          level={pickerLevel}
          busy={work === "choosing"}
          errorMessage={error}
          onLevel={story.lookAt}
          onPick={story.chooseStory}
          onClose={() => story.showPicker(false)}
        />
      )}
    </View>
  );
}

/** Leads away from this story: back to where the learner came from, or to another one. */
function Ways({ view, props }: { view: ReturnType<typeof useStoryView>; props: StoryChatProps }) {
  const { story, state, language } = view;
  const { initialArticleId, onReturn, onExit } = props;
  const { article, work } = state;
  // False unless the learner is leaving, so that `leaving ||` falls back to the button's usual
  // title.
  const leaving = work === "leaving" && uiText(language, "Saving conversation…", "正在保存对话…");
  // Leaving and retrying the save lock the ways out, while choosing and changing lock the ways to
  // another story. So a learner can still leave while another story is loading.
  const locked = work === "leaving" || work === "retrying";
  const busy = work === "choosing" || work === "changing";
  // With a chat to go back to, these two buttons are all there is: neither the reader nor another
  // story is offered.
  if (onReturn) {
    return (
      <View style={styles.ways}>
        <TextButton
          largestText={1.3}
          title={leaving || uiText(language, "‹ Back to Chat", "‹ 返回自由对话")}
          disabled={locked}
          onPress={() => story.returnToChat()}
        />
        <TextButton
          largestText={1.3}
          title={uiText(language, "In-depth speaking review in Chat", "回到自由对话深度口语复盘")}
          disabled={locked || !article}
          onPress={() => story.returnToChat(true)}
          style={styles.long}
        />
      </View>
    );
  }
  return (
    <View style={styles.ways}>
      {onExit && (
        <TextButton
          largestText={1.3}
          title={leaving || uiText(language, "Back to reading", "返回阅读")}
          disabled={locked}
          onPress={story.exitToReader}
        />
      )}
      {!initialArticleId && (
        <>
          <TextButton
            largestText={1.3}
            title={uiText(language, "Choose a story", "选一篇")}
            disabled={busy}
            onPress={() => story.showPicker(true)}
          />
          <TextButton
            largestText={1.3}
            title={busy ? "Changing…" : "New story"}
            disabled={busy || !article}
            onPress={story.changeStory}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  ways: {
    ...column,
    flexDirection: "row",
    justifyContent: "space-between",
    gap: 16,
    paddingHorizontal: mobileUi.pagePadding,
  },
  long: { flexShrink: 1 },
});
