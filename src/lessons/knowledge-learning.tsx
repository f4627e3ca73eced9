/*
 * Draws a learner's lessons from a KnowledgeFlow: the flow holds the state, the components read
 * its view, and presses go back as calls on the flow. The view decides what is drawn, in this
 * order: a card for a lesson still awaited, a small collapsed card, or a scrolling page with the
 * open course or the catalogue. Inside a chat message the flow comes from the conversation's
 * OpenLessons when there is one, so it outlives the component; elsewhere the component makes its
 * own.
 */
import { type ReactNode, use, useEffect, useRef, useState } from "react";
import { type HostInstance, ScrollView, type ScrollViewInstance, StyleSheet, View } from "react-native";
import { ReadFrom } from "../chat/list/read-from";
import { useStore } from "../common/store";
import { FirstMoment } from "../platform/first-moment";
import { onceLetGo } from "../platform/held-press";
import { Button } from "../ui/button";
import { column } from "../ui/column";
import { FailureLine } from "../ui/failure-line";
import { LiveArea } from "../ui/live-area";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { CoursePlayer } from "./course-player";
import { KnowledgeFlow, type KnowledgeView } from "./knowledge-flow";
import { LessonCatalogue } from "./lesson-catalogue";
import type { KnowledgeCourse } from "./lesson-records";
import { lessonStyles } from "./lesson-styles";
import { LessonsOfChat, OpenLessons } from "./open-lessons";

type KnowledgeLearningProps = {
  interfaceLanguage?: InterfaceLanguage;
  /** Shown inside a chat message. */
  embedded?: boolean;
  /** Opens this lesson at once. */
  lessonId?: string;
};

/** Short lessons on language points: the catalogue, and the lesson that is open in it. */
export function KnowledgeLearning({ interfaceLanguage = "en", embedded = false, lessonId }: KnowledgeLearningProps) {
  const chat = use(LessonsOfChat);
  // The initializer runs once for a mounted component, so a later change of embedded, chat or
  // lessonId doesn't swap the flow. Embedded without a conversation around it, a fresh OpenLessons
  // is made and its flow isn't shared. Embedded without a lessonId, the flow starts closed and the
  // collapsed card is drawn first.
  const [flow] = useState(() =>
    embedded ? (chat ?? new OpenLessons()).flowOf(lessonId) : new KnowledgeFlow({ open: true, awaited: lessonId }),
  );
  const view = useStore(flow.view);
  // With a lessonId the flow is asked for that lesson at mount and whenever the id changes.
  // Without one, the catalogue is loaded here only if the flow is already open, so a collapsed
  // card requests nothing. The open flag is read from the store, not from the rendered view, so
  // that opening or hiding doesn't run this effect again.
  useEffect(() => {
    if (lessonId !== undefined) flow.openLesson(lessonId);
    else if (flow.view.get().open) flow.load();
  }, [flow, lessonId]);
  // Tested before view.open, because a flow that is made for a lesson is open from the start: the
  // other order would draw the page while the lesson is still awaited.
  if (view.awaited !== undefined) {
    const retry = uiText(interfaceLanguage, "Retry", "重试");
    return <AwaitedLesson view={view} retry={retry} onRetry={() => flow.retryAwaited()} />;
  }
  const { opened } = view;
  // A collapsed flow may still hold a course. The card then shows its title and offers to open it
  // again.
  if (!view.open) return <CollapsedLessons course={opened?.course} onOpen={() => flow.openView()} />;
  // The place is "undefined undefined" in the catalogue, "lesson-1 false" in an open lesson and
  // "lesson-1 true" once that is completed, so each of these steps counts as another place. The
  // player is keyed by the course's id, so that another course doesn't inherit its local state.
  return (
    <Page
      embedded={embedded}
      place={`${opened?.course.id} ${opened?.course.completed}`}
      news={view.starting || view.message !== undefined}
    >
      <View style={styles.top}>
        <Text style={[typography.eyebrow, styles.heading]}>LANGUAGE POINTS · LEARN IT, USE IT</Text>
        {embedded && <Button quiet compact title="Hide" onPress={() => flow.hide()} />}
      </View>
      {opened ? (
        <CoursePlayer
          {...opened}
          key={opened.course.id}
          onBack={() => flow.leaveCourse()}
          onDone={(assessment) => flow.finishCourse(assessment)}
        />
      ) : (
        <LessonCatalogue flow={flow} view={view} />
      )}
      <LiveArea>
        {view.starting && (
          <View style={[lessonStyles.card, styles.starting]}>
            <Spinner />
            <Text style={typography.small}>Preparing your lesson…</Text>
          </View>
        )}
      </LiveArea>
      {view.message && (
        <View style={lessonStyles.stack}>
          <FailureLine text={view.message} />
          <Button quiet title="Refresh" onPress={() => flow.load()} />
        </View>
      )}
    </Page>
  );
}

type PageProps = {
  embedded: boolean;
  /** Another place is read from its top. */
  place: string;
  /** Something at the end is meant to be seen, however long the page is. */
  news: boolean;
  children: ReactNode;
};

/**
 * Scrolls in two cases: to the end when news appears, to the top when the place changes. Neither
 * effect depends on the children, so redrawing them, as while an answer is typed, doesn't move the
 * page.
 */
function Page({ embedded, place, news, children }: PageProps) {
  const page = useRef<ScrollViewInstance>(null);
  // Starts as the current place, so the first run of the effect below finds no change and leaves
  // the chat where it is.
  const placeBefore = useRef(place);
  const readFrom = use(ReadFrom);
  useEffect(() => {
    // Runs when the flag changes, not the content behind it: if a spinner gives way to a message
    // in one update, news stays true and the page isn't scrolled again.
    if (news) onceLetGo(page.current, (shown) => shown.scrollToEnd());
  }, [news]);
  useEffect(() => {
    page.current?.scrollTo({ y: 0, animated: false });
    // A message that is only drawn again, since the chat was scrolled to it, moves nothing.
    if (page.current && place !== placeBefore.current) readFrom?.(page.current);
    // Must follow the comparison above; set any earlier, a new place would look like the old one
    // and the chat wouldn't be moved.
    placeBefore.current = place;
  }, [place, readFrom]);
  return (
    <ScrollView
      ref={page}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={embedded ? styles.embedded : styles.page}
      contentContainerStyle={styles.content}
    >
      {children}
    </ScrollView>
  );
}

type AwaitedLessonProps = { view: KnowledgeView; retry: string; onRetry: () => void };

/**
 * Before the flow has begun, with neither starting nor a message, the heading is drawn already, so
 * the card isn't empty. After a failure only the message and the retry button remain; with both
 * set, all of it is drawn.
 */
function AwaitedLesson({ view: { starting, message }, retry, onRetry }: AwaitedLessonProps) {
  return (
    <View style={lessonStyles.card}>
      {(starting || !message) && (
        <Text aria-live="polite" style={typography.heading}>
          Preparing this short lesson…
        </Text>
      )}
      {starting && <Spinner style={styles.spinner} />}
      {message && (
        <>
          <FailureLine text={message} />
          <Button quiet compact title={retry} onPress={onRetry} />
        </>
      )}
    </View>
  );
}

type CollapsedLessonsProps = { course: KnowledgeCourse | undefined; onOpen: () => void };

function CollapsedLessons({ course, onOpen }: CollapsedLessonsProps) {
  const title = useRef<HostInstance>(null);
  const readFrom = use(ReadFrom);
  // The chat is moved first, while the title is still mounted: opening replaces this card with the
  // page, and the ref would then be empty.
  const open = () => {
    if (title.current) readFrom?.(title.current);
    onOpen();
  };
  return (
    <FirstMoment style={lessonStyles.card}>
      <Text ref={title} style={typography.heading}>
        Language points · 5-minute lessons
      </Text>
      <Text style={typography.muted}>
        {course?.node.title ?? "What you learn and your progress are saved to your account."}
      </Text>
      <Button title={course ? "Open lesson" : "Browse language points →"} onPress={open} />
    </FirstMoment>
  );
}

/**
 * An embedded page is as tall as its content up to 540, then scrolls within itself; flexGrow 0
 * undoes the ScrollView's own wish to fill its parent.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.canvas },
  embedded: {
    flexGrow: 0,
    maxHeight: 540,
    borderRadius: mobileUi.cardRadius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.canvas,
  },
  content: { ...column, padding: mobileUi.pagePadding, gap: mobileUi.sectionGap },
  top: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: 12 },
  heading: { flex: 1 },
  starting: { flexDirection: "row", alignItems: "center" },
  spinner: { alignSelf: "flex-start" },
});
