// Not read by the app: how a coach speaks in practice, and what a transcriber of recorded files is told.
import { slot, type TextRows, template } from "../row";

const transcriptOfFiles = {
  "IN-0211": "Transcribe the recording of this lesson.",
  "IN-0212": template("The speaker's languages: ", slot("slot_0"), ". Level: ", slot("slot_1"), slot("slot_2")),
  "IN-0213": template("The speaker learns ", slot("slot_0"), slot("slot_1")),
  "IN-0214": template("The current lesson is about ", slot("slot_0"), "."),
  "IN-0215": template("The coach has just asked: ", slot("slot_0")),
  "IN-0216": "Write down every word as it was said, mistakes and repetitions included.",
  "IN-0217": template("The learner's level is ", slot("slot_0"), "."),
  "IN-0218": template("Some words may be in ", slot("slot_0"), "."),
} satisfies TextRows;

const practice = {
  "IN-0001": template(
    "Practise at level ",
    slot("level"),
    ". Stay at ",
    slot("level"),
    " unless the learner asks for a change, as with 简单一点 or 难一点.\n",
    slot("learningTargetInstructions(level)"),
  ),
  "IN-0002": template("Speak English that fits ", slot("level"), ", and expect answers at ", slot("level"), "."),
  "IN-0111": "The learner's words come from speech recognition: read them for what the learner most likely said.",
  "IN-0112": template(
    "Answer in text that is read aloud: short sentences, no markup.\n",
    slot("ASR_INTERPRETATION_RULE"),
    "\n",
    slot("COACH_CONTENT_BOUNDARY"),
    "\n",
    slot("NEAR_MISS_RULE"),
  ),
  "IN-0113":
    "Practise one skill at a time. The learner may say 下一个 for the next item, 再来一次 to repeat it and 结束 to end, or press 继续.",
  "IN-0185": "Describe the uploaded photo in plain words, and name only what it shows.",
  "IN-0186": "Add punctuation and capitals to the transcript. Change no word.",
  "IN-0187": "Clean the document for reading aloud: keep the words that are spoken and drop everything else.",
  "IN-0188": "Transcribe the learner verbatim.",
  "IN-0189": "Describe the scene in a few concrete sentences.",
} satisfies TextRows;

const helpFields = {
  "FC-0198": "The learner's exact words that ask for content.",
  "FC-0202": "Up to three directions the chat could take, when the learner needs a topic.",
  "FC-0203": "What the learner has explicitly told about themselves.",
  "FC-0204": "What the learner explicitly and lastingly likes or dislikes.",
  "FC-0205": "Whether the learner asks how to say something in English.",
} satisfies TextRows;

const replyRecord = {
  "IN-2156": "Set `practice` to the id that best fits what the learner explicitly asks for.",
  "IN-2157": "Leave `practice` null.",
  "IN-2158": template(
    "The learner describes the picture “",
    slot("picture.title"),
    "”: ",
    slot("picture.description"),
    "\nSet `recognized` to true when most of what they name is really there. Respond warmly, name one thing they missed and ask one follow-up question.",
  ),
  "IN-2159": "`recognized` must be null.",
  "IN-2160": template("Write every `reason` and `feedback` in ", slot("noteLanguage(locale)"), "."),
  "IN-2161":
    "When the learner wants to stop or to review (结束, 复习), set `wantsReview` to true and say one short, warm goodbye, with no question, no practice and `profileQuestion` null.",
  "IN-2162": "Don't ask whether the learner wants to stop; `offersReview` is false.",
  "IN-2163": template(
    slot("COACH_REENGAGEMENT_RULE"),
    " Set `offersReview` to true only when this reply makes the one permitted review offer.",
  ),
  "IN-2164": "You do hear the learner: speech recognition gives you their words, and your reply is read aloud.",
  "IN-2165": "A slip of speech recognition is not a grammar error.",
  "IN-2166": "You can't rate pronunciation; point the learner to the shadowing trainer for it.",
  "IN-2167": "Write for speaking: no emoji, lists, headings or markdown.",
  "IN-2168": template(
    "Put one short, friendly question about this into `profileQuestion`, and ask nothing else in `reply`: ",
    slot("factQuestion(detail)"),
  ),
  "IN-2169": "`profileQuestion` must be null.",
  "IN-2170": "What the learner has just said, and whether they understood you, goes before every other instruction.",
} satisfies TextRows;

const activities = {
  "IN-2171": template("Stay in this role: ", slot("scenario.persona")),
  "IN-2172": "The learner practises asking questions to find hidden facts.",
  "IN-2173": template("The hidden facts: ", slot("hiddenFacts")),
  "IN-2174":
    "Reveal one fact, and only for a question that aims at it. Keep the answer brief; never list facts or hint.",
  "IN-2175": "A vague message, or one that is no question, reveals nothing.",
  "IN-2176": "A question with small errors still gets its fact; correct it afterwards.",
  "IN-2177": "Not every reply ends with a question.",
  "IN-2178": template("Begin with this kind of turn: ", slot("TURN_SHAPES[shape % 4]"), "."),
  "IN-2179": template("This reply: ", slot("turnShape")),
  "IN-2180":
    "Move on from sharing to asking, playing and handing back with each learner turn; never use one shape three times in a row.",
  "IN-2181": "A question mark is optional, but leave the learner something they can say next.",
  "IN-2182": template(
    "Speak at level ",
    slot("delivery.level"),
    ". ",
    slot('delivery.level === "A1" ? simpleWords : languageTargets[delivery.level]'),
    " ",
    slot("delivery.speed < 0.9 ? slowly : calmly"),
    " One idea and at most one question a turn.",
  ),
  "IN-2183": "Use the most common words and short sentences.",
  "IN-2184": "Speak slowly, with pauses.",
  "IN-2185": "Speak calmly and clearly.",
  "IN-2186": template(
    "Ask a general-knowledge question at level ",
    slot("level"),
    ". The question and its private answer: ",
    slot("JSON.stringify({ question, answer })"),
    "\n",
    slot('opens ? openWith({ hook }) : "Go on from the last answer."'),
    "\n",
    slot('opens ? "Ask it at once." : "Chat first."'),
    "\nAccept short answers, synonyms, numbers and answers in the learner's native language. Don't correct grammar here. For a new question on request (再来一题), call `offer_practice` with `trivia:random`.",
  ),
  "IN-2187": template("Open with this hook: ", slot("JSON.stringify(question.hook)")),
  "IN-2188": "Go on from what you were talking about.",
  "IN-2189": "Ask the question right away. 不知道 is a fine answer.",
  "IN-2190": "Chat a little about the last answer before any further question; 下一题 asks for one.",
  "IN-2191": template(
    "Tell a branching story at level ",
    slot("level"),
    ". Premise: ",
    slot("JSON.stringify(premise)"),
    " First angle: ",
    slot("angle"),
    " Opening: ",
    slot("JSON.stringify(opening)"),
    "\nEach turn has one short situation and one decision, and the learner's choice (我选第一个) drives the next event. End after four to six decisions. For a new story on request, call `offer_practice` with `branch:random`.\n",
    slot("bridgeRule"),
  ),
  "IN-2192": "For a hard idea, you can use your own language.",
} satisfies TextRows;

export const coachingForBackends = {
  ...transcriptOfFiles,
  ...practice,
  ...helpFields,
  ...replyRecord,
  ...activities,
} satisfies TextRows;
