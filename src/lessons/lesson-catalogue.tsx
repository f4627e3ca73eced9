/*
 * Draws the list of language points with its filters, or the learner's own lessons, from the view
 * of a KnowledgeFlow. Nothing is kept here: search, level, type and the choice between the two
 * lists live in the flow, and each press or typed letter goes back to it as a call. The catalogue
 * may not have arrived yet, so the parts that need it are left out until it has. While a lesson is
 * starting, all that could start another is disabled.
 */
import { Pressable, StyleSheet, TextInput, View } from "react-native";
import { FirstMoment } from "../platform/first-moment";
import { Button } from "../ui/button";
import { Choices } from "../ui/choices";
import { Heading } from "../ui/heading";
import { EmptyPage } from "../ui/page-state";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import {
  type CatalogueFilter,
  lessonLevels,
  listedNodes,
  type NodeProgress,
  nodeProgress,
  progressSummary,
  types,
} from "./catalogue-filter";
import type { KnowledgeFlow, KnowledgeView } from "./knowledge-flow";
import type { KnowledgeLessonSummary, KnowledgeNode, KnowledgeState } from "./lesson-records";
import { lessonStyles } from "./lesson-styles";

/** Every language point with its filters, and the learner's own lessons. */
export function LessonCatalogue({ flow, view }: { flow: KnowledgeFlow; view: KnowledgeView }) {
  const { catalogue, ownLessons, starting, message } = view;
  // Three lessons give "My lessons · 3", none give "My lessons · 0", and before the catalogue has
  // come there is no number, so that unknown isn't shown as zero.
  const count = catalogue ? ` · ${catalogue.lessons.length}` : "";
  // The spinner at the end stands for the first load only. It gives way to a message or to a
  // lesson that is starting, since the page around this catalogue draws both of those itself.
  return (
    <FirstMoment of={ownLessons} style={lessonStyles.stack}>
      <View style={styles.head}>
        <Heading style={typography.title}>Language points</Heading>
        <Text style={typography.muted}>
          Grammar, questions and expressions. Pick one and get a short lesson made for you.
        </Text>
      </View>
      {catalogue && <Text style={typography.small}>{progressSummary(catalogue)}</Text>}
      {catalogue?.next && <NextLesson node={catalogue.next.node} starting={starting} flow={flow} />}
      <Button
        quiet
        title={ownLessons ? "Back to all language points" : `My lessons${count}`}
        onPress={() => flow.toggleOwnLessons()}
      />
      {!ownLessons ? (
        <LanguagePoints view={view} flow={flow} />
      ) : (
        catalogue && <OwnLessons lessons={catalogue.lessons} starting={starting} flow={flow} />
      )}
      {!catalogue && !message && !starting && <Spinner />}
    </FirstMoment>
  );
}

/**
 * What the parts that can start a lesson share. The flag comes from the one view, so a start from
 * any card disables the others as well.
 */
type Startable = { starting: boolean; flow: KnowledgeFlow };

/**
 * Starts by the id of the language point, with the same call as a card in the list below it.
 */
function NextLesson({ node, starting, flow }: { node: KnowledgeNode } & Startable) {
  return (
    <View style={lessonStyles.highlight}>
      <Text style={typography.eyebrow}>Up next</Text>
      <Text style={typography.heading}>{node.title}</Text>
      <Text style={typography.muted}>{`${node.level} · about ${node.estimatedMinutes} min`}</Text>
      <Button title="Start / continue this lesson" disabled={starting} onPress={() => flow.startNode(node.id)} />
    </View>
  );
}

/**
 * These cards pass the id of a lesson, not of a language point, so they go through startLesson
 * instead of startNode. Any status other than "completed" is shown as in progress.
 */
function OwnLessons({ lessons, starting, flow }: { lessons: readonly KnowledgeLessonSummary[] } & Startable) {
  // Drawn only once the catalogue is there, so an empty list means that no lesson was started, not
  // that it is still loading.
  if (lessons.length === 0) return <EmptyPage title="Every lesson that you start is kept here." />;
  return lessons.map(({ id, title, status }) => (
    <PressableCard key={id} disabled={starting} onPress={() => flow.startLesson(id)}>
      <Text style={typography.heading}>{title}</Text>
      <Text style={typography.muted}>
        {status === "completed" ? "Completed · See feedback →" : "In progress · Continue →"}
      </Text>
    </PressableCard>
  ));
}

/**
 * The fields are drawn before the catalogue arrives, so the learner can already type or choose;
 * the list then appears with that filter applied.
 */
function LanguagePoints({ view, flow }: { view: KnowledgeView; flow: KnowledgeFlow }) {
  // The filter comes from the flow's view. Switching to the own lessons unmounts these fields, and
  // state kept in them would be lost. Each control hands choose just the one field that it
  // changes.
  const { catalogue, filter, starting } = view;
  return (
    <>
      <TextInput
        aria-label="Search language points"
        placeholder="Search, e.g. questions, past"
        placeholderTextColor={colors.placeholder}
        value={filter.search}
        onChangeText={(search) => flow.choose({ search })}
        autoCorrect={false}
        style={[typography.body, styles.search]}
      />
      <Choices
        label="Level"
        perLine={6}
        choices={lessonLevels.map((level) => ({ value: level, label: level }))}
        chosen={filter.level}
        onChoose={(level) => flow.choose({ level })}
      />
      <Choices
        label="Type"
        perLine={2}
        choices={types.map(({ domain, label }) => ({ value: domain, label }))}
        chosen={filter.domain}
        onChoose={(domain) => flow.choose({ domain })}
      />
      {catalogue && <NodeList catalogue={catalogue} filter={filter} starting={starting} flow={flow} />}
    </>
  );
}

type NodeListProps = { catalogue: KnowledgeState; filter: CatalogueFilter } & Startable;

/**
 * The filter is applied to the loaded nodes at every render, so a typed letter needs no request
 * from here. Progress is looked up by the node's id, since it is kept in a list apart from the
 * nodes.
 */
function NodeList({ catalogue, filter, starting, flow }: NodeListProps) {
  const nodes = listedNodes(catalogue.nodes, filter);
  // Reached when the filter leaves nothing over, and also when the catalogue itself has no nodes
  // to show.
  if (nodes.length === 0) return <EmptyPage title="No lessons found." text="Try another word, level or type." />;
  return nodes.map((node) => (
    <PressableCard key={node.id} disabled={starting} onPress={() => flow.startNode(node.id)}>
      <NodeSummary node={node} progress={nodeProgress(catalogue, node.id)} />
    </PressableCard>
  ));
}

/**
 * Three exposures give "Practiced 3× · Choose this lesson →"; with zero the first part is dropped.
 * Of the objectives just the first is shown. A missing or empty one becomes null, because a bare
 * string outside a Text is an error in React Native.
 */
function NodeSummary({ node, progress: { status, exposures } }: { node: KnowledgeNode; progress: NodeProgress }) {
  return (
    <>
      <View style={styles.facts}>
        <Text style={typography.muted}>{`${node.level} · ${node.estimatedMinutes} min`}</Text>
        <Text style={[typography.muted, styles.status]}>{status}</Text>
      </View>
      <Text style={typography.heading}>{node.title}</Text>
      {node.objectives[0] ? <Text style={typography.muted}>{node.objectives[0]}</Text> : null}
      <Text style={[typography.small, styles.choose]}>
        {`${exposures > 0 ? `Practiced ${exposures}× · ` : ""}Choose this lesson →`}
      </Text>
    </>
  );
}

type PressableCardProps = { disabled: boolean; onPress: () => void; children: React.ReactNode };

/**
 * Later styles win in the array: a card that is both disabled and pressed would have the pressed
 * opacity of 0.8, not 0.5. The disabled flag also goes to Pressable itself, which then doesn't
 * call onPress; the faded look alone wouldn't stop a second start.
 */
function PressableCard({ disabled, onPress, children }: PressableCardProps) {
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [lessonStyles.card, disabled && lessonStyles.disabled, pressed && lessonStyles.pressed]}
    >
      {children}
    </Pressable>
  );
}

/**
 * The line of facts may wrap, so on a narrow card a long status moves below the level and minutes
 * instead of being squeezed beside them.
 */
const styles = StyleSheet.create({
  head: { gap: 4 },
  search: {
    minHeight: mobileUi.controlMinHeight,
    paddingHorizontal: 14,
    paddingVertical: 10,
    color: colors.ink,
    borderRadius: mobileUi.controlRadius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  facts: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 12 },
  status: { color: colors.accent },
  choose: { color: colors.accent, fontWeight: "600" },
});
