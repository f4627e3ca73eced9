/*
 * Shows administrators the candidate articles in two tabs, with a card for each that unfolds to
 * its text and actions. One CandidatePool lives as long as the screen: the mount effect starts its
 * watch, and its store supplies the lists, the errors and the running actions. The chosen tab and
 * the unfolded card are local state. A press on an action button calls ask on the pool, which
 * confirms first, sends the request and reloads, so the outcome reaches the cards through the
 * store.
 */
import { useEffect, useState } from "react";
import { RefreshControl, ScrollView, StyleSheet, View } from "react-native";
import { useStore } from "../../common/store";
import { Button } from "../../ui/button";
import { FailureLine } from "../../ui/failure-line";
import { Heading } from "../../ui/heading";
import { HintedPressable } from "../../ui/hinted-pressable";
import { LoadingPage } from "../../ui/page-state";
import { Spinner } from "../../ui/spinner";
import { Tabs } from "../../ui/tabs";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { dailyStyles } from "../daily-styles";
import { type ArticleCandidate, isReadyForAdmission, statusLabel } from "./article-candidate";
import { CandidatePool, isBlocked } from "./candidate-pool";

type PoolTab = "admission" | "publication";

/** Where administrators decide what becomes a daily article. They read Chinese. */
export function ArticleCandidates() {
  // The initializer function runs on the first render alone. A pool made on each render would lose
  // its loaded list, its request counters and its timer.
  const [candidates] = useState(() => new CandidatePool());
  const { pool, loading, refreshing, error } = useStore(candidates.state);
  const [tab, setTab] = useState<PoolTab>("admission");
  // The id of the one unfolded candidate. Because it is a single value, unfolding a card folds the
  // one that was open before.
  const [expanded, setExpanded] = useState<string>();
  // enter returns the function that ends the watch, and the effect passes it to React as its
  // cleanup, so unmounting the screen stops the repeated loading.
  useEffect(() => candidates.enter(), [candidates]);
  // When the first load fails, loading is false with no pool. The page below then renders with its
  // defaults and the error, which keeps pulling to refresh available as a way to try again.
  if (!pool && loading) return <LoadingPage text="正在加载候选文章…" />;
  const {
    pendingAdmission,
    items = [],
    pendingPublication = [],
    count = 0,
    target = 5,
    generating = false,
  } = pool ?? {};
  // An answer without pendingAdmission falls back to items. An empty pendingAdmission stays empty,
  // since ?? passes over null and undefined but not over an empty list.
  const lists = { admission: pendingAdmission ?? items, publication: pendingPublication };
  const stock = `待处理 ${count} 篇 · 库存最低目标 ${target} 篇，不每日清空`;
  return (
    <ScrollView
      refreshControl={
        <RefreshControl refreshing={refreshing} onRefresh={candidates.refresh} tintColor={colors.accent} />
      }
      contentContainerStyle={dailyStyles.page}
    >
      <View style={styles.card}>
        <Heading style={typography.heading}>文章候选池</Heading>
        <Text style={dailyStyles.muted}>
          {tab === "admission"
            ? `${stock}${generating ? " 正在补齐合格候选…" : ""}`
            : "已准入文章的制作、审核与上线状态"}
        </Text>
      </View>
      <Tabs
        tabs={[
          { key: "admission", title: `待准入 ${lists.admission.length}` },
          { key: "publication", title: `待上线 ${lists.publication.length}` },
        ]}
        selected={tab}
        onSelect={(chosen) => {
          setTab(chosen);
          // Each tab starts with its cards folded. Otherwise an id kept from the other list would
          // unfold again as soon as a card with that id is shown.
          setExpanded(undefined);
        }}
      />
      <FailureLine text={error || pool?.error} />
      {lists[tab].length === 0 && (
        <Text style={[dailyStyles.muted, styles.empty]}>
          {tab === "admission" ? "目前没有待准入文章。" : "目前没有待上线文章。"}
        </Text>
      )}
      {lists[tab].map((candidate, place) => (
        <CandidateCard
          key={candidate.id}
          place={place + 1}
          candidate={candidate}
          candidates={candidates}
          dismissible={tab === "admission"}
          expanded={candidate.id === expanded}
          onToggle={() => setExpanded(candidate.id === expanded ? undefined : candidate.id)}
        />
      ))}
    </ScrollView>
  );
}

type CandidateCardProps = {
  /**
   * Position in the list of the chosen tab, counted from 1.
   */
  place: number;
  candidate: ArticleCandidate;
  candidates: CandidatePool;
  /**
   * True in the admission tab, where a candidate can be removed from the pool.
   */
  dismissible: boolean;
  expanded: boolean;
  onToggle: () => void;
};

/**
 * What remains in actions is candidates and dismissible, which go on to Actions unchanged. A new
 * prop that is not taken out here ends up there too.
 */
function CandidateCard({ place, candidate, expanded, onToggle, ...actions }: CandidateCardProps) {
  const { title, collection, kind, sourceLevel, wordCount, candidateDate, text, qaSummary, error } = candidate;
  const classic = kind === "classic";
  const toggle = expanded ? "收起" : "展开";
  // Empty entries are filtered out before joining. A candidate that is not classic, with no source
  // level, 300 words and no date, reads "B1 · 300 words".
  const facts = [sourceLevel || (classic ? "经典原文" : "B1"), `${wordCount} words`, candidateDate];
  return (
    <View style={styles.card}>
      <HintedPressable
        role="button"
        aria-expanded={expanded}
        hint={`${toggle}文章`}
        onPress={onToggle}
        style={({ pressed }) => [styles.header, pressed && dailyStyles.pressed]}
      >
        <Text maxFontSizeMultiplier={1.2} style={styles.place}>
          {place}
        </Text>
        <View style={styles.words}>
          {collection && <Text style={dailyStyles.meta}>{collection}</Text>}
          <Text style={dailyStyles.rowTitle}>{title}</Text>
          <Text style={styles.status}>{statusLabel(candidate)}</Text>
          <Text style={dailyStyles.meta}>{facts.filter(Boolean).join(" · ")}</Text>
        </View>
        <Text style={dailyStyles.moreInline}>{toggle}</Text>
      </HintedPressable>
      {expanded && (
        <>
          <Text selectable style={typography.body}>
            {text}
          </Text>
          {qaSummary && <Text style={dailyStyles.muted}>{`${classic ? "来源检查" : "QA"}：${qaSummary}`}</Text>}
          {error && <Text style={dailyStyles.muted}>{`状态说明：${error}`}</Text>}
          <Actions {...actions} candidate={candidate} />
        </>
      )}
    </View>
  );
}

/**
 * Mounted while its card is unfolded. Since running holds a candidate's id for each action, the
 * spinner or the changed title shows on that candidate alone, while the same buttons on other
 * cards are merely disabled.
 */
function Actions({
  candidate,
  candidates,
  dismissible,
}: Pick<CandidateCardProps, "candidate" | "candidates" | "dismissible">) {
  const { running } = useStore(candidates.state);
  // Publishing depends on the status and removal on the tab, so the two conditions are independent
  // of each other.
  const { id, status } = candidate;
  return (
    <>
      {running.admit === id && <Spinner />}
      {isReadyForAdmission(candidate) && running.admit !== id && (
        <Button
          title="准入并开始制作"
          disabled={isBlocked("admit", running)}
          onPress={() => candidates.ask("admit", candidate)}
        />
      )}
      {dismissible && (
        <Button
          quiet
          title={running.dismiss === id ? "移除中…" : "移出准入池"}
          disabled={isBlocked("dismiss", running)}
          onPress={() => candidates.ask("dismiss", candidate)}
        />
      )}
      {running.publish === id && <Spinner />}
      {status === "draft" && running.publish !== id && (
        <Button
          title="发布文章"
          disabled={isBlocked("publish", running)}
          onPress={() => candidates.ask("publish", candidate)}
        />
      )}
    </>
  );
}

/**
 * The radius of place is half its minimum width and line height, 14 to 28, so a single digit sits
 * in a circle and a longer number widens it to a pill. Hiding the overflow clips the tint to the
 * rounded corners.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: mobileUi.cardPadding, borderRadius: mobileUi.cardRadius, backgroundColor: colors.surface },
  header: { flexDirection: "row", alignItems: "flex-start", gap: 12 },
  place: {
    minWidth: 28,
    borderRadius: 14,
    overflow: "hidden",
    fontSize: 13,
    lineHeight: 28,
    textAlign: "center",
    backgroundColor: colors.tint,
  },
  words: { flex: 1, gap: 4 },
  status: {
    alignSelf: "flex-start",
    paddingHorizontal: 8,
    borderRadius: 10,
    overflow: "hidden",
    fontSize: 12,
    lineHeight: 20,
    backgroundColor: colors.tint,
  },
  empty: { textAlign: "center", paddingVertical: 24 },
});
