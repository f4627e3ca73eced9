/*
 * Draws a round of three sentences and ties together the objects behind it. `openTextActivity`
 * builds the visit, speech, client, recorder and written answers once per mount, and the
 * components subscribe to their stores. Taps go to the client, the speech or the recorder, and
 * what comes of them returns through those stores. The status and kind in the snapshot then decide
 * between repeating, writing, the revealed originals and a closing line. Speech is silenced before
 * a recording, a submit, a check or leaving.
 */
import { type ReactNode, useEffect, useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { useStore } from "../common/store";
import { onAppState } from "../platform/app-state";
import { FirstMoment } from "../platform/first-moment";
import { Button } from "../ui/button";
import { FailureLine } from "../ui/failure-line";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { useReadOn } from "../ui/use-read-on";
import { ActivityPage } from "./activity-page";
import { type ActivityProps, ActivityVisit } from "./activity-visit";
import { DictationAnswers } from "./dictation-answers";
import { PromptSpeech } from "./prompt-speech";
import { SentenceRecorder } from "./sentence-recorder";
import { refusal, StandardTextClient, type StandardTextSnapshot, type TextKind } from "./text-client";

type TextProps = ActivityProps & { kind: TextKind; interfaceLanguage?: InterfaceLanguage };

/**
 * Creates the objects without starting anything: following the app state and entering the visit
 * wait for `enter`. Speech and recorder share `visit.current`, so both are overtaken once the
 * visit no longer counts.
 */
function openTextActivity(props: TextProps) {
  const { kind, interfaceLanguage: language = "en" } = props;
  const visit = new ActivityVisit<StandardTextSnapshot>(props);
  const speech = new PromptSpeech("text", visit.current, "Audio did not play. Tap Listen to retry.");
  const client = new StandardTextClient({
    ...visit.ports("chat2/activity-text", speech.silence),
    kind,
    account: visit.account ?? "",
    // A refusal comes back as an ordinary answer, which lets the client tell a recording that
    // wasn't taken up from one whose fate is unknown. `refusal` throws other errors again.
    requestAudio: (body) => visit.post("chat2/activity-audio", body).catch(refusal),
  });
  // The arrow keeps `this` bound to the client; `upload` handed over bare would lose it.
  const send = (recording: Parameters<typeof client.upload>[0]) => client.upload(recording);
  const recorder = new SentenceRecorder({ language, current: visit.current, send });
  return {
    visit,
    speech,
    client,
    recorder,
    answers: new DictationAnswers(visit.account ?? ""),
    // The order matters: sound and microphone are closed before the client returns to the parent,
    // so nothing goes on playing or recording behind the next screen.
    async leave() {
      speech.silence();
      await recorder.cancel();
      await client.returnToParent();
    },
    // Meant for an effect: what it returns undoes the entering, in the opposite order, and gives
    // up a recording that is still open.
    enter() {
      const leaveVisit = visit.enter(client);
      const stopFollowing = onAppState((state) => {
        // Everything but `active` counts as out of sight, including the short `inactive` phase on
        // iOS. The recorder decides for itself whether its own question caused it.
        if (state === "active") return;
        speech.silence();
        recorder.interrupt();
      });
      return () => {
        stopFollowing();
        leaveVisit();
        // A cleanup can't wait, so the recorder closes in the background; its state is reset at
        // once.
        void recorder.cancel();
      };
    },
  };
}

/** Three sentences to repeat or to write down. Each visit of a card needs a `key` of its own. */
export function StandardTextActivity(props: TextProps) {
  const { kind, interfaceLanguage: language = "en" } = props;
  // The initializer runs on the first render only. Later changes of `kind` or language reach the
  // texts drawn here but not the client and recorder, which is why another visit needs another
  // `key`.
  const [activity] = useState(() => openTextActivity(props));
  const { visit, speech, client, recorder } = activity;
  const state = useStore(visit.state);
  const { playing, error: speechError } = useStore(speech.state);
  const take = useStore(recorder.state);
  const [results, setResults] = useState(0);
  const { place, readOn } = useReadOn();
  // `activity` stays the same object for the life of the component, so the visit is entered on
  // mount and left on unmount, not on each render.
  useEffect(() => activity.enter(), [activity]);
  const { snapshot, busy, retry, audioUnknown = false } = state;
  // A request waiting to be retried locks the controls just as a running one does, so no second
  // action can start beside it.
  const disabled = busy || retry !== undefined;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  const check = () => {
    speech.silence();
    void client.checkSavedProgress();
  };
  // Tells where the doubt goes: while sentences are being repeated `Shadowing` shows it in place
  // of the record button, otherwise the page shows it itself.
  const repeats = kind === "shadowing" && snapshot?.status === "active";
  // Either `false` or the warning with its button. That button depends on `busy` alone, not on
  // `disabled`, so a waiting retry doesn't lock the way to find out.
  const doubt = audioUnknown && (
    <>
      <FailureLine
        text={t(
          "Recording result is unknown. Do not upload it again. Check status or stop and return.",
          "录音结果未知，请勿重复上传；可查询状态或停止返回。",
        )}
      />
      <Button quiet title={t("Check saved progress", "检查已保存进度")} disabled={busy} onPress={check} />
    </>
  );
  return (
    <ActivityPage
      title={kind === "shadowing" ? t("Repeat three sentences", "跟读三句") : t("Dictate three sentences", "听写三句")}
      note={t("AI-generated source audio, not a human recording.", "原音为AI合成，不是真人录音。")}
      language={language}
      signedIn={visit.account !== undefined}
      state={state}
      errors={[take.error, speechError]}
      onCheck={take.busy || take.recording || audioUnknown ? undefined : check}
      onRetry={client.retry}
      onLeave={activity.leave}
      underWay={snapshot?.status === "active"}
      held={take.busy && !take.preparing}
      results={results}
    >
      {!snapshot && !audioUnknown && (
        <Button title={t("Start this group", "开始这一组")} disabled={disabled} onPress={() => client.send("start")} />
      )}
      {!repeats && doubt}
      {snapshot && <Progress snapshot={snapshot} written={activity.answers} language={language} />}
      {repeats && <Shadowing {...{ snapshot, language, playing, take, speech, recorder, disabled, doubt }} />}
      {snapshot?.status === "active" && snapshot.prompts && (
        <Dictation
          {...{ snapshot, language, playing, speech, client, disabled }}
          written={activity.answers}
          onResult={() => setResults(results + 1)}
          onShown={readOn}
        />
      )}
      {snapshot?.originals && (
        <View style={styles.originals}>
          <Text ref={place} style={typography.body}>
            {t("Finished with the text shown. You can listen again anytime.", "已对照原文练完这组，随时可以再听。")}
          </Text>
          {snapshot.originals.map((sentence, position) => (
            <Text key={sentence} selectable style={typography.body}>
              {`${position + 1}. ${sentence}`}
            </Text>
          ))}
        </View>
      )}
      {snapshot?.status === "completed" && !snapshot.originals && (
        <Text style={typography.body}>{t("Completed. Returning to your chat…", "已完成，正在返回聊天…")}</Text>
      )}
      {snapshot?.status === "stopped" && (
        <Text style={typography.body}>
          {t("Finished for now. Come back when you like.", "本次先练到这里，想练时再来。")}
        </Text>
      )}
    </ActivityPage>
  );
}

type ProgressProps = { snapshot: StandardTextSnapshot; written: DictationAnswers; language: InterfaceLanguage };

/** How many of the three sentences the learner has done, also once the group has ended. */
function Progress({ snapshot: { kind, index, roundId }, written, language }: ProgressProps) {
  // Opens the writing kept for this round, and again when the round changes. `void` keeps a
  // returned promise from reaching React, which accepts only a cleanup function from an effect.
  useEffect(() => void written.open(roundId), [written, roundId]);
  // An answer of spaces alone doesn't count: `"one"`, `"  "` and `"two"` make 2 of 3.
  const count = useStore(written.state).filter((answer) => answer.trim()).length;
  return (
    <Text aria-live="polite" style={typography.muted}>
      {kind === "shadowing"
        ? uiText(language, `${index} of 3 recordings saved`, `已保存 ${index}/3 句录音`)
        : uiText(language, `${count} of 3 sentences have your writing`, `已为 ${count}/3 句留下文字`)}
    </Text>
  );
}

type ShadowingProps = {
  snapshot: StandardTextSnapshot;
  language: InterfaceLanguage;
  playing: boolean;
  take: { busy: boolean; recording: boolean };
  speech: PromptSpeech;
  recorder: SentenceRecorder;
  disabled: boolean;
  /** Stands in the place of the record button while it isn't known whether the last recording has arrived. */
  doubt: ReactNode;
};

/**
 * Drawn only for an active round of repeating. The client accepts no such snapshot without a
 * `prompt`, and the listen button relies on that when it reads `snapshot.prompt!`.
 */
function Shadowing({ snapshot, language, playing, take, speech, recorder, disabled, doubt }: ShadowingProps) {
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  const record = () => {
    // One button starts and ends a recording. Only the start has to silence speech, so that the
    // microphone doesn't pick it up; during a recording the listen button is disabled.
    if (take.recording) return recorder.finish();
    speech.silence();
    return recorder.begin();
  };
  return (
    <>
      <Button
        quiet
        title={playing ? t("Playing…", "正在播放…") : t("Listen to this sentence", "听当前句子")}
        disabled={disabled || Boolean(doubt) || take.busy || take.recording || playing}
        onPress={() => speech.speak(snapshot.roundId, snapshot.prompt!)}
      />
      {doubt || (
        <FirstMoment of={`${take.busy} ${take.recording}`}>
          <Button
            title={
              take.busy
                ? t("Saving recording…", "正在处理录音…")
                : take.recording
                  ? t("Finish and send recording", "结束并提交录音")
                  : t("Record this sentence", "录制当前句子")
            }
            disabled={disabled || take.busy}
            onPress={record}
          />
        </FirstMoment>
      )}
    </>
  );
}

type DictationProps = {
  snapshot: StandardTextSnapshot;
  language: InterfaceLanguage;
  playing: boolean;
  speech: PromptSpeech;
  client: StandardTextClient;
  written: DictationAnswers;
  disabled: boolean;
  onResult: () => void;
  /** The originals are there, in the place of the button that shows them. */
  onShown: () => void;
};

/**
 * Shows the three sentences, each with a field, and submits them together. A field and its
 * sentence are linked by position, not by item id, so the answers go out in the order of
 * `prompts`.
 */
function Dictation({ snapshot, language, playing, speech, client, written, disabled, ...props }: DictationProps) {
  const answers = useStore(written.state);
  const { attempts, correctWords, totalWords } = snapshot;
  // The same rule as in `Progress`: spaces don't count. The save button stays disabled below 3,
  // and the client checks the texts once more before sending.
  const count = answers.filter((answer) => answer.trim()).length;
  // With 0 to 3 attempts used the fields can be edited and the group saved. At 4 the fields lock
  // and the save button goes, while showing the originals still depends on the snapshot's own
  // flag.
  const open = attempts < 4;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  return (
    <>
      <Text style={typography.body}>
        {t("Listen to each sentence, then submit all three answers together.", "逐句收听，填写后三句一起提交。")}
      </Text>
      {snapshot.prompts?.map((prompt, position) => {
        // Serves twice, as the visible caption and as the name that a screen reader gives the
        // field.
        const label = t(`Your sentence ${position + 1}`, `第 ${position + 1} 句答案`);
        return (
          <View key={prompt.itemId} style={styles.sentence}>
            <Button
              quiet
              compact
              title={t(`Listen to sentence ${position + 1}`, `听第 ${position + 1} 句`)}
              disabled={disabled || playing}
              onPress={() => speech.speak(snapshot.roundId, prompt)}
            />
            <Text style={typography.small}>{label}</Text>
            <TextInput
              multiline
              aria-label={label}
              autoCorrect={false}
              autoCapitalize="none"
              editable={!disabled && open}
              value={answers[position]}
              onChangeText={(text) => written.write(position, text)}
              style={styles.field}
            />
          </View>
        );
      })}
      {open && (
        // The backend may answer between the two taps of a double tap: the second one mustn't send anything.
        <FirstMoment of={disabled}>
          <Button
            title={t("Save this group", "保存这组文字")}
            disabled={disabled || count < 3}
            onPress={() => {
              // A sentence may still be playing when the group is saved. `onResult` runs once
              // `send` has resolved, which also happens when the client declines to send.
              speech.silence();
              void client.send("submit", answers).then(props.onResult);
            }}
          />
        </FirstMoment>
      )}
      {snapshot.showOriginalAvailable && (
        // It may appear where “Save this group” stood: the second tap of a double tap mustn't press it.
        <FirstMoment of={disabled}>
          <Button
            quiet
            title={t("Show originals and finish by viewing", "查看原文并按此方式完成")}
            disabled={disabled}
            onPress={() => client.send("show_original").then(props.onShown)}
          />
        </FirstMoment>
      )}
      {totalWords > 0 && (
        <Text aria-live="polite" style={typography.muted}>
          {t(
            `Last group: matched ${correctWords} of ${totalWords} words.`,
            `上次这组对上了 ${correctWords}/${totalWords} 个词。`,
          )}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  sentence: { gap: 6 },
  originals: { gap: 8 },
  field: {
    minHeight: 64,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: mobileUi.controlRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
    color: colors.ink,
    fontSize: 16,
    lineHeight: 24,
    textAlignVertical: "top",
  },
});
