/*
 * Runs two lists of phrases through the stop check, one that must end the conversation and one
 * that must not.
 */
import { expect, test } from "vitest";
import { isExplicitConversationStop } from "./stop-phrases";

const stops = `结束对话|请结束我们的对话|关闭聊天|我现在不想再聊下去了|能不能结束这次对话吗|今天就到这里吧|这次先到这里结束吧|不聊了|结束
停止一下|可以停吗|下次再聊|够了。|再见！|结束吧|我不想继续了。|先这样吧|STOP|stop for now|finish the talk|quit this session.
I want to stop the chat now.|We have to finish now!!|lets end this conversation for today|can we end the session now?|Can we stop?
Goodbye!|I'm done.|that's all for today|I need to go|no more|Let's call it a day|Please stop, thank you|bye, thank you very much
Bye, thanks|ok. goodbye|Great talk and please stop now`;

/**
 * Near misses matter here: "ok. goodbye" stops because the full stop splits off a clause, but the
 * comma in "OK, goodbye" doesn't. The last two entries are blank texts.
 */
const others = `Don't stop|Stop talking|I want to stop the music|I have to go now|Bye bye|Thanks, bye!|Thank you, bye|OK, goodbye
stop and let's talk about music|That’s all|我们结束吧|好的，再见|他说“结束对话”|She said "stop the chat" to me|"Goodbye!"| |`;

test.each([
  [true, stops],
  [false, others],
])("a request to stop is told from a mention of stopping: %s", (expected, texts) => {
  // Collecting the misjudged phrases makes a failure name them all.
  const wrong = texts.split(/[|\n]/).filter((text) => isExplicitConversationStop(text) !== expected);
  expect(wrong).toEqual([]);
});
