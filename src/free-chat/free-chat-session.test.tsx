import { vi } from "vitest";
import { captionSourceLines } from "../chat/captions/caption-parts";
import { drawing, testPieces } from "../ui/test-stage";
import type { InterfaceLanguage } from "../ui/ui-text";
import { FreeChatSession } from "./free-chat-session";
import { recordedActions, sampleChat, sampleMessages } from "./sample-chat.fixture";

vi.mock("../ui/media-url", () => ({ mediaUrl: (address?: string) => address }));
// A picture shows what lasts.
vi.mock("../ui/use-settled", async (original) => ({
  ...(await original<typeof import("../ui/use-settled")>()),
  useSettled: (value: unknown) => value,
  useLasting: (happens: boolean) => happens,
}));
vi.mock("../api/client", () => ({
  apiForAccount: async (_account: string, path: string, body: object) => answer(path, body),
}));

const chinese = "每一句话的译文都写在这里，长一点的句子也写得下。";

/** The backend, with a translation of every sentence. */
function answer(path: string, body: { messageIds?: string[]; messageId?: string }) {
  const caption = (id: string | undefined) => {
    const source = sampleMessages().find((message) => message.id === id)?.content ?? "";
    const lines = captionSourceLines(source).map((line) => ({ ...line, translation: chinese }));
    return { source, nativeLanguage: "zh", lines };
  };
  if (path === "chat2/caption") return caption(body.messageId);
  if (path === "chat2/captions-cached") {
    return { nativeLanguage: "zh", captions: Object.fromEntries(body.messageIds!.map((id) => [id, caption(id)])) };
  }
  return {};
}

const { actions } = recordedActions();
const story = { speed: 1, pauseSeconds: 2 };
const screen = (language: InterfaceLanguage, sample: Parameters<typeof sampleChat>[0]) => (
  <FreeChatSession chat={sampleChat(sample)} actions={actions} language={language} story={story} />
);
const messages = sampleMessages();
const last = { id: "u_last", role: "user", content: "And you? Do you like soup?", position: 9 } as const;
const captionPreferences = { enabled: true, nativeLanguage: "zh" };
const offer = { kind: "topic", resourceId: "t", alternative: false } as const;

testPieces([
  { name: "captions", piece: screen("en", { captionPreferences }) },
  {
    name: "typing a long text in Chinese",
    piece: screen("zh", {
      keyboardMode: true,
      draft:
        "I would go there again in summer, but not alone, because my sister says that it is too dangerous in the fog.",
    }),
  },
  {
    name: "a text that didn't arrive",
    piece: screen("en", {
      keyboardMode: true,
      screenError: "Can't connect. Check your network and try again.",
      sendingText: { text: last.content, requestId: "last", preserveDraft: false },
    }),
  },
  { name: "settings that couldn't be loaded", piece: screen("en", { voiceEnabled: false, settingsFailed: true }) },
  {
    name: "a reply on its way",
    piece: screen("en", {
      state: {
        messages: [...messages, { ...last, unansweredRequestId: "last" }],
        replyRequest: { id: "last", status: "pending" },
      },
    }),
  },
  {
    name: "cards to go on with",
    piece: screen("en", {
      state: {
        offerGroupId: "g",
        offers: [
          { ...offer, id: "1", title: "A weekend in the mountains", imageUrl: drawing(136, 96) },
          { ...offer, id: "2", title: "Ordering soup when nobody speaks your language", alternative: true },
        ],
      },
    }),
  },
  {
    name: "a review in preparation",
    piece: screen("zh", { preparingReview: true, working: true, voice: { status: "idle" } }),
  },
  {
    name: "a conversation that is over",
    piece: screen("en", {
      voice: { status: "idle" },
      state: {
        closed: true,
        outcome: {
          completedTurns: 12,
          review: {
            ...{ total: 5, attempts: 7, independent: 2, supported: 1, needsPractice: 1, skipped: 1 },
            ...{ unassessed: 0, notPracticed: 0, mastery: "not_assessed" },
          },
        },
      },
    }),
  },
  {
    name: "settings during a review",
    piece: screen("en", {
      settingsVisible: true,
      captionPreferences,
      reconnectedNotice: true,
      state: { speakingReview: { status: "practice", index: 1, total: 3, token: "t" } },
    }),
  },
  {
    name: "settings with reviews to choose",
    piece: screen("zh", {
      settingsVisible: true,
      unfinishedReview: { sourceSessionId: "s", index: 1, total: 4 },
      state: { reviewPreparation: { requestId: "r", background: true, status: "failed" } },
    }),
  },
]);
