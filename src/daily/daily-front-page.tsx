/*
 * Draws the home page of Daily from the store of a DailyHome: an introduction, the featured
 * article, today's tasks, a few more articles and the suggested topics. The first article of the
 * list is the featured one and fills a task card too; without it, a short notice replaces both
 * parts. Featured and Tasks subscribe to the store themselves and work out the reading level in
 * the same way. Opening an article sets a route on DailyHome, while topics leave through the
 * callbacks in the props.
 */
import { Image, ScrollView, StyleSheet, View } from "react-native";
import reviewCover from "../../assets/product/personalized-review-cover.jpg";
import { useStore } from "../common/store";
import type { Topic } from "../topics/topic";
import { Button } from "../ui/button";
import { minutesText, playingTime } from "../ui/duration-text";
import { Heading } from "../ui/heading";
import { HintedPressable } from "../ui/hinted-pressable";
import { useLargeText } from "../ui/large-text";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors, mobileUi } from "../ui/theme";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { wordCount } from "./article-facts";
import type { DailyArticleSummary } from "./article-records";
import { Cover } from "./cover";
import { type DailyHome, displayLevel } from "./daily-home-state";
import { dailyStyles } from "./daily-styles";
import { LevelChoice } from "./level-choice";

type DailyFrontPageProps = {
  /**
   * Serves both as the source of state and as the target of presses: the components below call
   * open, showLibrary and showReview on it.
   */
  daily: DailyHome;
  language: InterfaceLanguage;
  onBrowseTopics: () => void;
  /**
   * Takes the topic's id; it is called from the task card as well as from the topic rows.
   */
  onStartTopic: (topicId: string) => void;
};

/** Today's article, what else there is to do, and a way to all of it. */
export function DailyFrontPage(props: DailyFrontPageProps) {
  // props is kept whole because Tasks receives all of it along with the featured article.
  const { daily, language, onBrowseTopics, onStartTopic } = props;
  // articles is undefined until a list has arrived. The empty default then leaves featured
  // undefined, which selects the notice instead of the article and its tasks.
  const { articles = [], topics } = useStore(daily.state);
  // The featured article is taken out here so that it isn't repeated in the rows. Of ten articles,
  // the first is featured, the second to fourth become rows, and the others are left to the
  // library.
  const [featured, ...others] = articles;
  // Binds the interface language, so that each text below needs just its two versions.
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  return (
    <ScrollView contentContainerStyle={[dailyStyles.page, styles.page]}>
      <View style={styles.intro}>
        <Text style={dailyStyles.taskKind}>QUORVEL DAILY</Text>
        <Heading level={1} maxFontSizeMultiplier={1.5} style={styles.headline}>
          {t("AI English Chat Coach:", "AI 英语口语陪练：")}
          {"\n"}
          <Text style={[styles.headline, { color: colors.accent }]}>
            {t("real topics, personalized reviews", "真实话题开聊，专属复盘补短板")}
          </Text>
        </Heading>
        <Text style={dailyStyles.description}>
          {t(
            "Read one short story, ask what you want, then talk about it in English.",
            "读一篇短文，随时提问，再用英语聊一聊。",
          )}
        </Text>
      </View>
      {featured ? (
        <>
          <Featured article={featured} daily={daily} language={language} />
          <Tasks featured={featured} {...props} />
        </>
      ) : (
        <View style={[styles.card, styles.padded]}>
          <Text style={dailyStyles.description}>
            {t("No Daily article is ready yet.", "暂时没有可用的 Daily 文章。")}
          </Text>
        </View>
      )}
      <SectionHeading
        title="Daily"
        more={t("More ›", "更多 ›")}
        name={t("More › View all Daily", "更多 › View all Daily")}
        onMore={() => daily.showLibrary(true)}
      />
      {others.slice(0, 3).map((article) => (
        <ArticleRow key={article.familyId} article={article} daily={daily} language={language} />
      ))}
      {topics.length > 0 && (
        <SectionHeading
          title={t("Topic", "话题")}
          more={t("More ›", "更多 ›")}
          name={t("More › View all Topics", "更多 › View all Topics")}
          onMore={onBrowseTopics}
        />
      )}
      {topics.map((topic) => (
        <TopicRow key={topic.id} topic={topic} language={language} onPress={() => onStartTopic(topic.id)} />
      ))}
    </ScrollView>
  );
}

/**
 * Shared by the featured card and the rows. daily is passed along so that either can open its
 * article without a callback from the page.
 */
type ArticleProps = { article: DailyArticleSummary; daily: DailyHome; language: InterfaceLanguage };

function Featured({ article, daily, language }: ArticleProps) {
  // While reloading is set, a spinner takes the place of the word count and playing time, which
  // belong to the list about to be replaced. The level choice beside it stays.
  const state = useStore(daily.state);
  // displayLevel looks at the first article in the store, the same one that is passed in here. If
  // C1 was chosen but the article has just A1 and B1 and is listed at B1, this gives B1, so the
  // buttons below never ask for a level that the article lacks because of that choice.
  const level = displayLevel(state) ?? article.level;
  // With large text the limit of three lines is lifted from the title and the description, since
  // fewer words fit on a line and more would be cut off. The tasks and rows further down do the
  // same.
  const largeText = useLargeText();
  return (
    <View style={styles.card}>
      <Cover source={article.coverUrl} style={styles.cover} />
      <View style={styles.padded}>
        <View style={styles.facts}>
          <LevelChoice
            filled
            daily={daily}
            levels={article.availableLevels}
            level={level}
            name="Daily level"
            hint="Choose the reading level"
          />
          {state.reloading ? (
            <Spinner size="small" />
          ) : (
            <Text style={dailyStyles.meta}>
              {`${wordCount(article.wordCount, language)} · ${playingTime(article.durationSec)}`}
            </Text>
          )}
        </View>
        <Heading numberOfLines={largeText ? undefined : 3} style={styles.featuredTitle}>
          {article.title}
        </Heading>
        <Text numberOfLines={largeText ? undefined : 3} style={dailyStyles.description}>
          {article.description}
        </Text>
        <Button
          title={uiText(language, "Read and chat", "阅读并聊聊")}
          onPress={() => daily.open({ id: article.id, level, screen: "reader" })}
        />
        <Button
          quiet
          title={uiText(language, "Dictation", "听写")}
          onPress={() => daily.open({ id: article.id, level, screen: "dictation" })}
        />
      </View>
    </View>
  );
}

/**
 * Offers the review of past chats, the featured article and one topic. The first two can be shown
 * at once, whereas the topic comes from a request of its own.
 */
function Tasks({ featured, daily, language, onStartTopic }: DailyFrontPageProps & { featured: DailyArticleSummary }) {
  const state = useStore(daily.state);
  // The list starts out empty, so topic is undefined at first and a card with a spinner holds its
  // place. DailyHome shuffles the topics before storing them, which makes the first one a random
  // pick; it also heads the topic rows lower on the page.
  const [topic] = state.topics;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // Worked out as in Featured, so that the task and the large card open the same article at the
  // same level.
  const level = displayLevel(state) ?? featured.level;
  return (
    <>
      <Heading style={styles.heading}>{t("Today's tasks", "今天任务")}</Heading>
      <Task
        picture={<Image alt="" source={reviewCover} resizeMode="cover" style={styles.taskPicture} />}
        kind={t("PERSONALIZED REVIEW", "专属复盘")}
        title={t("Review what you learned in your past chats", "回顾历史对话中学过的表达，想多练就继续")}
        action={t("Review ›", "回顾 ›")}
        hint="Open personalized review"
        onPress={() => daily.showReview(true)}
      />
      <Task
        picture={<Cover source={featured.coverUrl} style={styles.taskPicture} />}
        kind="DAILY"
        title={featured.title}
        action={t("Read and chat ›", "阅读并聊聊 ›")}
        hint={t("Open today's article", "阅读今日文章")}
        onPress={() => daily.open({ id: featured.id, level, screen: "reader" })}
      />
      {topic ? (
        <Task
          picture={<Cover source={topic.imageUrl} letter={false} style={styles.taskPicture} />}
          kind="TOPIC"
          title={topic.title}
          action={t("Start ›", "开始 ›")}
          hint={`Start topic ${topic.title}`}
          onPress={() => onStartTopic(topic.id)}
        />
      ) : (
        <View style={[styles.card, styles.task, styles.waiting]}>
          <Spinner />
        </View>
      )}
    </>
  );
}

/**
 * The picture comes as a finished element because its source differs: the review has an image
 * bundled with the app, the others a Cover that loads by address and can fall back to a box.
 */
type TaskProps = {
  picture: React.ReactNode;
  kind: string;
  title: string;
  action: string;
  /** What a press does, for a screen reader. */
  hint: string;
  /**
   * Runs for a press anywhere on the card. The action text inside is a plain label without a
   * handler of its own.
   */
  onPress: () => void;
};

/**
 * The outer element is the pressable itself, so picture and words form one button, and the pressed
 * style dims or changes the card as a whole.
 */
function Task({ picture, kind, title, action, hint, onPress }: TaskProps) {
  const largeText = useLargeText();
  return (
    <HintedPressable
      role="button"
      hint={hint}
      onPress={onPress}
      style={({ pressed }) => [styles.card, styles.task, pressed && dailyStyles.pressed]}
    >
      {picture}
      <View style={styles.taskWords}>
        <Text style={dailyStyles.taskKind}>{kind}</Text>
        <Text numberOfLines={largeText ? undefined : 3} style={dailyStyles.rowTitle}>
          {title}
        </Text>
        <Text style={dailyStyles.moreInline}>{action}</Text>
      </View>
    </HintedPressable>
  );
}

/**
 * title and more are the visible words. name is the fuller wording for the button, needed because
 * "More ›" alone reads the same for articles and topics; it begins with the visible words.
 */
type SectionHeadingProps = { title: string; more: string; name: string; onMore: () => void };

/**
 * The row pushes heading and button to opposite edges through space-between, so neither needs a
 * width.
 */
function SectionHeading({ title, more, name, onMore }: SectionHeadingProps) {
  return (
    <View style={styles.headingRow}>
      <Heading style={styles.heading}>{title}</Heading>
      <TextButton title={more} name={name} onPress={onMore} />
    </View>
  );
}

/**
 * Unlike a topic row, the row itself does not react to presses; the text button in it opens the
 * article.
 */
function ArticleRow({ article, daily, language }: ArticleProps) {
  // The level is the article's own from the list, not the result of displayLevel, which considers
  // the featured article alone.
  const { id, level, title, description, coverUrl, durationSec } = article;
  // Used twice: as the visible title and at the start of the button's name. Adding the article's
  // title there tells the otherwise equal buttons of several rows apart.
  const open = uiText(language, "Open", "进入");
  const largeText = useLargeText();
  // A B1 article reads as its level, its playing time and the AI label, separated by dots. The
  // capitals come from the style, so the strings keep their normal case.
  const facts = [level, playingTime(durationSec), uiText(language, "AI-generated", "AI 生成")].join(" · ");
  return (
    <View style={styles.row}>
      <Cover source={coverUrl} style={styles.rowPicture} />
      <View style={styles.rowWords}>
        <Text style={[dailyStyles.meta, styles.capitals]}>{facts}</Text>
        <Text numberOfLines={largeText ? undefined : 2} style={dailyStyles.rowTitle}>
          {title}
        </Text>
        <Text numberOfLines={largeText ? undefined : 2} style={dailyStyles.muted}>
          {description}
        </Text>
        <TextButton
          title={open}
          name={`${open} ${title}`}
          onPress={() => daily.open({ id, level, screen: "reader" })}
          style={styles.open}
        />
      </View>
    </View>
  );
}

/**
 * The whole row is one button that starts the topic. The arrow at its end is therefore decoration
 * and hidden from assistive technology, and the cover goes without its letter.
 */
function TopicRow({ topic, language, onPress }: { topic: Topic; language: InterfaceLanguage; onPress: () => void }) {
  const { title, summary, imageUrl, estimatedMinutes } = topic;
  const largeText = useLargeText();
  // Needs the language because the minutes are written out in words, whereas playingTime above
  // takes the seconds alone.
  const time = minutesText(estimatedMinutes, language);
  return (
    <HintedPressable
      role="button"
      hint={`Start topic ${title}`}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && dailyStyles.pressed]}
    >
      <Cover source={imageUrl} letter={false} style={styles.rowPicture} />
      <View style={styles.rowWords}>
        <Text style={[dailyStyles.meta, styles.capitals]}>
          {["Topic", time, uiText(language, "AI-generated", "AI 生成")].join(" · ")}
        </Text>
        <Text numberOfLines={largeText ? undefined : 2} style={dailyStyles.rowTitle}>
          {title}
        </Text>
        <Text numberOfLines={largeText ? undefined : 2} style={dailyStyles.muted}>
          {summary}
        </Text>
      </View>
      <Text aria-hidden style={styles.chevron}>
        ›
      </Text>
    </HintedPressable>
  );
}

/**
 * card hides its overflow so that the cover, which reaches the edges, is clipped to the rounded
 * corners; padding is left to padded for the same reason. A cover 320 wide becomes 180 high. The
 * word columns use flex: 1 to take the width that the fixed pictures leave and wrap within it.
 */
const styles = StyleSheet.create({
  page: { paddingBottom: 40 },
  intro: { gap: 6 },
  headline: { fontSize: 26, lineHeight: 34, fontWeight: "700", letterSpacing: -0.4 },
  card: { borderRadius: mobileUi.cardRadius, backgroundColor: colors.surface, overflow: "hidden" },
  padded: { gap: 12, padding: mobileUi.cardPadding },
  cover: { width: "100%", aspectRatio: 16 / 9 },
  facts: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  featuredTitle: { fontSize: 22, lineHeight: 29, fontWeight: "700" },
  headingRow: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", marginTop: 8 },
  heading: { fontSize: 20, lineHeight: 27, fontWeight: "700" },
  task: { minHeight: 104, flexDirection: "row", alignItems: "center" },
  waiting: { justifyContent: "center" },
  /** A picture that came with the app would bring its own height. */
  taskPicture: { width: 108, height: "auto", alignSelf: "stretch", minHeight: 104 },
  taskWords: { flex: 1, gap: 4, padding: 12 },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  rowPicture: { width: 92, height: 92, borderRadius: 14 },
  rowWords: { flex: 1, gap: 3 },
  capitals: { textTransform: "uppercase" },
  /** Its words, not its hit area, end the row. */
  open: { alignSelf: "flex-start", marginTop: -6, marginBottom: -12 },
  chevron: { color: colors.muted, fontSize: 24, lineHeight: 30 },
});
