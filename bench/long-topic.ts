import type { CDPSession, Page } from "playwright";
import { changed, openConversation } from "../backend/conversations/conversations";
import { button, openStage, type Stage, signIn } from "../journeys/stage";
import { openTopic } from "../journeys/topics/open-topic";
import { busySeconds, followWork, heldBytes } from "./measures/page-work";

export const title = "A typed turn in a topic conversation, early and late, in a browser";

const subject = "lost-luggage";
const newest = "That was the last of them.";

export async function run(): Promise<string[]> {
  // A live voice ends its conversation after 180 messages.
  return [...(await compare("text", 300)), ...(await compare("realtime", 80))];
}

async function compare(pipeline: "text" | "realtime", turns: number): Promise<string[]> {
  await using stage = await openStage();
  stage.backend.topicEngine.pipeline = pipeline;
  const learner = await stage.register({ nativeLanguage: "zh", captions: true });
  const page = await stage.open();
  const browser = await followWork(page);
  await signIn(page, learner);
  await openTopic(page);
  await page.getByText(/how can I help you\?/).waitFor();
  const early = await turn(page, browser);
  // A live conversation is saved a while after its words.
  while (!openConversation(stage.backend, learner.email, "topic", subject)) await page.waitForTimeout(100);
  writeTurns(stage, learner.email, turns);
  await page.reload();
  await openTopic(page);
  await page.getByText(newest).waitFor();
  const late = await turn(page, browser);
  const name = pipeline === "text" ? "recorded turns" : "live voice";
  return [`${name.padEnd(15)} turn 1: ${early}; turn ${turns + 1}: ${late}`];
}

/** A long talk, which the learner's conversation holds from now on. */
function writeTurns({ backend }: Stage, learner: string, turns: number): void {
  const conversation = openConversation(backend, learner, "topic", subject)!;
  const said = Array.from({ length: turns * 2 }, (_, index) => ({
    id: `past_${index}`,
    role: index % 2 === 0 ? ("user" as const) : ("assistant" as const),
    content: index === turns * 2 - 1 ? newest : "I took the train, because it is cheaper than flying.",
    createdAt: new Date().toISOString(),
  }));
  changed(backend, conversation, { messages: [...conversation.messages, ...said] });
}

/** What one turn costs, and what the page holds after it. */
async function turn(page: Page, browser: CDPSession): Promise<string> {
  await button(page, "Switch to typing").click();
  const before = await busySeconds(browser);
  await page.getByLabel("Chat message").fill("I like long train rides.");
  await button(page, "Send message").click();
  await page.waitForFunction('document.querySelector("textarea")?.value === ""');
  await page.waitForTimeout(3000);
  const work = Math.round(((await busySeconds(browser)) - before) * 1000);
  return `${work} ms of work, ${((await heldBytes(browser)) / 1e6).toFixed(1)} MB held`;
}
