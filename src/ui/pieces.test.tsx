/*
 * Lists pieces of the interface in chosen states, each under a name, and hands them to
 * `testPieces`. The constants before the list hold props that several pieces share. A piece
 * spreads such a constant first and then names what differs, so the later prop wins.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { vi } from "vitest";
import { ChatHeader } from "../app/home/header/chat-header";
import { ChatMenu } from "../app/home/header/chat-menu";
import { PracticeCard } from "../lessons/practice-card";
import type { Achievement } from "./achievement/achievement";
import { AchievementCard } from "./achievement/achievement-card";
import { ChatToast } from "./achievement/chat-toast";
import { Button } from "./button";
import { ChatIcon } from "./chat-icon";
import { EnlargedPicture } from "./pictures/enlarged-picture";
import { PictureCard } from "./pictures/picture-card";
import { TalkButton } from "./talk-button";
import { drawing, testPieces } from "./test-stage";
import { WaitingStatus } from "./waiting-status";

// Vitest lifts this above the imports, so the components get the replacement. It returns the
// address untouched, which lets the drawings below reach the pictures as they are.
vi.mock("./media-url", () => ({ mediaUrl: (address?: string) => address }));

const styles = StyleSheet.create({
  column: { padding: 16, gap: 16 },
  icons: { flexDirection: "row", flexWrap: "wrap", gap: 16, padding: 16 },
});

/**
 * Stacks pieces with even gaps, and scrolls where they are higher than the window.
 */
function Column({ children }: { children: ReactNode }) {
  return <ScrollView contentContainerStyle={styles.column}>{children}</ScrollView>;
}

/**
 * Fills the handlers that the components ask for; the pieces show states and need no response to a
 * press.
 */
const nothing = () => {};
/**
 * A header that isn't busy; the last one in the list overrides that with `busy`.
 */
const header = { busy: false, onNew: nothing, onNavigate: nothing };
/**
 * An open menu without a new entry. The start tab puts its own entry in place of the `undefined`,
 * and the Chinese menu keeps it.
 */
const menu = {
  visible: true,
  newEntry: undefined,
  onNew: nothing,
  onNavigate: nothing,
  onChatOptions: nothing,
  onClose: nothing,
};
/**
 * The button at rest. Each further state switches on one flag, and recording is shown at a low and
 * at a high audio level.
 */
const talk = { recording: false, connecting: false, onPressIn: nothing, onPressOut: nothing };
/**
 * The same result serves the finished chat, the one being counted, the milestone, the review and
 * the toast, so those pieces differ only in their other props.
 */
const done: Achievement = {
  show: true,
  counted: true,
  chat: { turns: 8 },
  today: { chats: 1 },
  total: { chats: 24, dailies: 10, topics: 3, reviews: 4 },
  praise: "You kept the story going without stopping once.",
};
/**
 * The threshold equals the ten dailies in `done`, so the card's numbers agree. Only the milestone
 * piece adds it.
 */
const milestone = { kind: "dailies", title: "Ten daily readings", threshold: 10 };
/**
 * Split at single spaces, and each word serves as both icon name and React key. A name must
 * therefore not occur twice, and a double space would yield an icon without a name.
 */
const icons =
  "daily new coach knowledge practice account history achievements articleCandidates settings camera photos file plus keyboard stop mic";
/**
 * At 1200 by 800 the shape is 1.5, so the picture card gives it the full width. The practice card
 * and the enlarged picture use the same drawing.
 */
const picture = { id: "p", title: "Two friends at a street market in the rain", imageSrc: drawing(1200, 800) };
/**
 * The shape is 0.75, below the picture card's limit of 0.9, which brings out the narrower frame.
 */
const portrait = { ...picture, imageSrc: drawing(600, 800) };

testPieces([
  {
    name: "headers",
    largestText: 1.2,
    piece: (
      <View>
        <ChatHeader {...header} tab="chat2" />
        <ChatHeader {...header} tab="daily" showNew={false} />
        <ChatHeader {...header} tab="chat" interfaceLanguage="zh" />
        <ChatHeader {...header} tab="history" backTab="chat2" showNew={false} />
        <ChatHeader {...header} tab="coach" screenTitle="Topic · Chat" newLabel="New chat" />
        <ChatHeader {...header} tab="coach" screenTitle="Daily chat" busy />
      </View>
    ),
  },
  {
    name: "menu of the start tab",
    piece: (
      <ChatMenu
        {...menu}
        isAdmin
        tab="chat2"
        language="en"
        newEntry={{ label: "New chat", name: "New chat", busy: true }}
      />
    ),
  },
  { name: "menu in Chinese", piece: <ChatMenu {...menu} isAdmin={false} tab="daily" language="zh" /> },
  {
    name: "icons",
    piece: (
      <View style={styles.icons}>
        {icons.split(" ").map((name) => (
          <ChatIcon key={name} name={name} size={56} />
        ))}
      </View>
    ),
  },
  {
    name: "talk button",
    piece: (
      <Column>
        <TalkButton {...talk} />
        <TalkButton {...talk} connecting waitingStage="voice_connect" />
        <TalkButton {...talk} preparing interfaceLanguage="zh" />
        <TalkButton {...talk} recording audioLevel={0.1} />
        <TalkButton {...talk} recording audioLevel={0.9} />
      </Column>
    ),
  },
  {
    name: "cards in a chat",
    piece: (
      <Column>
        <PictureCard picture={picture} />
        <PictureCard compact picture={portrait} />
        <PictureCard picture={{ ...picture, imageSrc: "" }} />
        <PracticeCard
          practice={{
            kind: "web",
            title: "Ordering food",
            reason: "You asked how to be polite.",
            href: "/practice/1",
            imageSrc: picture.imageSrc,
          }}
        />
        <WaitingStatus stage="settings_ready" locale="en" />
        <Button title="Save and continue" onPress={nothing} />
        <Button quiet title="Not now" onPress={nothing} />
      </Column>
    ),
  },
  {
    name: "enlarged picture",
    piece: <EnlargedPicture visible uri={picture.imageSrc} title={picture.title} onClose={nothing} />,
  },
  { name: "chat complete", piece: <AchievementCard achievement={done} onReview={nothing} /> },
  { name: "chat being counted", piece: <AchievementCard achievement={done} loading onReview={nothing} /> },
  {
    name: "milestone",
    piece: <AchievementCard achievement={{ ...done, milestone }} mode="daily" onReview={nothing} onAll={nothing} />,
  },
  {
    name: "review complete",
    piece: (
      <AchievementCard
        achievement={done}
        mode="review"
        onReview={nothing}
        onContinue={nothing}
        interfaceLanguage="zh"
      />
    ),
  },
  { name: "toast", piece: <ChatToast achievement={done} onDone={nothing} /> },
]);
