/*
 * Draws the number activity: a voice reads a number, the learner types it, and the backend judges
 * it. The visit, the voice and the client are made once per mount. The client publishes its state
 * through the visit, the voice has a store of its own, and the page renders from both. The typed
 * text and the last verdict live in the component, each tied to what it belongs to, so they drop
 * out of sight when the question or the text changes.
 */
import { useEffect, useState } from "react";
import { StyleSheet, TextInput } from "react-native";
import { useStore } from "../common/store";
import { FirstMoment } from "../platform/first-moment";
import { putKeyboardAway } from "../platform/keyboard";
import { Button } from "../ui/button";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { ActivityPage } from "./activity-page";
import { type ActivityProps, ActivityVisit } from "./activity-visit";
import { type AfterMistake, Missed, missedAnswer } from "./missed-answer";
import { StandardNumberClient, type StandardNumberSnapshot } from "./number-client";
import { PromptSpeech } from "./prompt-speech";

/** Five numbers to hear and write down. Each visit of a card needs a `key` of its own. */
export function StandardNumberActivity(props: ActivityProps & { interfaceLanguage?: InterfaceLanguage }) {
  const { interfaceLanguage: language = "en" } = props;
  // Made from the first props and kept for the life of the component; later props don't reach the
  // visit. The client is given the voice's silence(), so that returning to the chat also ends the
  // sound.
  const [{ visit, client, speech }] = useState(() => {
    const visit = new ActivityVisit<StandardNumberSnapshot>(props);
    const speech = new PromptSpeech("number", visit.current);
    return { visit, speech, client: new StandardNumberClient(visit.ports("chat2/activity", speech.silence)) };
  });
  const state = useStore(visit.state);
  const { playing, error } = useStore(speech.state);
  // Stored with the id of its question, so no effect has to clear it: text typed for item "a" no
  // longer counts once the prompt is item "b".
  const [typed, setTyped] = useState<{ itemId: string; text: string }>();
  // `field` is the input the verdict belongs to. The message shows only while the input equals it,
  // and so disappears as soon as the learner edits.
  const [missed, setMissed] = useState<{ answer?: AfterMistake; field: string }>();
  // enter() returns its own cleanup, so unmounting closes the visit and disposes of the client.
  useEffect(() => visit.enter(client), [visit, client]);
  const { snapshot, busy, retry } = state;
  // Before the group is started there is no snapshot, and with the status undefined none of the
  // parts below that depend on it appear.
  const { status, prompt, index = 0, correct = 0 } = snapshot ?? {};
  // A pending retry locks the input as well as the buttons, so that no new answer is sent while
  // the fate of the last request is open.
  const disabled = busy || retry !== undefined;
  // Another number begins with an empty field; a wrong answer stays to be mended.
  const answer = typed && typed.itemId === prompt?.itemId ? typed.text : "";
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // Submitting, retrying and checking all run through here, because each can reveal what became of
  // an answer. Starting the group doesn't, as there is nothing to judge yet.
  const judged = async (step: () => Promise<void>) => {
    const after = await missedAnswer(client, step);
    // After a wrong "15" on the same question the input still holds "15", so the message shows
    // until it is changed, say to "51". When the next question comes the input is empty, and the
    // verdict has to be tied to that or it would never be seen.
    setMissed({ answer: after, field: after?.next === "next" ? "" : answer });
  };
  const submit = () => {
    // Repeats the button's conditions because the keyboard's “done” key calls this too, past the
    // disabled button. Blanks alone aren't sent, but an accepted answer goes out as typed, without
    // trimming.
    if (disabled || !answer.trim()) return;
    putKeyboardAway();
    speech.silence();
    void judged(() => client.send("answer", answer));
  };
  // The voice stops at the press, without waiting for the client to get as far as the return
  // request.
  const leave = () => {
    speech.silence();
    void client.returnToParent();
  };
  return (
    <ActivityPage
      title={t("Number listening · five questions", "数字听力 · 五题一组")}
      task={t("Listen, then enter the number in digits or English words.", "听完后输入数字或英文数字词。")}
      note={t("AI-generated voice, not a human recording.", "AI合成音，不是真人录音。")}
      language={language}
      signedIn={visit.account !== undefined}
      signInFirst={t("Sign in to the original account to continue.", "请登录原账户再继续。")}
      state={state}
      errors={[error]}
      inDoubt={error !== ""}
      onCheck={() => {
        // The check may find that an unconfirmed answer never arrived, and missedAnswer then asks
        // the learner to answer again.
        speech.silence();
        void judged(client.checkSavedProgress);
      }}
      onLeave={leave}
      underWay={status === "active"}
      onRetry={() => judged(client.retry)}
    >
      {!snapshot && (
        <Button title={t("Start this group", "开始这一组")} disabled={disabled} onPress={() => client.send("start")} />
      )}
      {snapshot && (
        <Text aria-live="polite" style={typography.muted}>
          {t(`Practiced ${index} of 5 · heard ${correct} clearly`, `已练 ${index}/5 题 · 听清 ${correct} 题`)}
        </Text>
      )}
      {status === "active" && prompt && (
        <>
          <Button
            title={playing ? t("Playing…", "正在播放…") : t("Listen / replay current number", "播放／重听当前数字")}
            disabled={disabled || playing}
            onPress={() => speech.speak(snapshot?.roundId ?? "", prompt)}
          />
          <Text style={typography.small}>{t("Your answer", "你的答案")}</Text>
          <TextInput
            aria-label={t("Your number answer", "你的数字答案")}
            autoCorrect={false}
            autoCapitalize="none"
            returnKeyType="done"
            editable={!disabled}
            value={answer}
            onChangeText={(text) => setTyped({ itemId: prompt.itemId, text })}
            blurOnSubmit={false}
            onSubmitEditing={submit}
            style={styles.field}
          />
          {missed?.field === answer && <Missed missed={missed.answer} language={language} />}
          {/* The backend may answer between the two taps of a double tap: the second one mustn't send anything. */}
          <FirstMoment of={disabled}>
            <Button title={t("Submit answer", "提交答案")} disabled={disabled || !answer.trim()} onPress={submit} />
          </FirstMoment>
        </>
      )}
      {status === "retry_available" && (
        <Text style={typography.body}>
          {t(
            "This earlier group is saved. Return to chat to start a new group.",
            "之前这一组已保存，返回聊天后可以开始新的一组。",
          )}
        </Text>
      )}
      {status === "completed" && (
        <Text style={typography.body}>
          {t("Group completed. Returning to your chat…", "本组已完成，正在返回聊天…")}
        </Text>
      )}
      {status === "stopped" && (
        <Text style={typography.body}>
          {t("Finished for now. Come back when you like.", "本次先练到这里，想练时再来。")}
        </Text>
      )}
    </ActivityPage>
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: mobileUi.controlMinHeight,
    paddingHorizontal: 16,
    borderRadius: mobileUi.controlRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
    color: colors.ink,
    fontSize: 20,
  },
});
