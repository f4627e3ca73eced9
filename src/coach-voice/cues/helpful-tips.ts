/*
 * Now and then has the model append one reassuring sentence to its reply. What was already given
 * isn't stored: the coach's own messages are searched with the patterns kept beside the sentences.
 */
import { learnerTurnCount, type Messages } from "./said-so-far";

/**
 * Each sentence must match its own pattern, or the coach's tip would go unnoticed afterwards. The
 * order here is the order in which the tips come.
 */
const tips = [
  {
    category: "native",
    sentence: "A hard idea can start in your native language.",
    given:
      /a hard idea can start in your native language|you can use your native language when an idea is hard|if .{0,20} hard .{0,20} use (?:your )?(?:native language|chinese)|可以.{0,12}(?:母语|中文).{0,12}(?:说|提问)|用.{0,8}(?:母语|中文).{0,10}(?:也可以|告诉我)/i,
  },
  {
    category: "confidence",
    sentence: "A short answer is enough—take your time.",
    given: /a short answer is enough.{0,12}take your time|简短回答.{0,8}(?:就可以|也可以)|不用紧张|慢慢来/i,
  },
  {
    category: "software",
    sentence: 'If I speak too fast, say "slower."',
    given: /if i speak too fast, say ["“]slower[.”"]|我说得太快.{0,12}(?:慢一点|调慢)/i,
  },
] as const;

type TipCategory = (typeof tips)[number]["category"];

/** The kind of tip that a text already gives. */
export function conversationTipCategory(text: string): TipCategory | undefined {
  return tips.findLast(({ given }) => given.test(text))?.category;
}

/** On every fifth turn one short sentence that helps to go on, unless the coach has given one lately. */
export function conversationTipCue(messages: Messages): string {
  const turns = learnerTurnCount(messages);
  // Lets 3, 8, 13 and so on through, which also keeps the division below whole.
  if (turns < 3 || (turns - 3) % 5 !== 0) return "";
  const coach = messages.flatMap(({ role, content }) => (role === "assistant" && content?.trim() ? content : []));
  // A recent tip of any category blocks the next one, not just the same tip.
  if (coach.slice(-4).some((text) => conversationTipCategory(text))) return "";
  // 8 turns give 5 / 5 = 1, confidence; 18 give 3 % 3 = 0, native again.
  const { category, sentence } = tips[((turns - 3) / 5) % tips.length]!;
  return `HELPFUL TIP (${category}): After your useful reply and the next action, append exactly this one short sentence: ${sentence} Don't ask the learner to acknowledge the tip. It is not a question of the conversation plan.`;
}
