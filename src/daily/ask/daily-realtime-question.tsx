/*
 * Shows a sheet in which a learner asks about an article by voice or by typing, and reads or
 * replays the answers. Both ways feed the same list of turns, but typed questions travel by a
 * request of their own, so the voice connection is held only while the sheet is visible and in
 * speaking mode. `typing` picks the mode, `status` follows the connection, and `canSend` combines
 * them into the one rule that the composer, the talk button and the suggestions obey. The draft
 * lives in a store outside the component, so a question that fails after the sheet has gone is not
 * lost.
 */
import { useEffect, useRef, useState } from "react";
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from "react-native";
import { stopReplay } from "../../audio/replay-store";
import { ChatBubble, ChatText } from "../../chat/chat-bubble";
import { Composer } from "../../chat/composer";
import { type Refusals, RefusedTurns, SpokenWords } from "../../chat/unsent-words";
import { useWrittenAnswers } from "../../chat/written-answers";
import { useStore } from "../../common/store";
import { isExplicitConversationStop } from "../../realtime/session/turns/stop-phrases";
import { useReadingRealtime } from "../../realtime/session/use-reading-realtime";
import type { VoiceTurn } from "../../realtime/session/voice-state";
import { aboveBar, column } from "../../ui/column";
import { showEnd, useEndInSight } from "../../ui/end-in-sight";
import { FailureLine } from "../../ui/failure-line";
import { useKeptFocus } from "../../ui/kept-focus";
import { LiveArea } from "../../ui/live-area";
import { Sheet } from "../../ui/sheet";
import { Spinner } from "../../ui/spinner";
import { TalkButton } from "../../ui/talk-button";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import type { DailyArticle } from "../article-records";
import { DailyAnswerReplay } from "./daily-answer-replay";
import { giveUpQuestion, questionDraft, takeBack, takeBackFromBefore } from "./question-draft";
import { SwipeBack } from "./swipe-back";

const longestQuestionSeconds = 85;

type DailyRealtimeQuestionProps = {
  interfaceLanguage?: InterfaceLanguage;
  visible: boolean;
  /**
   * The id selects the draft, the conversation and the leftover questions; the title is only
   * displayed.
   */
  article: Pick<DailyArticle, "id" | "title">;
  onClose: () => void;
};

/** Questions about an article, aloud or in writing. Each article needs a `key`; this stays mounted while hidden. */
export function DailyRealtimeQuestion(props: DailyRealtimeQuestionProps) {
  const { interfaceLanguage: language = "en", visible, article, onClose } = props;
  const voice = useReadingRealtime(article.id, longestQuestionSeconds);
  // The store is looked up once, on the first render. A changed `article.id` without a new `key`
  // would therefore go on writing into the previous article's draft.
  const [draft] = useState(() => questionDraft(article.id));
  const { text } = useStore(draft);
  // Words that wait in the draft open the sheet in typing mode, where they can be seen. Later
  // changes of the text do not switch the mode.
  const [typing, setTyping] = useState(text !== "");
  /** The answer to a typed question is on its way. It has a request of its own, apart from the voice connection. */
  const [answering, setAnswering] = useState(false);
  const page = useRef<ScrollViewInstance>(null);
  const end = useEndInSight(page);
  const { status, turns, error, preparing, pendingDailyInput, connect, disconnect } = voice;
  // Leftover questions are read asynchronously, after the first render has already chosen a mode,
  // so finding any switches to typing here.
  useEffect(() => {
    void takeBackFromBefore(article.id).then((found) => found && setTyping(true));
  }, [article.id]);
  // Opening the sheet or choosing "Speak" connects; hiding it, choosing "Type" or unmounting runs
  // the cleanup and disconnects. The mode switch needs no connection code of its own for this
  // reason.
  useEffect(() => {
    if (!visible || typing) return;
    void connect();
    return () => void disconnect();
  }, [visible, typing, connect, disconnect]);
  useEffect(() => {
    if (!visible || turns.length === 0) return;
    return showEnd(page);
  }, [visible, turns]);

  // Unfinished turns are left out, so an answer is not announced piece by piece while it streams
  // in.
  const complete = turns.filter(({ done }) => done);
  useWrittenAnswers({
    messages: complete.map(({ id, assistant }) => ({ id, role: "assistant", content: assistant })),
    heard: !typing || !visible,
  });

  // One set of handlers serves both the turns in the list and the refused turns below it, so
  // retrying and discarding work alike in both places.
  const refusals = {
    turns: voice.refusedTurns,
    language,
    onRetry: voice.saveAgain,
    onDiscard: voice.discardTurn,
  };
  // With the connection in one of these states, speaking mode offers to reconnect in place of the
  // talk button.
  const resting = status === "idle" || status === "error";
  // `status` knows nothing of a typed request, so `answering` has to be checked beside it. A voice
  // turn that is still being answered also holds back a typed question.
  const busyTyping = answering || ["thinking", "speaking", "connecting", "talking"].includes(status);
  const waitsForRetry = pendingDailyInput && error !== "";
  // Typing works without a voice connection: with status "idle" a typed question can be sent,
  // while speaking needs "ready". Input that is still pending blocks both, so that nothing
  // overtakes it.
  const canSend = !pendingDailyInput && (typing ? !busyTyping : status === "ready");
  // Disconnects here as well as in the effect's cleanup, because the cleanup depends on the parent
  // setting `visible` to false and is not registered in typing mode.
  const close = () => {
    stopReplay();
    voice.leaveConversation();
    void disconnect();
    onClose();
  };
  // Resolves to whether the question was answered. `send` needs that to put the words back;
  // suggestions ignore it, as they can be pressed again.
  const ask = async (words: string, inputType: "user_question" | "extension") => {
    setAnswering(true);
    const answered = await voice.sendTextOnly(words, inputType);
    setAnswering(false);
    return answered;
  };
  const write = (words: string) => draft.patch({ text: words });
  // The field is emptied before the request, so the learner can write the next question meanwhile.
  // `text` still holds the old words, being the value of this render. If the request fails they go
  // back in front of whatever has been written since: "A" failing behind "B" leaves "A", a line
  // break and "B". A phrase that asks to stop closes the sheet and is not sent.
  const send = async () => {
    write("");
    if (isExplicitConversationStop(text)) close();
    else if (!(await ask(text, "user_question"))) takeBack(draft, text);
  };
  // A suggestion goes over the voice connection only when that is in use and ready; in typing mode
  // it goes the way of a typed question.
  const suggest = (words: string) => {
    if (!typing && status === "ready") voice.sendText(words, "extension");
    else void ask(words, "extension");
  };
  // Input that is pending is sent again first; a plain connect is for when there is none.
  const reconnect = () => void (pendingDailyInput ? voice.retryDailyInput() : connect());
  // Sound and recording are ended before the mode changes, since the button that controls the
  // recording disappears with it.
  const switchMode = () => {
    stopReplay();
    voice.stopTalk(true);
    setTyping(!typing);
  };
  return (
    <Sheet
      fullScreen
      visible={visible}
      title="Ask AI"
      language={language}
      done="Close"
      closeLabel="Close Ask AI"
      tool={
        <TextButton
          title={typing ? "Speak" : "Type"}
          selected={typing}
          disabled={pendingDailyInput}
          onPress={switchMode}
        />
      }
      onClose={close}
    >
      <SwipeBack onBack={close}>
        <ScrollView
          {...end}
          ref={page}
          keyboardShouldPersistTaps="handled"
          style={aboveBar}
          contentContainerStyle={styles.page}
        >
          <Text style={typography.muted}>{article.title}</Text>
          {turns.length === 0 && (
            <Text style={typography.body}>
              {uiText(
                language,
                "Ask about a word, a sentence or an idea, for example “What is it about?” or “What does … mean?”",
                "可以问一个词、一句话或一个想法，比如 “What is it about?” 或 “What does … mean?”",
              )}
            </Text>
          )}
          {turns.map((turn) => (
            <Exchange key={turn.id} turn={turn} refusals={refusals} canSend={canSend} onSuggestion={suggest} />
          ))}
          <RefusedTurns shown={turns} {...refusals} />
          {(status === "connecting" || status === "thinking" || answering) && (
            <LiveArea style={styles.waiting}>
              <Spinner />
              <Text style={typography.muted}>{status === "connecting" ? "Connecting…" : "Thinking…"}</Text>
            </LiveArea>
          )}
          <FailureLine text={error} />
          {waitsForRetry && (
            <TextButton title="Retry sending saved input / 重试发送已录内容" onPress={() => voice.retryDailyInput()} />
          )}
          {voice.saving && error !== "" && (
            <TextButton title={uiText(language, "Retry saving", "重试保存")} onPress={() => voice.retrySaving()} />
          )}
          {!typing && resting && <TextButton title="Reconnect" onPress={reconnect} />}
        </ScrollView>
        <View style={styles.composer}>
          {typing ? (
            <Composer
              label="Your question"
              placeholder="Ask about a word, sentence, or idea"
              draft={text}
              onDraft={(words) => {
                // Emptying the field gives up the questions that came back unanswered. While an
                // answer is on its way it must not, because the field is then free for the next
                // question and clearing it says nothing about the one already sent.
                if (words === "" && !answering) giveUpQuestion(article.id);
                write(words);
              }}
              editable
              autoFocus
              action={{ title: "Send", name: "Send message", disabled: !canSend || text.trim() === "", onPress: send }}
            />
          ) : resting ? (
            <TextButton follows title="Reconnect voice" onPress={reconnect} />
          ) : (
            <TalkButton
              recording={status === "talking"}
              preparing={preparing}
              connecting={!canSend && status !== "talking"}
              follows={!waitsForRetry}
              onPressIn={voice.startTalk}
              onPressOut={voice.stopTalk}
            />
          )}
          <TextButton title="Back to reading" onPress={close} />
        </View>
      </SwipeBack>
    </Sheet>
  );
}

type ExchangeProps = {
  turn: VoiceTurn;
  refusals: Refusals;
  /**
   * The same rule as for the composer and the talk button, so a suggestion cannot be sent while
   * another question is under way.
   */
  canSend: boolean;
  onSuggestion: (words: string) => void;
};

/**
 * A spoken question may have no words yet, hence the placeholder. The answer's bubble appears with
 * its first text, but its replay button waits for `done`, or it would read out half an answer. The
 * prefix in the replay id keeps the turn apart from others in the shared playback state.
 * Suggestions are keyed by their words, which must therefore differ within a turn.
 */
function Exchange({ turn, refusals, canSend, onSuggestion }: ExchangeProps) {
  const { id, user, assistant, extensions, done } = turn;
  return (
    <>
      <SpokenWords turnId={id} words={user || "Voice question…"} refusals={refusals} />
      {assistant !== "" && (
        <ChatBubble of="coach">
          <ChatText>{assistant}</ChatText>
          {done && <DailyAnswerReplay id={`reading-${id}`} text={assistant} interfaceLanguage={refusals.language} />}
        </ChatBubble>
      )}
      {extensions.length > 0 && (
        <View style={styles.chips}>
          {extensions.map((words) => (
            <Suggestion key={words} words={words} disabled={!canSend} onPress={() => onSuggestion(words)} />
          ))}
        </View>
      )}
    </>
  );
}

/**
 * Being disabled outranks being pressed in the opacity. The focus hook is told of the disabled
 * state too, as a chip is disabled while its own question is being answered.
 */
function Suggestion({ words, disabled, onPress }: { words: string; disabled: boolean; onPress: () => void }) {
  return (
    <Pressable
      ref={useKeptFocus(disabled)}
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, { opacity: disabled ? 0.5 : pressed ? 0.75 : 1 }]}
    >
      <Text style={typography.small}>{words}</Text>
    </Pressable>
  );
}

/**
 * The chip's radius is half its least height, 22 of 44, which gives a chip of one line fully round
 * ends. `flexGrow` lets a short conversation still fill the page.
 */
const styles = StyleSheet.create({
  page: { ...column, flexGrow: 1, gap: 12, padding: mobileUi.pagePadding },
  waiting: { flexDirection: "row", alignItems: "center", gap: 10 },
  composer: { ...column, gap: 4, paddingHorizontal: mobileUi.pagePadding, paddingTop: 8 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  chip: {
    minHeight: 44,
    justifyContent: "center",
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 22,
    backgroundColor: colors.tint,
  },
});
