/*
 * Draws the transcript, the controls and the story picker in a browser; no story is opened here.
 * `screen` lays chosen pieces of state over a loaded article and a ready voice, and the samples go
 * either to `testPieces` or to tests of their own. Those tests draw one state after another and
 * check what a learner notices: whether words stand there once, which button can be pressed, what
 * is in sight and where the focus lands.
 */
import { View } from "react-native";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { pause } from "../common/pause";
import type { DailyArticle } from "../daily/article-records";
import type { ArticleWord } from "../daily/article-words";
import { storySegments } from "../realtime/protocol/story-segments";
import type { VoiceState, VoiceTurn } from "../realtime/session/voice-state";
import { tabTo } from "../ui/test-input";
import { drawing, show, testPieces } from "../ui/test-stage";
import type { InterfaceLanguage } from "../ui/ui-text";
import { StoryArticlePicker } from "./story-article-picker";
import { StoryControls } from "./story-controls";
import { StoryListening } from "./story-listening";
import { type StoryState, storyAtFirst } from "./story-state";
import { StoryTranscript } from "./story-transcript";

vi.mock("../ui/media-url", () => ({ mediaUrl: (address?: string) => address || undefined }));
// Vitest moves these calls above the imports. `articles` is read only when `api` is called, by
// which time it has its value; read straight in the factory, it would not have one yet.
vi.mock("../api/client", () => ({ api: async () => ({ articles }) }));

const coverUrl = drawing(400, 225);
const articles = ["The blue umbrella", "A very long night in the mountains above the town", "Soup"].map(
  (title, day) => ({
    id: title,
    level: "B1",
    title,
    description:
      "Mira loses her umbrella on the bus. Then it comes back with a surprise for everybody who has used it.",
    coverUrl: day === 2 ? "" : coverUrl,
    publishedAt: `2026-12-0${day + 1}T08:00:00.000Z`,
  }),
);

const text = `On a wet Monday morning Mira left her blue umbrella on the bus, and by the time she remembered it, the bus was
already far away on the other side of the river. “It was only an umbrella,” said her sister, but it had belonged to their
grandmother, who had carried it through three cities and two wars. For a whole week Mira asked every driver she met.`;
/**
 * The words follow each other without a gap, 0.4 apiece: word 12 sounds from 4.8 to 5.2.
 */
const words: ArticleWord[] = text
  .split(/\s+/)
  .map((word, i) => ({ i, text: word, start: i * 0.4, end: i * 0.4 + 0.4 }));
const segments = storySegments(words);
const article: DailyArticle = {
  ...{
    id: "umbrella",
    level: "B1" as const,
    title: "The blue umbrella",
    coverUrl,
    audioUrl: "",
    transcript: text,
    words,
  },
  ...{ translations: [], exercises: [], availableLevels: [] },
};

const said = { extensions: [] as string[], inputType: "user_question", done: true } as const;
/**
 * Its words are those of the first segment and `narrationPart` is that segment's index, 0, which
 * sets the turn apart from what the coach says in conversation.
 */
const told: VoiceTurn = { ...said, id: "part", user: "", assistant: segments[0]!.text, narrationPart: 0 };
const talk: VoiceTurn[] = [
  told,
  { ...said, id: "asked", user: "", assistant: "What do you always forget?" },
  { ...said, id: "answered", user: "My keys, every morning.", assistant: "I can picture that. Shall we go on?" },
];

type Sample = { state?: Partial<StoryState>; voice?: Partial<VoiceState>; voiceEnabled?: boolean; heard?: number };

/**
 * The overrides are spread last, so a sample names just what differs from the defaults. The story
 * object lends its methods, its stores and the first state of its voice. The phase and the turns
 * on the screen come from the `state` and `voice` put together here, not from a story that runs.
 */
function screen(language: InterfaceLanguage, { state, voice, voiceEnabled = true, heard }: Sample) {
  const story = new StoryListening({ accountId: "ann", level: "B1", voiceEnabled, speed: 1, pauseSeconds: 5 });
  // `heard` is an index into `words`, and 0 is a word too, hence the comparison with undefined.
  if (heard !== undefined) story.playback.soundingWord.set(words[heard]);
  const view = {
    story,
    language,
    voiceEnabled,
    state: { ...storyAtFirst, article, segments, ...state },
    voice: { ...story.playback.voice.state(), status: "ready", turns: talk, ...voice } as const,
  };
  return (
    <View style={{ flex: 1 }}>
      <StoryTranscript {...view} />
      <StoryControls {...view} />
    </View>
  );
}

const notSaved = "Story played, but history could not be saved.";

// The sample at index 2 doubles the segments to have a longer story around it. Every piece gets
// the same limit for enlarged text, added in one place at the end.
testPieces(
  [
    {
      name: "a part that is heard",
      piece: screen("en", { state: { phase: "listening" }, voice: { turns: [told] }, heard: 12 }),
    },
    {
      name: "a stop",
      piece: screen("zh", { state: { phase: "checkpoint", heard: true, armed: true, secondsLeft: 4 } }),
    },
    {
      name: "a stop that waits for the learner, who types",
      piece: screen("en", {
        state: { phase: "checkpoint", index: 2, segments: [...segments, ...segments], typing: true },
      }),
    },
    {
      name: "a stop without the coach",
      piece: screen("en", {
        state: { phase: "checkpoint", heard: true, savedAudio: true, error: notSaved },
        voice: { status: "error", error: "Connection timed out. Please reconnect.", saving: true },
      }),
    },
    { name: "the end, without any voice", piece: screen("zh", { voiceEnabled: false, state: { phase: "completed" } }) },
    {
      name: "a story that didn't load",
      piece: screen("zh", {
        state: { phase: "paused", article: undefined, segments: [], error: "No published Daily story is ready yet." },
        voice: { status: "idle", turns: [] },
      }),
    },
    {
      name: "the choice of another story",
      piece: (
        <StoryArticlePicker
          level="B1"
          errorMessage={notSaved}
          onLevel={() => {}}
          onPick={() => {}}
          onClose={() => {}}
        />
      ),
    },
  ].map((piece) => ({ ...piece, largestText: 1.5 })),
);

// One refused sentence is also among the turns, under the id “answered”; the other belongs to no
// turn on the screen. Both must be drawn a single time, with a button to send them again, which
// makes two buttons in all.
test("words that the backend refused stand there once, each with its ways on", async () => {
  const refusedTurns = [
    { id: "answered", user: "My keys, every morning." },
    { id: "of an earlier talk", user: "I like umbrellas." },
  ];
  // The narration is repeated under another id, so that the refused answer isn't the last turn.
  await show(screen("en", { voice: { refusedTurns, turns: [...talk, { ...told, id: "later" }] } }));
  for (const { user } of refusedTurns) expect(page.getByText(user).elements()).toHaveLength(1);
  expect(page.getByRole("button", { name: "Retry pending message" }).elements()).toHaveLength(2);
});

// A speaking coach blocks the Send button but must not make the field read-only. The same draft is
// then drawn with a ready voice, which alone has to enable the button.
test("who types can go on writing while the coach speaks, and sends it afterwards", async () => {
  const state = { phase: "checkpoint", typing: true, reply: "I always forget" } as const;
  const { rerender } = await show(screen("en", { state, voice: { status: "speaking" } }));
  const send = page.getByRole("button", { name: "Send" });
  await expect.element(send).toBeDisabled();
  await expect.element(page.getByLabelText("Story reply")).not.toHaveAttribute("readonly");
  await rerender(screen("en", { state }));
  await expect.element(send).toBeEnabled();
});

// The coach's status changes while the phase stays, so the transcript has to follow without a new
// phase to prompt it. The stage of 320 by 500 leaves little room above the controls.
test("once the coach has spoken, the last line of a finished story is in sight, however long it is", async () => {
  const completed = (status: VoiceState["status"]) =>
    screen("en", { state: { phase: "completed" }, voice: { status } });
  const { rerender } = await show(completed("speaking"), { width: 320, height: 500 });
  await pause(500);
  await rerender(completed("ready"));
  const last = page.getByText(/Thank you for listening together/).element();
  const ends = () => last.getBoundingClientRect().bottom;
  const controls = page.getByRole("button", { name: "Listen again" }).element();
  // The line's lower edge must come to lie above the top of “Listen again”, or the controls would
  // cover it. Scrolling may take a while, so the edges are measured again until this holds.
  await vi.waitFor(() => expect(ends()).toBeLessThan(controls.getBoundingClientRect().top));
});

const discussion = (status: VoiceState["status"]): Sample => ({ state: { phase: "checkpoint" }, voice: { status } });

// A row names the button that has the focus, the states drawn one after another, and the button
// that must have it in the end. In the last row “Connect to discuss” goes away while the voice
// connects; the focus must then reach “Hold to talk” and not the pause button, which takes it over
// in other cases.
test.each<[string, string, Sample[], string]>([
  ["the part ends", "Pause to discuss", [{ state: { phase: "listening" } }, discussion("speaking")], "Pause story"],
  ["the voice ends", "Hold to talk", [discussion("ready"), discussion("error")], "Connect to discuss"],
  [
    "the voice connects",
    "Connect to discuss",
    [discussion("idle"), discussion("connecting"), discussion("ready")],
    "Hold to talk",
  ],
])("when %s, whoever is at “%s” has the focus where they go on", async (_event, at, [before, ...after], next) => {
  const { rerender } = await show(screen("en", before!));
  await tabTo(page.getByRole("button", { name: at }).element());
  for (const sample of after) {
    await rerender(screen("en", sample));
    // Lets the effects of one state finish before the next is drawn, so that a focus that gets
    // lost in between shows, too.
    await pause(200);
  }
  await expect.element(page.getByRole("button", { name: next })).toHaveFocus();
});

test("with large text, a small phone still has room to choose a story", async () => {
  // The stage is half of 320 by 568 in both directions, which is what a page enlarged to twice its
  // size has left on such a screen.
  const pick = vi.fn();
  // A browser that enlarges its page has less of it.
  await show(<StoryArticlePicker level="B1" onLevel={() => {}} onPick={pick} onClose={() => {}} />, {
    width: 160,
    height: 284,
  });
  // The click has to reach the story's row within 5 seconds, which fails if the list has no room
  // left. The pattern leaves open what follows the title in the button's name.
  await page.getByRole("button", { name: /^Soup/ }).click({ timeout: 5000 });
  expect(pick).toHaveBeenCalledWith({ id: "Soup", level: "B1" });
});
