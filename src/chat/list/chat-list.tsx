import { type ReactNode, useEffect, useLayoutEffect, useRef } from "react";
import { type HostInstance, Platform, ScrollView, type ScrollViewInstance, StyleSheet, View } from "react-native";
import { useStore } from "../../common/store";
import { focusIsGone, regainFocus } from "../../platform/reading-place";
import { aboveBar, column } from "../../ui/column";
import type { ChatScroll } from "./chat-scroll";
import { ReadFrom } from "./read-from";
import { useScrollEvents } from "./scroll-events";

type ChatListProps<Row> = {
  scroll: ChatScroll;
  label: string;
  rows: readonly Row[];
  drawRow: (row: Row) => ReactNode;
  /** Above the first and below the last row. */
  head: ReactNode;
  foot: ReactNode;
  /** Names what can be chosen in the foot, which goes with the choice. */
  choice?: string;
};

/** Head and the space above the mounted rows come before them. */
const firstMessage = 2;

/** A scroll view of which only the rows near the learner's eyes are mounted. */
export function ChatList<Row extends { id: string }>({
  scroll,
  label,
  rows,
  drawRow,
  head,
  foot,
  choice,
}: ChatListProps<Row>) {
  const list = useRef<ScrollViewInstance>(null);
  const top = useRef<HostInstance>(null);
  const span = useStore(scroll.window.span);
  const { before, near, between, end } = scroll.window.cut(rows, span);
  useLayoutEffect(() => scroll.drawn(rows), [scroll, rows]);
  useLayoutEffect(
    () =>
      scroll.attach({
        scrollTo: (place) => list.current?.scrollTo(place),
        scrollToEnd: (options) => list.current?.scrollToEnd(options),
        head: () => top.current!.getBoundingClientRect(),
      }),
    [scroll],
  );
  // Whoever comes back from an activity, or has chosen something here, meets no new title to go on from.
  useEffect(() => regainFocus(list.current), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a choice that goes may take the focus away.
  useEffect(() => (focusIsGone() ? regainFocus(list.current) : undefined), [choice]);
  const mounted = (row: Row) => <ListRow key={row.id} row={row} drawRow={drawRow} scroll={scroll} />;
  const space = (key: string, height: number) => <View key={key} collapsable={false} style={{ height }} />;
  return (
    <ReadFrom value={scroll.readFrom}>
      <ScrollView
        ref={list}
        role="group"
        tabIndex={Platform.OS === "web" ? 0 : undefined} // For the keys that scroll.
        aria-label={label}
        keyboardShouldPersistTaps="handled"
        style={aboveBar}
        contentContainerStyle={styles.content}
        {...useScrollEvents(scroll, firstMessage, list)}
      >
        <View ref={top} collapsable={false}>
          {head}
        </View>
        {[space("before", before), ...near.map(mounted), space("between", between), ...end.map(mounted)]}
        {foot}
      </ScrollView>
    </ReadFrom>
  );
}

type ListRowProps<Row> = Pick<ChatListProps<Row>, "drawRow" | "scroll"> & { row: Row };

/** Draws its row itself, so that scrolling past it draws nothing anew. */
function ListRow<Row extends { id: string }>({ row, drawRow, scroll }: ListRowProps<Row>) {
  const view = useRef<HostInstance>(null);
  const { id } = row;
  useLayoutEffect(() => scroll.mountRow(id, view.current!), [scroll, id]);
  return (
    <View ref={view} collapsable={false}>
      {drawRow(row)}
    </View>
  );
}

const styles = StyleSheet.create({ content: { ...column, paddingHorizontal: 16 } });
