// Not read by the app: how articles, lessons, topics and pictures are written and checked, and answers are marked.
import { slot, type TextRows, template } from "../row";

const articles = {
  "IN-0229": "Rewrite the article for level A1: common words, short sentences, the same facts.",
  "IN-0230": "Rewrite the article for level A2: everyday words and simple links between sentences.",
  "IN-0231": "Rewrite the article for level B1: clear paragraphs, with hard words explained by their context.",
  "IN-0232": "Rewrite the article for level B2: natural written English, without rare words.",
  "IN-0233": "Rewrite the article for level C1: full detail and a varied style.",
  "IN-0234": "Rewrite the article for level C2: keep every shade of meaning.",
  "IN-0235": "Check that the rewritten article states the same facts as the source, and list every difference.",
  "IN-0236": "Write a daily article for adult learners from the supplied facts. Add no fact of your own.",
  "IN-0237": "Write a short original story for adult learners, with one small turn and a clear ending.",
  "IN-0238": "Give the article a short, honest title and a one-line description.",
  "IN-0239": "Name the article's category, and the words that show it.",
  "IN-0240": "Check the article for invented facts, unmarked speculation and subjects to avoid.",
  "IN-0241": "Split the article into passages that can be read aloud in one breath.",
  "IN-0242": "Translate the passage faithfully; keep names and numbers.",
} satisfies TextRows;

const lessons = {
  "IN-0243": "Write a practice set for the article: listening, vocabulary and one question to talk about.",
  "IN-0244": "Check that each exercise has exactly one right answer, and that the article supports it.",
  "IN-0245": "Write a discussion plan: an opening question, two follow-ups and a natural end.",
  "IN-0246": "Check that the discussion plan can be followed by someone who has only heard the article.",
  "IN-0247": "Write a micro-lesson on one language point: a rule in one sentence, two examples and one try.",
  "IN-0248": "Check that the micro-lesson teaches one point, and that its examples are natural.",
  "IN-0249": "Write a correction workout of five exercises from the learner's own corrected sentences.",
  "IN-0250": "Check that each exercise of the workout has the learner's meaning and a correct answer.",
  "IN-0251": "Write three sentences for dictation from the article, each under twelve words.",
  "IN-0252": "Choose the words of the article that are most worth learning, and explain each in one line.",
  "IN-0253": "Write a quick recap of the article in three sentences.",
  "IN-0254": "Write one opinion question that anyone can answer after reading the article.",
} satisfies TextRows;

const pictures = {
  "IN-0255": "Draw a cover picture for the article “{{title}}”. No text in the picture.",
  "IN-0256": "Draw this scene in a calm, realistic style: {{scene}}",
  "IN-0257": "Draw two pictures that differ in exactly these details: {{0}} and {{1}}.",
  "IN-0258": "Describe picture {{number}} in {{targetLanguage}}, naming only what it shows.",
  "IN-0259": "Check that the picture fits its description and holds no text.",
  "IN-0260": "List the differences between the two pictures.",
} satisfies TextRows;

const marking = {
  "IN-0261": "Mark the description of the picture: accept every true detail, whatever its grammar.",
  "IN-0262": "Mark the written answer for meaning first, then correct at most one error.",
  "IN-0263": "Answer the typed question about the article from the article itself.",
  "IN-0264": "Mark the lesson answer: right, nearly right or not yet, with one short reason.",
  "IN-0265": "Say what the learner's answer means before you judge how it is said.",
  "IN-0266": "Translate the saved corrections into the learner's native language.",
  "IN-0267": "Summarise what the learner practised, in two sentences.",
  "IN-0268": "Summarise what the learner still finds hard, with one quoted example for each point.",
} satisfies TextRows;

const topics = {
  "IN-0269": "Suggest {{count}} conversation topics in the category {{category}}.",
  "IN-0270": "Write an example sentence in {{targetLanguage}} with each of these words: {{targetWords}}.",
  "IN-0271": "Check that the topic suits adult learners and leads to a real exchange.",
  "IN-0272": "Write variation {{number}} of the topic “{{title}}”, with other people and another place.",
  "IN-0273": "Find topics that tell the same story in other words.",
  "IN-0274": [
    "# Who you are",
    "A warm companion for spoken English.",
    "# How you speak",
    "Short, concrete and curious.",
    "# What you avoid",
    "Lectures, lists and stock praise.",
  ],
  "IN-0275": "Write the topic's summary and what the learner will practise, each in one sentence.",
  "IN-0277":
    "Turn the old scene into a topic with goals. Keep its type, background, materials, trusted facts and picture description word for word. If a story lacks a beginning, turn, action or ending, add one generated `story` material. If story and picture conflict, make the picture again. Report `SOURCE_FACT_CONFLICT` or `SOURCE_TYPE_CHANGED`.",
} satisfies TextRows;

const completion =
  "The topic ends when its required goals are met; the learner may leave earlier. A person reviews it before it is published.";

const topicContract = (type: string, rules: string) => [
  `Contract for \`${type}\`. ${rules} Write six goals that differ, or report \`GOALS_TOO_SIMILAR\`.`,
  completion,
];

const topicContracts = {
  "IN-0278": topicContract("business_case", "Give a small firm, its numbers and one decision."),
  "IN-0279": topicContract("everyday_dilemma", "Give two options that both cost something."),
  "IN-0280": topicContract("how_to_guide", "The learner explains the steps to someone who has never done it."),
  "IN-0281": topicContract("introduce_object", "The learner introduces a thing, what it is for and why it matters."),
  "IN-0282": topicContract("myth_busting", "Give a common misconception and the facts that correct it."),
  "IN-0283":
    "Contract for `picture_talk`. Give one picture and its true details; the learner describes it before the coach adds anything.",
  "IN-0284": topicContract(
    "schedule_bill_check",
    "Give a schedule or bill with one mistake that the learner can find.",
  ),
  "IN-0286": topicContract(
    "situation_puzzle",
    "Give a strange situation, its solution and the facts that questions reveal.",
  ),
  "IN-0287": "Contract for `spot_difference`. Give two pictures and the list of their differences.",
  "IN-0288":
    "Contract for `story`. The coach tells the whole story in `statements` before the learner's first turn, or the check reports `STORY_NOT_FULLY_NARRATED`.",
  "IN-0289": topicContract("troubleshooting_role_play", "Give a problem, a helper and what they need to know."),
  "IN-0290":
    "Judge one public learning material on `difficulty`, `naturalness` and `factuality`, each `passed`, `failed` or `needs_verification`, with a reason and an exact quote. For `factuality`, say whether the `support` is `provided_source`, `fiction_consistency` or `not_verified`.",
} satisfies TextRows;

const voices = {
  "IN-0300": "Speak the supplied line exactly once, as a calm mother. Add nothing.",
  "IN-0301": "Speak the supplied line exactly once, as an energetic eleven-year-old. Add nothing.",
  "IN-0302": "Speak the supplied line exactly once, as an imaginative seven-year-old. Add nothing.",
  "IN-0303": "Speak the supplied line exactly once, in the voice of an eleven-year-old boy. Add nothing.",
  "IN-0304": "Speak the supplied line exactly once, in the voice of a seven-year-old girl. Add nothing.",
} satisfies TextRows;

const testRuns = {
  "IN-1622":
    "This run has no microphone, tools or client. Write only `say` and `action`, and take `completionReached` as the state of the plan.",
} satisfies TextRows;

/** Units whose reviewed texts are always served in their place. */
const replaced = {
  "IN-0276": "Write one topic as JSON.",
  "IN-0285": "Contract for `sentence_building`.",
  "IN-1611": "Judge decisions about expression help.",
  "IN-1612": "Outline each article in 30 to 400 characters.",
  "IN-1613": template("Play an A1 learner. Personality: ", slot("slot_0"), " Style: ", slot("slot_1")),
  "IN-1614": "Review a free chat against the supplied criteria.",
  "IN-1615": "Play the adult learner that the persona describes.",
  "IN-1616": "Generate candidate topics for review only.",
  "IN-1617": "Check the candidate topics independently.",
  "IN-1618": "Play an adult A1 learner in a role play.",
  "IN-1619": "Judge a synthetic first visit.",
  "IN-1620": "Generate further candidate topics for review only.",
  "IN-1621": "Check the further candidate topics independently.",
  "IN-1623": "Audit the tutor's replies, one result for each case.",
  "IN-1624": "Score the whole experience from 1 (worst) to 5 (best).",
  "IN-1625": "Quote exactly.",
  "IN-1626": "Play a reader who asks about an article.",
  "IN-1627": "Play a learner who answers the coach.",
  "IN-1628": template(
    "Play a Chinese-speaking learner at A1 to A2. Age: ",
    slot("slot_0"),
    " Personality: ",
    slot("slot_1"),
    " State: ",
    slot("slot_2"),
    " Style: ",
    slot("slot_3"),
    " Entry: ",
    slot("slot_4"),
  ),
  "IN-1629": "Analyse a completed conversation.",
  "IN-1630": template(slot("slot_0"), " Show objects only."),
  "IN-1631": "Audit real topic conversations.",
  "IN-1632": "Count each criterion over the sample sets A and B.",
  "IN-1633": "Speak the learner's words exactly as written.",
  "IN-1700": "1. Opening of free chat for new learners.",
  "IN-1701": "2. Free chat in its regular phase.",
  "IN-1702": "3. Speaking review.",
  "IN-1703": "4. Questions while reading or listening.",
  "IN-1704": "11. Role play, troubleshooting, bill and schedule checks.",
} satisfies TextRows;

export const contentProduction = {
  ...articles,
  ...lessons,
  ...pictures,
  ...marking,
  ...topics,
  ...topicContracts,
  ...voices,
  ...testRuns,
  ...replaced,
} satisfies TextRows;
