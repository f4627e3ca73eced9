// Not read by the app: reviewed texts for simulated learners, judges, topics and the conversation policy.
import { type ReviewedTextRows, template, value, type Wording } from "../row";

/** Texts that were reviewed together. A changed text moves to a call with higher numbers. */
const reviewedAt = (
  version: number,
  sourceSequence: number,
  texts: Readonly<Record<string, Wording>>,
): ReviewedTextRows =>
  Object.fromEntries(Object.entries(texts).map(([unitId, text]) => [unitId, { text, version, sourceSequence }]));

const topicContract = [
  "# Topic",
  "Return one JSON object with these fields and no others:",
  "- `title`, `type`, `targetLearner`, `summary`: one short text each.",
  "- `youWillLearn`: up to three short texts.",
  "- `background`: what both sides know before they speak.",
  "- `materials`: the facts, pictures and stories of the topic, each with an `id`.",
  "- `worldContext`: facts that stay true whatever the learner says.",
  "- `goals`: six goals, each with an `id`, an `objective` and its criteria.",
  "- `statements`: what the coach says before the learner's first turn.",
  "- `openingTurn`: one line that the learner can answer at once.",
  "- `completion`: `requiredGoalIds` and how the talk ends.",
];

const sentenceBuilding =
  "Contract for `sentence_building`. Give words and a situation; the learner builds sentences that they could really use there.";

const commonRules =
  "Speak at the learner's level, use as much of their native language as they chose, follow their correction mode, and let them lead every next turn.";

export const reviewedProduction = {
  ...reviewedAt(2, 3, {
    "IN-0276": topicContract,
    "IN-1211": "Read each script in its own language.",
    "IN-1217": "You are an independent reviewer of synthetic conversations between a learner and a coach.",
    "IN-1224": "You are a shy A1 learner who answers in single words.",
    "IN-1225": "You are a talkative A1 learner who mixes in your native language.",
    "IN-1228": "Narrate the story as written.",
    "IN-1229": "Pause where the script marks a checkpoint.",
    "IN-1230": "At a checkpoint, respond to the learner before the story goes on.",
    "IN-1231": "Never give away what happens next.",
    "IN-1600": "Play the learner that the persona describes, and stay in that role.",
    "IN-1601": "Answer only what a learner at this level could say.",
    "IN-1602": "Say nothing about being a simulation.",
    "IN-1618": "Play an adult A1 learner in a role play. Use short sentences with typical mistakes.",
    "IN-1624": "Score the learner's whole experience from 1 (worst) to 5 (best), with one reason.",
    "IN-1625": "An exact quote from the conversation, without changes.",
    "IN-1626": "Play a reader who asks the coach short questions about the article.",
    "IN-1627": "Play a learner who answers the coach's last line.",
    "IN-1632": "Count for each criterion how many samples of set A and of set B meet it.",
  }),
  ...reviewedAt(3, 4, {
    "IN-1203": "Add one small change to the main thread.",
    "IN-1208": "Answer the learner's actual request first.",
    "IN-1209": "Change the form of the talk before you suggest ending it.",
    "IN-1210": "Read the approved script aloud, word for word.",
    "IN-1218": "Judge only what the conversation shows.",
    "IN-1219": "Support every finding with an exact quote.",
    "IN-1220": "Name the turn in which each problem begins.",
    "IN-1222": "Return one verdict for each criterion.",
    "IN-1223": "You are an A1 learner who wants to speak but often lacks a word.",
    "IN-1232": "Write one opening line that the learner can answer at once.",
    "IN-1603": "End the simulated conversation when the learner would.",
    "IN-1605": "Review the supplied conversations one by one, and return one result for each id.",
    "IN-1610": "Check the generated candidate against its contract, and list every issue code that applies.",
    "IN-1611": "Judge for each case whether the coach decided rightly to teach, confirm or leave an expression alone.",
    "IN-1612": "Outline each article in 30 to 400 characters, so that repeated stories can be found.",
    "IN-1615": "Play the adult learner that the persona describes.",
    "IN-1617": "Check each candidate topic independently of its author.",
    "IN-1619": "Judge a synthetic first visit: did the learner know what to do, and did they speak?",
    "IN-1621": "Check each further candidate topic independently of its author.",
    "IN-1623": "Audit the tutor's replies, and return one result for each case id.",
    "IN-1633": "Speak the learner's words exactly as written, errors and changes of language included.",
    "IN-1700": ["1. Opening of free chat for new learners", "Begin with something easy to answer.", commonRules],
    "IN-1701": ["2. Free chat in its regular phase", "Go on from what the learner cares about.", commonRules],
    "IN-1702": ["3. Speaking review", "Practise one sentence of the learner at a time.", commonRules],
    "IN-1703": ["4. Questions while reading or listening", "Answer from the text, then return to it.", commonRules],
    "IN-1704": [
      "11. Role play, troubleshooting, bill and schedule checks",
      "Stay in the role until the problem is solved.",
      commonRules,
    ],
    "IN-1705": ["12. Every scene", commonRules],
  }),
  ...reviewedAt(3, 5, {
    "IN-1201": "Make the scene concrete at once.",
    "IN-1202": "Take up one detail the learner gave.",
    "IN-1204": "Let the learner decide what happens next.",
    "IN-1212": template("The improved sentence, in ", value("DELIVERY.targetLanguageName"), "."),
    "IN-1213": template("Why the sentence was changed, in ", value("DELIVERY.noteLanguage"), "."),
    "IN-1214": template("One piece of feedback on the answer, in ", value("DELIVERY.noteLanguage"), "."),
    "IN-1215": template("A short note on the whole talk, in ", value("DELIVERY.noteLanguage"), "."),
    "IN-1216": template(
      "Illustrate the current passage of “",
      value("ARTICLE.title"),
      "”, without text in the picture.\nStory: ",
      value("ARTICLE.fullText"),
      "\nPassage: ",
      value("ARTICLE.currentPassage"),
    ),
    "IN-1221": "Don't reward length or politeness.",
    "IN-1607": template(value("SIMULATION.personaInstructions"), value("SIMULATION.visiblePicturesSuffix")),
    "IN-1608": template("\u2014 The learner sees: ", value("SIMULATION.visiblePictureDetails")),
    "IN-1609": template(
      "Conversation so far: ",
      value("SIMULATION.visibleConversation"),
      value("SIMULATION.visiblePicturesBlock"),
      "\nNow: ",
      value("SIMULATION.currentSituation"),
    ),
    "IN-1613": template(
      "Play an A1 learner. Personality: ",
      value("SIMULATION.personality"),
      " Style: ",
      value("SIMULATION.responseStyle"),
    ),
    "IN-1628": template(
      "Play a Chinese-speaking learner at A1 to A2. Age: ",
      value("SIMULATION.age"),
      " Personality: ",
      value("SIMULATION.personality"),
      " State at the start: ",
      value("SIMULATION.initialState"),
      " Style: ",
      value("SIMULATION.responseStyle"),
      " Entry: ",
      value("SIMULATION.entryInstructions"),
    ),
    "IN-1630": template(value("IMAGE.scene"), " Show it as a still life: objects only, no people."),
  }),
  ...reviewedAt(4, 6, {
    "IN-1205": "Change the scene, the form or the angle.",
    "IN-1206": "Develop the most valuable thread into a result.",
    "IN-1614": "Review the free chat against the supplied criteria, with exact quotes and turn numbers.",
    "IN-1616": "Generate candidate topics for review only, each with six goals of which three are required.",
    "IN-1620": "Generate further candidate topics that repeat none of those supplied.",
    "IN-1629": "Analyse the completed conversation, and summarise it in Chinese.",
  }),
  ...reviewedAt(5, 8, {
    "IN-1631":
      "Audit real topic conversations. Assign each defect to `topic_generator`, `topic_qa`, `topic_next_turn` or `program`.",
  }),
  "IN-0285": {
    text: sentenceBuilding,
    reviewedText: `# Sentence building\n${sentenceBuilding}`,
    version: 2,
    sourceSequence: 4,
  },
} satisfies ReviewedTextRows;
