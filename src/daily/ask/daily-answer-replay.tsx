/*
 * Draws one button below an answer, which starts its playback, or stops it while it loads or
 * plays, and a line of text when playing has failed. What is playing is kept in a store shared by
 * all answers, so the component reacts to that state only when the `id` in it is its own. Failure
 * is kept locally and belongs to the latest press.
 */
import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { replayState, stopReplay, subscribeReplay } from "../../audio/replay-store";
import { speakLocalText } from "../../audio/text-to-speech";
import { LatestOnly } from "../../common/latest-only";
import { useStore } from "../../common/store";
import { FailureLine } from "../../ui/failure-line";
import { TextButton } from "../../ui/text-button";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

const replay = { get: replayState, subscribe: subscribeReplay };

type DailyAnswerReplayProps = { id: string; text: string; interfaceLanguage?: InterfaceLanguage };

/** Says an answer again. Whoever mounts it gives every answer its own. */
export function DailyAnswerReplay({ id, text, interfaceLanguage: language = "en" }: DailyAnswerReplayProps) {
  const state = useStore(replay);
  const [failed, setFailed] = useState(false);
  const presses = useRef(new LatestOnly());
  // Runs when the answer changes or leaves the screen. The `id` is compared first, so that a
  // different answer that is playing by then is not cut off.
  useEffect(() => {
    const { current } = presses;
    return () => {
      current.cancel();
      if (replayState().id === id) stopReplay();
    };
  }, [id]);
  const status = state.id === id ? state.status : "idle";
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  const speak = async () => {
    const press = presses.current.begin();
    setFailed(false);
    try {
      await speakLocalText(id, text);
    } catch {
      // An attempt that was stopped or replaced may still reject later; its error must not appear
      // below a button that has moved on.
      if (press.current()) setFailed(true);
    }
  };
  // The press is cancelled before playback stops, so a rejection that follows from stopping is not
  // shown as a failure.
  const stop = () => {
    presses.current.cancel();
    setFailed(false);
    stopReplay();
  };
  return (
    <View style={styles.replay}>
      {status === "idle" && (
        <TextButton title={t("Replay", "重播")} name={t("Replay this answer", "重播回答")} onPress={speak} />
      )}
      {status === "loading" && (
        <TextButton
          title={t("Loading audio… · Stop", "加载中… · 停止")}
          name={t("Loading audio… · Stop. Loading answer audio, tap to stop", "加载中… · 停止。正在加载，点按停止")}
          onPress={stop}
        />
      )}
      {status === "playing" && (
        <TextButton title={t("Stop", "停止")} name={t("Stop this answer", "停止播放")} onPress={stop} />
      )}
      {failed && <FailureLine text={t("Could not replay this answer.", "暂时无法重播。")} />}
    </View>
  );
}

const styles = StyleSheet.create({ replay: { alignItems: "flex-start" } });
