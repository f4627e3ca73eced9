/*
 * Draws the listening activity, for stored news or spoken sentences, and wires up what it needs.
 * openListening joins the visit, the client, the news player and the sentence voice; the component
 * renders the state that the client publishes through the visit. The kind decides which of the two
 * makes the sound, while silence() and pause() act on both. An answer pauses the sound before it
 * goes to the client, and missedAnswer turns the change of snapshot into the message shown.
 */
import { useEffect, useState } from "react";
import { firstTap } from "../common/first-tap";
import { useStore } from "../common/store";
import { Button } from "../ui/button";
import { Text } from "../ui/text";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { ActivityPage } from "./activity-page";
import { type ActivityProps, ActivityVisit } from "./activity-visit";
import { type ListeningKind, StandardListeningClient, type StandardListeningSnapshot } from "./listening-client";
import { type AfterMistake, Missed, missedAnswer } from "./missed-answer";
import { NewsPlayer, NOT_PLAYED } from "./news-player";
import { PromptSpeech } from "./prompt-speech";

type ListeningProps = ActivityProps & { kind: ListeningKind; interfaceLanguage?: InterfaceLanguage };

/** The flow of the activity, apart from drawing it. */
function openListening(props: ListeningProps) {
  const { kind } = props;
  const visit = new ActivityVisit<StandardListeningSnapshot>(props);
  // A snapshot's account must equal this string exactly, so " Ab1 " is compared as "ab1".
  const account = (visit.account ?? "").trim().toLowerCase();
  const speech = new PromptSpeech("listening", visit.current, NOT_PLAYED);
  // The news player needs the client, the client needs the ports, and the ports need this
  // function. It therefore refers to `news` before that exists, and mustn't be called until
  // openListening has built it.
  const silence = () => {
    speech.silence();
    news.silence();
  };
  const ports = visit.ports("chat2/activity-listening", silence);
  const client = new StandardListeningClient({ ...ports, kind, account });
  const news = new NewsPlayer(client, visit.current);
  // For sentences the second step sends nothing, as there is no play session to report on.
  const pause = async () => {
    speech.silence();
    await news.pause();
  };
  /** While a request is unconfirmed, the buttons are off, and the learner couldn't stop the sound. */
  const hush = () => {
    const { error, snapshot } = client.state;
    if (error || snapshot?.status === "retry_available") silence();
  };
  return {
    visit,
    client,
    news,
    speech,
    silence,
    pause,
    // News goes through the player with its saved position; a sentence is spoken from its text,
    // from the beginning each time.
    async play() {
      const { snapshot } = client;
      if (kind === "news") return news.play();
      speech.silence();
      const { itemId = "", audioText } = snapshot?.prompt ?? {};
      if (audioText) await speech.speak(snapshot?.roundId ?? "", { itemId, audioText });
    },
    async answer(choiceId: string) {
      // For news this reports the last position before the answer goes out. If that report is left
      // unconfirmed, a retry is pending and the answer isn't sent; the learner has to settle the
      // retry and choose again.
      await pause();
      if (!client.state.retry) await client.send("answer", { choiceId });
    },
    enter() {
      // Entering happens while this list is built. The leaving steps run in the same order, so the
      // visit is closed before the news player falls silent, and unmounting sends no last
      // "play_pause".
      const leave = [visit.enter(client), news.enter(), visit.state.subscribe(hush)];
      return () => {
        for (const step of leave) step();
      };
    },
  };
}

/** News or sentences to hear, with questions. Each visit of a card needs a `key` of its own. */
export function StandardListeningActivity(props: ListeningProps) {
  const { kind, interfaceLanguage: language = "en" } = props;
  // Built once, from the first props. A later render with other props keeps the old visit, hence
  // the need for a new `key`.
  const [activity] = useState(() => openListening(props));
  const { visit, client, news, speech, silence } = activity;
  const state = useStore(visit.state);
  const { playing, error } = useStore(kind === "news" ? news.state : speech.state);
  const [missed, setMissed] = useState<AfterMistake>();
  useEffect(() => activity.enter(), [activity]);
  const { snapshot, busy, retry } = state;
  // For news the page shows the credited share rounded down: 59900 of 60000 ms reads 99%, and 100%
  // appears only when the whole length is credited.
  const { playback, prompt } = snapshot ?? {};
  const disabled = busy || retry !== undefined;
  // “Play” can be pressed while a sentence plays: who has missed its beginning hears it again at once.
  const playsOn = kind === "news" && playing;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // Compares the snapshots before and after the step. Retrying and checking go through it as well,
  // because either may reveal the fate of an earlier answer. A step without a mistake clears the
  // previous message.
  const judged = async (step: () => Promise<void>) => setMissed(await missedAnswer(client, step));
  const leave = () => {
    silence();
    void client.returnToParent();
  };
  return (
    <ActivityPage
      title={kind === "news" ? t("News listening", "新闻听力") : t("Sentence listening", "句子听答")}
      note={
        kind === "news"
          ? t("Listen through, then choose what you heard.", "先听完录音，再选出你听到的内容。")
          : t("AI-generated voice, not a human recording.", "AI合成音，非真人录音。")
      }
      language={language}
      signedIn={visit.account !== undefined}
      state={state}
      errors={[error]}
      inDoubt={error !== ""}
      onCheck={() => {
        silence();
        void judged(client.checkSavedProgress);
      }}
      onRetry={() => judged(client.retry)}
      onLeave={leave}
      underWay={snapshot !== undefined}
      held={retry === "return"}
      retryTitle={retry === "return" ? t("Retry returning", "重试返回") : t("Retry same request", "重试同一请求")}
    >
      {snapshot ? (
        <Text aria-live="polite" style={typography.muted}>
          {[
            `${snapshot.index}/${snapshot.total}`,
            playback &&
              `${t("Saved progress", "已保存进度")} ${Math.floor((playback.creditedMs / playback.durationMs) * 100)}%`,
          ]
            .filter(Boolean)
            .join(" · ")}
        </Text>
      ) : (
        <Button title={t("Start group", "开始本组")} disabled={disabled} onPress={() => client.send("start")} />
      )}
      {snapshot?.status === "active" && prompt && (
        <>
          <Button
            title={playsOn ? t("Playing…", "正在播放…") : t("Play / resume", "播放／继续")}
            disabled={disabled || playsOn}
            onPress={activity.play}
          />
          <Button quiet title={t("Pause", "暂停")} disabled={disabled || !playing} onPress={activity.pause} />
          <Missed missed={missed} language={language} />
          <Text style={typography.heading}>{prompt.question}</Text>
          {prompt.options.map(({ id, text }) => (
            <Button
              key={id}
              quiet
              title={text}
              disabled={disabled || (kind === "news" && snapshot.answered)}
              onPress={() => firstTap(() => judged(() => activity.answer(id)))}
            />
          ))}
        </>
      )}
    </ActivityPage>
  );
}
