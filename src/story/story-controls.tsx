/*
 * Draws the panel under a story from its phase and the state of the voice. The pieces keep no
 * story state of their own: they derive from the view what can be pressed, and hand presses to the
 * story, its playback or its talk, whose changes arrive as the next view. A piece that has nothing
 * to say draws nothing or leaves a gap. The one thing done beyond drawing is to keep the focus on
 * a button that still works.
 */
import { useEffect, useRef } from "react";
import { type HostInstance, ScrollView, StyleSheet, View } from "react-native";
import { Composer } from "../chat/composer";
import { regainFocus } from "../platform/reading-place";
import { Button } from "../ui/button";
import { column } from "../ui/column";
import { LiveArea } from "../ui/live-area";
import { TalkButton } from "../ui/talk-button";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { useLasting } from "../ui/use-settled";
import { RoundButton } from "./round-button";
import { isDiscussionBreak, isLastPart, readyToTalk, voiceBusy } from "./story-state";
import type { StoryView } from "./story-view";

/** Under the story: how it goes on, and where the learner talks or types. */
export function StoryControls(view: StoryView) {
  // `tabIndex` lets someone with a keyboard reach the panel and scroll it. With “handled”, a press
  // on a button arrives at once while the on-screen keyboard is open, instead of merely closing
  // it.
  return (
    <ScrollView
      tabIndex={0}
      style={styles.panel}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
    >
      <Waiting {...view} />
      <Saving {...view} />
      <Playing {...view} />
      <Notices {...view} />
      {talks(view) && <Talking {...view} />}
    </ScrollView>
  );
}

/** The learner may talk or type now, or connect in order to do so. */
const talks = ({ state: { phase }, voiceEnabled }: StoryView) =>
  voiceEnabled && (phase === "checkpoint" || phase === "completed");

/** Whether the story goes on by itself, or waits for the learner. Its place is kept free, so that nothing moves. */
function Waiting({ state, voice, language }: StoryView) {
  const { phase, armed, secondsLeft } = state;
  // Without a connected voice there is no line to keep free. From connecting on, the box below is
  // drawn even when both its lines are missing, at the height of one line.
  if (phase !== "checkpoint" || voice.status === "idle" || voice.status === "error") return null;
  // Both lines wait for this. The first is for a stop at which no countdown is armed and the
  // learner is to speak; the second needs a number of seconds, and 0 counts as one.
  const ready = readyToTalk(state, voice);
  return (
    <View style={styles.waiting}>
      {ready && !armed && isDiscussionBreak(state) && (
        <Text style={styles.line}>有疑问可以问我；没有疑问就说“继续” · Waiting for you</Text>
      )}
      {ready && secondsLeft !== undefined && (
        <SecondsLeft seconds={secondsLeft} last={isLastPart(state)} language={language} />
      )}
    </View>
  );
}

type SecondsLeftProps = { seconds: number; last: boolean; language: InterfaceLanguage };

function SecondsLeft({ seconds, last, language }: SecondsLeftProps) {
  // For the last part with 4 seconds left, the visible text is “Hold to talk anytime · Story ends
  // shortly (4s)”; for an earlier part it says “continues”.
  const english = last ? "ends" : "continues";
  const chinese = last ? "结束" : "继续";
  // The label replaces the visible text for a screen reader, which gets whole sentences in place
  // of the short form with its dot and brackets.
  return (
    <Text
      role="timer"
      aria-label={uiText(
        language,
        `Take your time. Hold to talk anytime. Story ${english} in ${seconds} seconds.`,
        `慢慢想，随时按住说话。故事将在 ${seconds} 秒后${chinese}。`,
      )}
      style={styles.line}
    >
      {uiText(
        language,
        `Hold to talk anytime · Story ${english} shortly (${seconds}s)`,
        `随时按住说话 · 故事稍后${chinese}（${seconds}秒）`,
      )}
    </Text>
  );
}

/** After every part, the story is saved in a moment; “Retry saving” shows only if that takes longer. */
const savingMs = 1000;

function Saving({ story, state: { work }, voice, language }: StoryView) {
  const retrying = work === "retrying";
  // The hook must stay on the left of `&&`: behind `!retrying` it would be skipped during a retry,
  // and React needs the same hooks in each render. A retry shows the button at once, without
  // waiting for the second to pass.
  if (!useLasting(voice.saving, savingMs) && !retrying) return null;
  return (
    <LiveArea>
      <TextButton
        title={retrying ? uiText(language, "Saving…", "正在保存…") : uiText(language, "Retry saving", "重试保存")}
        disabled={work !== undefined}
        onPress={story.retryStorySaving}
      />
    </LiveArea>
  );
}

/** The round buttons that play and stop the story. Each kind keeps its place. */
function Playing(view: StoryView) {
  const { story, state, voice, voiceEnabled } = view;
  const { playback } = story;
  const { phase, article, heard } = state;
  const busy = voiceBusy(state, voice);
  // A checkpoint is neither at rest nor playing. The main button then offers a pause, and the
  // replay button can be pressed as long as there is an article and the voice isn't busy.
  const rests = phase === "loading" || phase === "paused" || phase === "completed";
  const playing = phase === "starting" || phase === "introducing" || phase === "listening";
  // The replay button and the main button in its play form share this, so both call `listen` and
  // are disabled together.
  const play = { disabled: !article || busy || playing, onPress: playback.listen };
  // Set on both forms of the main button, play and pause, so that the focus finds the one that is
  // drawn.
  const main = useRef<HostInstance>(null);
  // The main button takes the focus over from buttons that go or are disabled. Nothing calls that off, or the talk
  // button, which appears at the same moment, would be first. That is right only after “Connect to discuss”.
  const awaitsTalk = talks(view) && voice.status === "connecting";
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them takes the focus away.
  useEffect(() => {
    // Runs when the phase changes and when `busy` starts or ends. `awaitsTalk` is read as it is in
    // that render but not watched, so a change of it alone moves no focus.
    if (!awaitsTalk) regainFocus(main.current);
  }, [phase, busy]);
  // The row has three places of equal standing, and an empty one is filled by a gap that grows. In
  // the third, “Finish story” needs a last part that was heard: if that part was cut short, the
  // button says “Continue story”.
  return (
    <View style={styles.buttons}>
      {rests ? <View style={styles.gap} /> : <RoundButton icon="replay" title="Replay this part" {...play} />}
      {rests ? (
        <RoundButton
          ref={main}
          main
          icon="play"
          title={phase === "completed" ? "Listen again" : "Listen / Resume"}
          {...play}
        />
      ) : (
        <RoundButton ref={main} main icon="pause" title="Pause story" onPress={playback.pause} />
      )}
      {phase === "checkpoint" ? (
        <RoundButton
          icon="next"
          title={heard && isLastPart(state) ? "Finish story /\n完成朗读" : "Continue story /\n继续朗读"}
          disabled={busy || !article}
          onPress={playback.continueStory}
        />
      ) : voiceEnabled && (phase === "listening" || phase === "paused") ? (
        <RoundButton icon="coach" title="Pause to discuss" disabled={busy || !article} onPress={playback.discuss} />
      ) : (
        <View style={styles.gap} />
      )}
    </View>
  );
}

function Notices({ state: { phase, savedAudio }, voiceEnabled }: StoryView) {
  // The two notes don't exclude each other: the first depends on `savedAudio` in whatever phase,
  // the second on a stop without the voice.
  return (
    <>
      {savedAudio && (
        <Text style={styles.line}>
          Listening to saved audio. Reconnect when you want to talk. / 正在播放已有文章音频，想交流时可以重新连接。
        </Text>
      )}
      {phase === "checkpoint" && !voiceEnabled && (
        <Text style={styles.line}>
          Voice discussion is currently unavailable. You can continue listening to the saved story. /
          语音交流暂不可用，仍可继续听已保存的文章。
        </Text>
      )}
    </>
  );
}

function Talking({ story, state, voice, language }: StoryView) {
  const { talk } = story.playback;
  const { typing, reply, work } = state;
  const { status, preparing } = voice;
  // Connecting counts as connected here, so that the talk button shows the progress where the
  // button to connect was.
  const connected = status !== "idle" && status !== "error";
  // Readiness holds back sending, not writing: the composer stays editable while the coach speaks.
  // A draft of nothing but spaces can't be sent either.
  const ready = readyToTalk(state, voice);
  // A lost connection goes before typing, so “Connect to discuss” takes the composer's place. The
  // draft lives in the story's state and not in the field, which is why it is there again once the
  // voice is back.
  return (
    <View style={styles.talk}>
      <View style={styles.field}>
        {!connected ? (
          <Button
            quiet
            follows
            title="Connect to discuss"
            disabled={work === "leaving"}
            onPress={talk.connectToDiscuss}
          />
        ) : typing ? (
          <Composer
            autoFocus
            label="Story reply"
            placeholder="Your reply or question"
            draft={reply}
            onDraft={(text) => story.state.patch({ reply: text })}
            editable
            action={{ title: "Send", name: "Send", disabled: !ready || !reply.trim(), onPress: talk.sendReply }}
          />
        ) : (
          <TalkButton
            interfaceLanguage={language}
            label={uiText(language, "Hold to talk", "按住说话")}
            recording={status === "talking"}
            preparing={preparing}
            connecting={!ready && status !== "talking"}
            onPressIn={talk.startTalk}
            onPressOut={talk.stopTalk}
          />
        )}
      </View>
      <TextButton
        title={typing ? "Speak" : "Type"}
        disabled={voiceBusy(state, voice)}
        onPress={talk.switchInput}
        style={styles.toggle}
      />
    </View>
  );
}

/**
 * The panel takes no more than 70% of the height, which leaves the rest to the transcript. In the
 * talk row the field asks for a width of 220 and grows from there; where the toggle no longer fits
 * beside it, the row wraps.
 */
const styles = StyleSheet.create({
  panel: { flexGrow: 0, flexShrink: 0, maxHeight: "70%" },
  content: { ...column, gap: 12, paddingHorizontal: mobileUi.pagePadding, paddingTop: 10, paddingBottom: 14 },
  waiting: { minHeight: typography.muted.lineHeight },
  line: { ...typography.muted, textAlign: "center" },
  buttons: { flexDirection: "row", alignItems: "flex-start", gap: 8 },
  gap: { flex: 1 },
  talk: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "flex-end", columnGap: 10 },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
  toggle: { minWidth: 56 },
});
