/*
 * Shows one running practice: the coach's prompt, the learner's last answer, the ways onward and
 * the field to type in. The engine's session store drives what is drawn, and the question, the
 * answer and the hidden state are worked out from its messages at each render. Answers go into the
 * session through `send`, while `replay` plays a message again and keeps its own failure. Opening
 * the screen starts following the engine, and leaving it stops the session and closes the engine.
 */
import { type ReactNode, useEffect, useRef, useState } from "react";
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from "react-native";
import { replayMessage } from "../audio/message-replay";
import { replayState, stopReplay } from "../audio/replay-store";
import { usePlayback } from "../audio/use-playback";
import type { ChatMessage } from "../chat/chat-message";
import { Composer } from "../chat/composer";
import { TaskPanel } from "../chat/task-panel";
import { failureText } from "../common/failure-text";
import { useStore } from "../common/store";
import { useBackButton } from "../platform/back-button";
import { TextVoice } from "../text-voice/text-voice";
import { Button } from "../ui/button";
import { aboveBar, column } from "../ui/column";
import { showEnd, useEndInSight } from "../ui/end-in-sight";
import { FailureLine } from "../ui/failure-line";
import { LiveArea } from "../ui/live-area";
import { PictureCard } from "../ui/pictures/picture-card";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { cardSurface, colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { latestPrompt, practiceQuestion } from "./practice-question";

/**
 * The runner reads `id` and `title`; `detail` is for the list in which the practice is chosen.
 */
export type PracticeOption = {
  /** The backend's name for a kind of practice and for one of that kind, such as "dictation:random". */
  id: string;
  /**
   * Stands in the header until the session's task brings a title of its own.
   */
  title: string;
  detail: string;
};

/**
 * The email and the practice id are read once, when the runner mounts. Another practice needs a
 * new mount, not just new props.
 */
type PracticeRunnerProps = { email: string; choice: PracticeOption; onBack: () => void };

/** Runs one practice for as long as it shows. */
export function PracticeRunner({ email, choice, onBack }: PracticeRunnerProps) {
  // The initializer runs only at mount, so renders share one engine and with it one session.
  const [engine] = useState(() => new TextVoice({ accountId: email, practice: choice.id }));
  const session = useStore(engine.session);
  // The draft lives here rather than in the composer because sending and asking for something else
  // both clear it.
  const [answer, setAnswer] = useState("");
  // Keeps the message along with the error, so that Retry plays the same one again. A session
  // error takes its place on the page while there is one.
  const [unplayed, setUnplayed] = useState<{ message: ChatMessage; error: string }>();
  // Closing in the cleanup covers unmounts that don't go through `leave`.
  useEffect(() => {
    engine.follow({ active: true, textOnly: false });
    return () => engine.close();
  }, [engine]);
  // The session is stopped while the runner is still mounted, since `onBack` may take it off the
  // page.
  const leave = () => {
    session.stop();
    onBack();
  };
  // The back button takes the same way out as the header's button, so the session is stopped in
  // both cases.
  useBackButton(() => {
    leave();
    return true;
  });

  // The session's own picture goes first; the task's is used only when that one is undefined.
  const { messages, status, task, sessionId, picture = task?.picture } = session;
  const prompt = latestPrompt(messages);
  // Both functions return objects out of `messages`, so `prompt === target` compares identities.
  // After a question and an answer the prompt is still the target, and the sentence stays hidden.
  // Once the coach comments, the prompt is the comment and both texts may be read.
  const { target, user, answering } = practiceQuestion(messages);
  // While busy, a spinner stands in for the answer and the prompt, and nothing can be sent.
  const busy = status === "connecting" || status === "thinking";
  const finished = session.reviewRequested > 0;
  // Without a prompt there is nothing to answer yet. A message waiting for its retry also blocks
  // new ones until it is sent or discarded.
  const canAnswer = prompt !== undefined && !busy && !finished && !session.waitingForRetry;
  // The learner hears the sentence, and can't read it before the coach has commented on what they wrote.
  const hidden = target !== undefined && !finished && (!answering || prompt === target);

  // The draft is cleared only when the session reports success, so a text that didn't go through
  // stays in the field. "Next question" comes this way too and clears any draft.
  const send = async (text: string) => {
    if (await session.sendMaterial(text)) setAnswer("");
  };
  const replay = async (message: ChatMessage) => {
    // A second press on the message already in the replay store stops it. The button's title
    // changes with the playback, but its handler is always this one.
    if (replayState().id === message.id) return stopReplay();
    // The session's reply is interrupted first, so that it doesn't sound together with the replay.
    session.interruptReply();
    setUnplayed(undefined);
    // The session id travels with a copy of the message; the one in the store stays as it is. A
    // failure ends in `unplayed` instead of an unhandled rejection.
    await replayMessage({ ...message, speechSessionId: sessionId }).catch((failure) =>
      setUnplayed({ message, error: failureText(failure, "Can't play right now. Please try again.") }),
    );
  };
  // Retry depends on how far the session got: with a session id it repeats the save, without one
  // it starts the session. The composer goes away once the practice is finished, but the last
  // prompt can still be heard.
  return (
    <>
      <View style={styles.header}>
        <TextButton title="‹ All practice" onPress={leave} />
        <Text style={styles.badge}>{task?.title ?? choice.title}</Text>
      </View>
      <FollowedScroll moves={`${prompt?.id} ${busy}`}>
        {task?.referenceText && (
          <View style={styles.box}>
            <Text style={typography.heading}>{task.title}</Text>
            <Text style={typography.body}>{task.referenceText}</Text>
          </View>
        )}
        {picture && <PictureCard picture={picture} />}
        {task?.kind === "roleplay" && <TaskPanel expanded task={task} />}
        {busy ? (
          <View style={styles.busy}>
            <Spinner />
            <Text aria-live="polite" style={typography.muted}>
              {prompt ? "Checking your answer…" : "Preparing practice…"}
            </Text>
          </View>
        ) : (
          <>
            {user && (
              <View style={[styles.box, styles.answer]}>
                <Text style={typography.muted}>Your answer</Text>
                <Text style={typography.body}>{user.content}</Text>
              </View>
            )}
            {prompt && (
              <LiveArea style={styles.box}>
                <Text style={typography.body}>
                  {hidden ? "Listen to the sentence and type what you hear below." : prompt.content}
                </Text>
                <ReplayButton message={prompt} onPress={replay} />
                {finished && (
                  <Text style={typography.muted}>This practice is finished. Go back to choose another one.</Text>
                )}
              </LiveArea>
            )}
          </>
        )}
        {session.error ? (
          <Failure
            text={session.error}
            onRetry={sessionId ? session.retrySave : () => session.start()}
            // Before the first question, there would be nothing left to go on with.
            onDiscard={prompt && session.mayDiscard ? session.discardUnsaved : undefined}
          />
        ) : (
          unplayed && <Failure text={unplayed.error} onRetry={() => replay(unplayed.message)} />
        )}
        <View style={styles.onwards}>
          {answering && target && (busy || !hidden) && (
            <TextButton title="▷ Replay the question" onPress={() => replay(target)} />
          )}
          {canAnswer && (
            <TextButton
              title="Something else ↻"
              onPress={() => {
                // A draft or a failed replay belongs to the sentence being left, so both go before
                // another is asked for.
                setAnswer("");
                setUnplayed(undefined);
                void session.requestPractice(choice.id);
              }}
            />
          )}
        </View>
        {canAnswer && answering && <Button title="Next question →" onPress={() => send("Next question")} />}
      </FollowedScroll>
      {!finished && (
        <View style={styles.bar}>
          <Composer
            label="Your answer"
            placeholder="Type the sentence you heard"
            draft={answer}
            onDraft={setAnswer}
            editable={canAnswer}
            autoCorrect={false}
            action={{
              title: "Submit",
              name: "Submit",
              disabled: !canAnswer || answer.trim() === "",
              // Surrounding spaces are cut off here, and a draft of spaces alone keeps the button
              // disabled.
              onPress: () => send(answer.trim()),
            }}
          />
        </View>
      )}
    </>
  );
}

type ReplayButtonProps = { message: ChatMessage; onPress: (message: ChatMessage) => void };

/**
 * The keys are the playback states that `usePlayback` returns, so a new state needs a title here.
 */
const replayTitles = { idle: "▷ Listen again", playing: "■ Stop", loading: "Cancel" };

/**
 * Playback is looked up by message id, so playing the question again doesn't turn the button of
 * the comment into "Stop".
 */
function ReplayButton({ message, onPress }: ReplayButtonProps) {
  const playback = usePlayback(message.id);
  return <TextButton title={replayTitles[playback]} onPress={() => onPress(message)} style={styles.replay} />;
}

type FailureProps = { text: string; onRetry: () => void; onDiscard?: () => void };

/**
 * Without `onDiscard` there is no Discard button, as for a replay that failed, where nothing is
 * pending.
 */
function Failure({ text, onRetry, onDiscard }: FailureProps) {
  return (
    <View style={styles.failure}>
      <FailureLine text={text} />
      <View style={styles.onwards}>
        {onDiscard && <TextButton title="Discard" name="Discard pending message" onPress={onDiscard} />}
        <Button compact quiet title="Retry" onPress={onRetry} />
      </View>
    </View>
  );
}

type FollowedScrollProps = {
  /** The page scrolls to its end whenever this changes. */
  moves: string;
  children: ReactNode;
};

/**
 * `moves` is a string made of the prompt's id and the busy flag, such as "m1 false". It changes
 * when an answer goes off, when the work ends and when a new prompt comes, and each change scrolls
 * to the end. Typing leaves it as it was, so the page stays put.
 */
function FollowedScroll({ moves, children }: FollowedScrollProps) {
  const scroll = useRef<ScrollViewInstance>(null);
  // The hook's props and the ref must go on the same ScrollView, as both concern its end.
  const end = useEndInSight(scroll);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves whenever `moves` changes.
  useEffect(() => showEnd(scroll), [moves]);
  return (
    <ScrollView
      {...end}
      ref={scroll}
      keyboardShouldPersistTaps="handled"
      style={aboveBar}
      contentContainerStyle={styles.page}
    >
      {children}
    </ScrollView>
  );
}

/**
 * `column` is spread first where it is used, so the values after it win over its own.
 */
const styles = StyleSheet.create({
  header: {
    ...column,
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    paddingTop: 8,
    paddingHorizontal: mobileUi.pagePadding,
  },
  badge: {
    overflow: "hidden",
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: mobileUi.pillRadius,
    backgroundColor: colors.surface,
    color: colors.muted,
    fontSize: 14,
    lineHeight: 20,
  },
  page: { ...column, gap: 14, padding: mobileUi.pagePadding },
  box: {
    gap: 6,
    ...cardSurface,
  },
  answer: { backgroundColor: colors.userBubble },
  busy: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 60 },
  replay: { alignSelf: "flex-start" },
  failure: { gap: 8 },
  onwards: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 16 },
  bar: { ...column, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 12 },
});
