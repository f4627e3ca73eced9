/*
 * Draws a lesson from two sources: the course holds the content and whether it is completed, the
 * flow holds the answers, the step and the saving state. An open lesson shows the introduction at
 * step 0 and an exercise at later steps; a completed one shows the feedback whatever the step.
 * Typing and moving go through the flow, whose store redraws the player. When the last save
 * succeeds, onDone hands the assessment to the owner, who must pass back a completed course for
 * the feedback to appear.
 */
import { useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { useStore } from "../common/store";
import { FirstMoment } from "../platform/first-moment";
import { Button } from "../ui/button";
import { FailureLine } from "../ui/failure-line";
import { FullField } from "../ui/full-field";
import { Heading } from "../ui/heading";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type CourseFlow, type CourseState, mayContinue } from "./course-flow";
import { EXERCISES, type KnowledgeAssessment, type KnowledgeCourse } from "./lesson-records";
import { lessonStyles } from "./lesson-styles";

/**
 * The input's limit and the notice below it share this number, so they can't disagree on when the
 * field is full.
 */
const longestAnswer = 3000;

type CoursePlayerProps = {
  course: KnowledgeCourse;
  flow: CourseFlow;
  onBack: () => void;
  onDone: (assessment: KnowledgeAssessment) => void;
};

/** Runs one lesson: the idea, a guided exercise, four on the learner's own, then the feedback. */
export function CoursePlayer({ course, flow, onBack, onDone }: CoursePlayerProps) {
  // Subscribes to the flow, which lives outside this component, so unmounting the player doesn't
  // discard the answers.
  const state = useStore(flow.state);
  const { node, completed } = course;
  return (
    <FirstMoment of={state.step} style={lessonStyles.stack}>
      <Button
        quiet
        compact
        title="← Language points"
        disabled={state.saving}
        onPress={() => (completed ? onBack() : flow.leave({ onBack }))}
      />
      <View style={styles.head}>
        <Heading style={typography.title}>{node.title}</Heading>
        <Text style={typography.muted}>
          {`${node.level} · about ${node.estimatedMinutes} min · each answer is saved, continue any time`}
        </Text>
      </View>
      {completed ? (
        <Feedback course={course} answers={state.answers} onBack={onBack} />
      ) : state.step === 0 ? (
        <Introduction course={course} onBegin={() => flow.begin()} />
      ) : (
        <Exercise course={course} flow={flow} state={state} onDone={onDone} />
      )}
      <FailureLine text={state.message} />
    </FirstMoment>
  );
}

/**
 * The hint's visibility is local: going on to the exercises and back again mounts this anew, with
 * the hint hidden.
 */
function Introduction({ course: { lesson }, onBegin }: { course: KnowledgeCourse; onBegin: () => void }) {
  const [hintShown, setHintShown] = useState(false);
  const { prompt, hint, sampleAnswer } = lesson.guidedPractice;
  return (
    <>
      <View style={lessonStyles.highlight}>
        <Text style={typography.heading}>First, the idea</Text>
        <Text style={typography.body}>{lesson.explanation}</Text>
        {lesson.examples.map((example, index) => (
          <Text key={index} style={[typography.body, styles.example]}>
            {example}
          </Text>
        ))}
      </View>
      <View style={lessonStyles.card}>
        <Text style={typography.heading}>Try it together</Text>
        <Text style={typography.body}>{prompt}</Text>
        <Button
          quiet
          compact
          title={hintShown ? "Hide hint" : "Show hint and example"}
          onPress={() => setHintShown(!hintShown)}
        />
        {hintShown && (
          <>
            <Text style={typography.muted}>{hint}</Text>
            <Text style={typography.body}>{sampleAnswer}</Text>
          </>
        )}
      </View>
      <Button title="Practice on your own · 4 questions →" onPress={onBegin} />
    </>
  );
}

/**
 * Without onBack, because the Back button in an exercise only moves one step within the flow.
 */
type ExerciseProps = Omit<CoursePlayerProps, "onBack"> & { state: CourseState };

/**
 * Steps count from 1 and the lists from 0, so step 2 shows prompt 1 and answer 1 of the arrays.
 * The key on the input gives each exercise a field of its own. The field is locked while saving,
 * so the text on screen stays the text that was sent. Back from step 1 leads to the introduction,
 * and it doesn't save.
 */
function Exercise({ course: { lesson }, flow, state, onDone }: ExerciseProps) {
  const { answers, step, saving } = state;
  const last = step === EXERCISES;
  // Only the title differs here: both cases call flow.continue, which decides by the step whether
  // to go on or to ask for the assessment.
  const forward = last ? "Finish and see feedback" : "Save, next →";
  return (
    <>
      <View style={lessonStyles.card}>
        <Text style={typography.eyebrow}>{`On your own ${step} / ${EXERCISES}`}</Text>
        <Text style={typography.heading}>{lesson.independentPractice[step - 1]?.prompt}</Text>
        <TextInput
          key={step}
          aria-label={`Answer for exercise ${step}`}
          placeholder="Write your answer in English…"
          placeholderTextColor={colors.placeholder}
          value={answers[step - 1]}
          onChangeText={(answer) => flow.write(answer)}
          multiline
          autoCorrect={false}
          maxLength={longestAnswer}
          editable={!saving}
          textAlignVertical="top"
          style={[typography.body, styles.answer]}
        />
        <FullField text={answers[step - 1] ?? ""} maxLength={longestAnswer} />
      </View>
      {last && <Text style={typography.muted}>{`One last thought: ${lesson.quickCheck}`}</Text>}
      <View style={styles.steps}>
        <Button quiet title="Back" disabled={saving} onPress={() => flow.back()} />
        <View style={styles.forward}>
          <Button
            title={saving ? "Saving…" : forward}
            disabled={!mayContinue(state)}
            onPress={() => flow.continue({ onDone })}
          />
        </View>
      </View>
    </>
  );
}

type FeedbackProps = Pick<CoursePlayerProps, "course" | "onBack"> & { answers: readonly string[] };

/**
 * Prompts, assessments and answers are matched by position, so the three lists must keep the same
 * order. The answers come from the flow's state and not from the course, which may still hold
 * those from when it was opened.
 */
function Feedback({ course: { lesson, assessment }, answers, onBack }: FeedbackProps) {
  // Without an assessment the count is 0. With results true, false, true, true it is 3, shown as 3
  // / 4.
  const wellDone = assessment?.answers.filter(({ correct }) => correct).length ?? 0;
  return (
    <>
      <Text aria-live="polite" style={[typography.heading, styles.summary]}>
        {`Lesson complete · ${wellDone} / ${EXERCISES} exercises done well`}
      </Text>
      {lesson.independentPractice.map(({ prompt }, index) => {
        // A missing entry is drawn like a wrong one, "Worth another try", but without correction
        // and explanation.
        const feedback = assessment?.answers[index];
        return (
          <View key={index} style={lessonStyles.card}>
            <Text style={[typography.eyebrow, !feedback?.correct && styles.another]}>
              {`Exercise ${index + 1} · ${feedback?.correct ? "Well done" : "Worth another try"}`}
            </Text>
            <Text style={typography.heading}>{prompt}</Text>
            <Text style={typography.muted}>{`Your answer: ${answers[index]}`}</Text>
            {feedback && (
              <>
                <Text style={typography.body}>{feedback.corrected}</Text>
                <Text style={typography.muted}>{feedback.explanation}</Text>
              </>
            )}
          </View>
        );
      })}
      <Button title="Choose the next lesson →" onPress={onBack} />
    </>
  );
}

/**
 * The forward wrapper takes all the width that Back leaves, whatever its button's title.
 */
const styles = StyleSheet.create({
  head: { gap: 4 },
  example: { paddingLeft: 12, borderLeftWidth: 2, borderLeftColor: colors.accent },
  answer: {
    minHeight: 112,
    padding: 12,
    color: colors.ink,
    borderRadius: mobileUi.controlRadius / 2 + 4,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.canvas,
  },
  steps: { flexDirection: "row", gap: 8 },
  forward: { flex: 1 },
  summary: { color: colors.accent },
  another: { color: colors.warning },
});
