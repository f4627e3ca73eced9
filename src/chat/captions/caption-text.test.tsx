/*
 * Shows FreeChatCaptionText in a real browser page, with the API replaced by one mock and the real
 * key-value store behind it. Each test sets the props that tell a live, finished or older reply
 * apart, waits for the words to appear, and then compares the requests that were made.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { keyValueStore } from "../../platform/key-value-store";
import { show } from "../../ui/test-stage";
import { captionSourceLines } from "./caption-parts";
import { FreeChatCaptionText } from "./caption-text";

/**
 * vi.mock is moved above the imports, so the mock its factory uses has to be made in vi.hoisted to
 * exist by then.
 */
const requests = vi.hoisted(() => vi.fn<(path: string, body: { text?: string }) => Promise<unknown>>());
vi.mock("../../api/client", () => ({
  apiForAccount: (_account: string, path: string, body: object) => requests(path, body),
}));
vi.mock("../../api/learner", () => ({ currentAccountId: () => "me" }));

const source = "Hello there. How are you?";
const reply = {
  ...{ accountId: "me", sessionId: "s", messageId: "a_1", nativeLanguage: "de", source, cached: undefined },
  ...{ enabled: true, auto: true, streaming: false, complete: true, zh: false },
};
const translated = (text: string) => `[${text.trim()}]`;

// The store outlives a test, and a translation kept by one would spare the next its requests.
// mockReset also drops the recorded calls and a rejection that was not used up.
beforeEach(async () => {
  await keyValueStore.removeMany(await keyValueStore.keys());
  requests.mockReset().mockImplementation(async (path, { text = "" }) => {
    if (path === "translate") return { nativeLanguage: "de", translation: translated(text) };
    const lines = captionSourceLines(source).map((line) => ({ ...line, translation: translated(line.source) }));
    return { source, nativeLanguage: "de", lines };
  });
});

/**
 * A request for one sentence reads "translate Hello there."; one for the whole message carries no
 * text and is just its path.
 */
const asked = () => requests.mock.calls.map(([path, { text }]) => (text ? `${path} ${text.trim()}` : path));
const sees = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible();

test("translates a live reply sentence by sentence, and never again", async () => {
  const live = { ...reply, streaming: true, complete: false };
  // Only "Hello there. " is complete here, since "How" has begun behind it; "How" itself must
  // wait.
  const screen = await show(<FreeChatCaptionText {...live} source="Hello there. How" />);
  await sees("[Hello there.]");
  await screen.rerender(<FreeChatCaptionText {...live} />);
  await sees("How are you?");
  expect(asked()).toEqual(["translate Hello there."]);
  // The text is complete though the reply is still being said, and that is enough for its last
  // sentence to be translated.
  await screen.rerender(<FreeChatCaptionText {...live} complete />);
  await sees("[How are you?]");
  // The finished caption is written in the background. Unmounting before it is stored could leave
  // the second showing with nothing to read.
  await vi.waitFor(async () => expect(await keyValueStore.keys()).toHaveLength(1));
  await screen.unmount();

  requests.mockClear();
  await show(<FreeChatCaptionText {...reply} />);
  await sees("[How are you?]");
  expect(asked()).toEqual([]);
});

test("stops translating a reply that isn't the newest any more", async () => {
  const live = { ...reply, streaming: true, complete: false };
  const screen = await show(<FreeChatCaptionText {...live} source="Hello there. How" />);
  await sees("[Hello there.]");
  // Without auto nothing more is asked for, but the reply was live once and so keeps its
  // sentence-by-sentence rows.
  await screen.rerender(<FreeChatCaptionText {...live} complete auto={false} />);
  await sees("How are you?");
  expect(asked()).toEqual(["translate Hello there."]);
});

test("fetches the translation of the newest reply by itself, and after a failure only when asked", async () => {
  // Only the first request fails; the one after the click gets the usual answer, which makes two
  // in all.
  requests.mockRejectedValueOnce(new Error("Offline"));
  await show(<FreeChatCaptionText {...reply} />);
  const retry = page.getByRole("button", { name: "Translation unavailable · Retry" });
  await retry.click();
  await sees("[Hello there.]");
  expect(asked()).toEqual(["chat2/caption", "chat2/caption"]);
  await expect.element(retry).not.toBeInTheDocument();
});

test("shows the translation of an older message when the learner asks for it, who goes on reading there", async () => {
  const onReadingInteraction = vi.fn();
  await show(<FreeChatCaptionText {...reply} auto={false} onReadingInteraction={onReadingInteraction} />);
  await page.getByRole("button", { name: "Show translation" }).click();
  await sees("[How are you?]");
  expect(onReadingInteraction).toHaveBeenCalledOnce();
});

// Ten Chinese characters in the second case are more than the eight that captionNeedsTranslation
// wants, and all its letters are Chinese, so a learner with "zh" gets no caption.
test.each<[string, Partial<typeof reply>]>([
  ["captions are off", { enabled: false }],
  ["the reply is in the learner's language", { nativeLanguage: "zh", source: "你好你好你好你好你好。" }],
])("shows the plain text and asks for nothing when %s", async (_case, change) => {
  await show(<FreeChatCaptionText {...reply} {...change} />);
  await sees(change.source ?? source);
  // Longer than the 500 ms that CaptionStatus lets pass before it says anything, so a button that
  // came late would still be caught.
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect([asked(), page.getByRole("button").elements()]).toEqual([[], []]);
});
