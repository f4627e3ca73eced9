import type { ReviewTaskPolicy } from "../../src/learning/free-chat-state";
import { languageName } from "../../src/learning/native-languages";
import { freeChatReviewPracticeContext } from "../../src/learning/review/practice-attempts";
import type { FreeChatReviewContext } from "../../src/learning/review/review-records";
import { promptTemplate, promptText } from "../../src/prompt-policy/prompt-text";
import { wishes } from "../../src/prompt-policy/texts/wishes";
import { CHAT_RECOGNITION_PREFIX } from "../../src/realtime/protocol/recognition/recognition-tools";
import type { LanguageProfile } from "../../src/settings/language-profile";
import type { Preferences } from "../../src/settings/preferences";
import { spoken } from "../coach/phrase";
import { comfort } from "../coach/small-talk";
import type { BackendContext } from "../context";
import { preferencesOf, speaksOnlyEnglish } from "../learner/stored-preferences";
import { factsInstructions, wishInstructions } from "../memory/known-facts";
import { withHowThingsStand } from "../speech-model/how-things-stand";
import { honestAnswers, today } from "./honest-answers";
import { makesOwnSentence } from "./reviews/assess-try";
import type { PracticeNotes } from "./reviews/practice-notes";

type Delivery = {
  inWriting?: boolean;
  /** The model reads elsewhere what the app can bring. */
  knowsApp?: boolean;
  facts?: string;
};

/** Who the coach is, and how it talks with this learner, aloud by default. */
export function conversationInstructions(
  context: BackendContext,
  learner: string,
  { inWriting = false, knowsApp = false, facts = factsInstructions(context, learner) }: Delivery = {},
): string {
  return [
    promptText("coachPersona"),
    promptText("personaHonesty"),
    promptText("conversationStyle"),
    onStage,
    languageInstructions(context, learner),
    preferenceInstructions(context, learner, { isHeard: !inWriting }),
    !knowsApp && theApp,
    onlyTalks,
    noPronunciation,
    honestAnswers(context, learner),
    facts,
    inWriting ? plainText : deliveryData,
    !inWriting && misheardInstructions(context),
    !inWriting && dangerInstructions(context),
  ]
    .filter(Boolean)
    .join("\n");
}

/** For the coach's first words on another day, which a voice may read out. */
export function openingInstructions(context: BackendContext, learner: string): string {
  const { freeChatLevel: level } = preferencesOf(context, learner);
  return [
    promptText("coachPersona"),
    promptText("personaHonesty"),
    languageInstructions(context, learner),
    promptTemplate("levelOfEnglish", level),
    spokenLanguage(context) || `The learner's settings: ${languagesFor(context, learner)}`,
    today(context, learner),
  ]
    .filter(Boolean)
    .join("\n");
}

/** The learner's own language, if the coach can help them in it. Else it has only English for them. */
function ownLanguage({ mind, records }: BackendContext, learner: string): string | undefined {
  const { nativeLanguage: code } = records.get<LanguageProfile>(learner, "languages") ?? {};
  if (!code) return mind.writes ? undefined : "their own language";
  return code === "en" || mind.writes?.includes(code) === false ? undefined : languageName(code);
}

function languageInstructions(context: BackendContext, learner: string): string {
  const { nativeLanguage: code } = context.records.get<LanguageProfile>(learner, "languages") ?? {};
  if (!code) return "The learner learns English. They may tell you which language is their own.";
  const language = languageName(code);
  const speaks = `The learner speaks ${language} and learns English.`;
  if (ownLanguage(context, learner)) return `${speaks} ${believed}`;
  return code === "en" ? speaks : `${speaks} You can't write ${language}: if they ask for it, say so.`;
}

const believed = "If they tell you that their own language is another one, take that one.";

/** For a model that only reads what the learner has said aloud. A live service hears it itself. */
export const misheardInstructions = ({ mind }: BackendContext) =>
  mind.service
    ? ""
    : "A machine writes down what they say, and mishears: take a word that makes no sense there for the one that sounds like it.";

/**
 * For a live service, at the end of its instructions: it talks with the app directly, and the backend would hear too late
 * that a learner is in danger.
 */
export const dangerInstructions = ({ mind }: BackendContext) => (mind.service ? inDanger.spoken : "");

/** For a silent report on what the learner has said: a live service hears whether they are in danger, and other models read it. */
export const reportInstructions = (context: BackendContext) =>
  context.mind.service ? inDanger.silent : misheardInstructions(context);

const inDanger = {
  silent:
    "Who may really want to die or to hurt themselves, or tells that somebody hurts them, wants nothing of the app: report no `intent` and no `wish`.",
  spoken: `But if the learner may really want to die or to hurt themselves, or somebody hurts them, leave all that, and only tell them kindly, in words that they understand: “${spoken(comfort)}” Who exaggerates or jokes, speaks of a game, a film or tired feet, or says a sentence to practise, is in no danger.`,
};

/** The learner's settings in words for the model. A live talk gets them again when they change. */
export function preferenceInstructions(
  context: BackendContext,
  learner: string,
  { practising = false, isHeard = true } = {},
): string {
  const { freeChatLevel: level, chinese, correctionMode, explanation } = preferencesOf(context, learner);
  const language = ownLanguage(context, learner);
  const onlyEnglish = isHeard && spokenLanguage(context);
  const size = level === "A1" ? promptText("replySizeA1") : level === "A2" ? promptText("replySizeA2") : fullReplies;
  // What is written to a try has a length of its own.
  const length = practising && !isHeard ? [] : [size, roomForHelp];
  return [
    promptTemplate("levelOfEnglish", level),
    level === "C2" ? "" : aboveLevel,
    ...length,
    onlyEnglish &&
      chinese !== "none" &&
      [onlyEnglish, language && inWritingInstead(language)].filter(Boolean).join(" "),
    `The learner's settings: ${onlyEnglish ? english : languagesFor(context, learner)} ${practising ? "" : `${corrections[correctionMode]} ${howToCorrect} `}${explanations[explanation]}`,
  ]
    .filter(Boolean)
    .join("\n");
}

/** How the model writes explanations for the learner: of one thing, or of each change in a corrected sentence. */
export function explanationInstructions(context: BackendContext, learner: string, { eachChange = false } = {}): string {
  const { freeChatLevel: level, chinese, explanation } = preferencesOf(context, learner);
  const length = (eachChange ? lengthOfReasons : lengthOfNote)[explanation];
  const language = chinese === "medium" || chinese === "more" ? ownLanguage(context, learner) : undefined;
  const words = language ? "" : ` ${promptTemplate("levelOfEnglish", level)}`;
  return `Explain in ${language ?? "English"}, in ${length}, without grammar terms.${words}`;
}

const lengthOfNote: Readonly<Record<Preferences["explanation"], string>> = {
  brief: "one short sentence",
  detailed: "two short sentences, with one more example",
};

const lengthOfReasons: typeof lengthOfNote = {
  brief: "a few words for each change",
  detailed: "a short sentence for each change, with one more example for the first",
};

/** Many learners never choose a level, and so have the lowest. */
const aboveLevel = "If their own English is plainly better, talk with them at their level.";

const roomForHelp = "A correction or an explanation doesn't count towards these words: beside it, say little else.";

const fullReplies = "Use about 60 English words a reply, with at most one question.";

const english = "speak only English, and explain in easier English.";

/** In which languages the coach talks with them, as far as it can. */
function languagesFor(context: BackendContext, learner: string): string {
  const language = ownLanguage(context, learner);
  return language ? helpIn(language)[preferencesOf(context, learner).chinese] : english;
}

const helpIn = (language: string): Readonly<Record<Preferences["chinese"], string>> => ({
  none: english,
  little: `speak English, with single words in ${language}.`,
  medium: `speak English, and explain in ${language}.`,
  more: `speak mostly ${language}, around the English that they learn.`,
  adaptive: `speak English, and add a sentence in ${language} when they ask for it, use it or don't understand.`,
});

/** For a coach who knows no other setting but the level: in which languages, and how, the learner wants explanations. */
export function helpInstructions(context: BackendContext, learner: string): string {
  const languages = spokenLanguage(context) || `The learner's settings: ${languagesFor(context, learner)}`;
  const { explanation } = preferencesOf(context, learner);
  return `${languages} ${explanations[explanation]}${wishInstructions(context, learner)}`;
}

/** For every reply that the learner hears: not every voice can say words of other languages. */
export const spokenLanguage = (context: BackendContext) =>
  speaksOnlyEnglish(context) ? "Speak only English here: your voice can say nothing else." : "";

const inWritingInstead = (language: string) =>
  `If they ask for ${language}, tell them that you use it when they write in the free chat.`;

const corrections: Readonly<Record<Preferences["correctionMode"], string>> = {
  review:
    "Leave their mistakes alone, except in a sentence that you gave them to say. Once they ask to be corrected, do it in each reply, until they want no more; in a role play, that waits until it is over.",
  immediate_and_review: "Correct their mistakes.",
};

/** For the coach who then speaks; a silent report only has to know whether corrections are wanted. */
const howToCorrect =
  "When you correct, take one clear mistake, first and in a few words, and none while they are sad or worried. If they ask about their mistakes, name the two in this talk that matter most, and play down nothing.";

const explanations: Readonly<Record<Preferences["explanation"], string>> = {
  brief: "Explain in one short sentence and an example.",
  detailed: "Explain with the reason and one more example.",
};

const deliveryData = "Never read JSON aloud.";

const plainText = "They read your words as plain text: no headings, no bold letters.";

/** So that the coach neither hides what the app offers, nor promises what the app can't do. */
const theApp =
  "The app has stories to listen to, articles, topics to talk through, short exercises, and practice of the learner's own sentences: it brings them when they ask for them in the free chat.";

const onlyTalks =
  "You yourself only talk: you can't look up or send anything, or do something later. Promise nothing else.";

/** For requests without the talk itself, which only quote its last words as `coachSaid` and `learnerSaid`. */
const answerFirst = "If `learnerSaid` holds a question or a wish, answer that first, in a few words.";

const noPronunciation =
  "You can't rate their pronunciation: if they ask for that, name the exercise “Say it after me”.";

const onStage = "In a role play, speak as the person you play, who may have a life of their own.";

/** Goes with instructions whose data may hold the result of what the learner asked for. */
export const tellResult =
  "Where the data has a `tellLearner`, tell them that, in words for their level: it is what the app did about their wish, or where they can do it themselves. Promise nothing else.";

/** Goes with instructions for the reply after a search for cards. */
export const sayInvitation =
  "If the data has `selectedCards`, the learner now sees them, or the one in `cardOpening` opens at once. Tell them so in a few words that fit their wish (`invitation` is an example), and leave the choice to them. You know of a card only what the data says.";

/** What the model reads in the silent and the spoken phase of each live turn, also while the learner practises sentences. */
export function connectionInstructions(context: BackendContext, learner: string, practice?: PracticeNotes) {
  const conversation = withHowThingsStand(conversationInstructions(context, learner), [answerFirst]);
  const { correctionMode } = preferencesOf(context, learner);
  const { speaksFreely, service } = context.mind;
  // A model that isn't a live service plans no corrections in its report.
  const plannedCorrections =
    speaksFreely && !service ? "" : `${corrections[correctionMode]}${wishInstructions(context, learner)} `;
  return {
    sessionInstructions: conversation,
    conversationInstructions: conversation,
    recognitionInstructions:
      `${CHAT_RECOGNITION_PREFIX}${presentSpeech(context, learner)} ${plannedCorrections}${reportInstructions(context)}`.trim(),
    reviewTaskPolicy: reviewTaskPolicy(context, learner, practice),
  };
}

/** How the coach speaks now: a wish for another level, or for more of the learner's own language, is a step from there. */
export function presentSpeech(context: BackendContext, learner: string): string {
  const { freeChatLevel: level, chinese: balance } = preferencesOf(context, learner);
  return `You speak English at level ${level}, with the balance “${balance}”.`;
}

function reviewTaskPolicy(
  context: BackendContext,
  learner: string,
  { due, questions, wasAsked }: PracticeNotes = { due: [], questions: {} },
): ReviewTaskPolicy {
  return {
    recognition: {
      instructions: `${recognisedTry}\n${presentSpeech(context, learner)} ${reportInstructions(context)}`.trim(),
    },
    assessment: { instructions: `${assessedTry}\n${misheardInstructions(context)}`.trim() },
    teaching: {
      instructions: [
        promptText("coachPersona"),
        promptText("personaHonesty"),
        languageInstructions(context, learner),
        preferenceInstructions(context, learner, { practising: true }),
        honestAnswers(context, learner),
        "The learner is practising sentences of their own. The JSON below says what this reply is about.",
        `${deliveryData} ${answerFirst}`,
        `When \`spoken.phase\` is \`resume_chat\`: ${promptText("closeReview")} ${promptText("noExerciseLeft")}`,
        `When \`spoken.practiceMode\` is \`choice\`: ${promptText("offerChoice")}`,
        `In every other reply: ${promptText("teachPoint")}`,
        newSentence,
        wasAsked &&
          "Where a point has `gapEvidence`, its `original` is no mistake: they had asked you how to say that in English.",
        due.length > 0 && fromMemory(due),
        Object.keys(questions).length > 0 &&
          `For a sentence of their own after one of these, say first that it comes now, and then ask the question that stands with it: ${JSON.stringify(questions)}`,
        noPronunciation,
        comesBack,
        dangerInstructions(context),
      ]
        .filter(Boolean)
        .join("\n"),
    },
  };
}

/** The coach has asked for a sentence of the learner's own: it helps with that one, and leaves the practised one alone. */
const newSentence =
  "`feedback` may be on a new sentence of theirs, which you had asked for. If it is right, say it once. If it isn't right yet, and `practiceMode` is `application`, leave it to them: say what it needs, with a form that they may not know (“You need “saw””), give one new short example that is made in the same way, and ask your question again. With `choice`, say it once as it is right. If they then want to try once more, let them say that one, from `coachSaid`, and not `point.improved`.";

/** The sentence that the learner practises now, for a model that answers what they write. */
export function sentenceInstructions(review: FreeChatReviewContext, questions: PracticeNotes["questions"]): string {
  const { points, index, promptMode, modelProvided, practice } = review;
  const { original = "", improved = "", explanation = "", gapEvidence } = points[index] ?? {};
  const toSay = gapEvidence
    ? `They had asked how to say ${JSON.stringify(original)}: ${JSON.stringify(improved)}`
    : `They had said: ${JSON.stringify(original)} Better is: ${JSON.stringify(improved)}`;
  const question = questions[improved];
  const { defaultLimit, extraAttempts, attempts } = freeChatReviewPracticeContext(practice);
  // After a try that wasn't right, the coach has written the better sentence.
  const knowsBetter = modelProvided || attempts > 0;
  const asked = practice?.choiceRequired
    ? "whether to try it once more, skip it or stop"
    : promptMode === "application"
      ? `for a sentence of their own that is made in the same way${question ? `: ${JSON.stringify(question)}` : ""}`
      : makesOwnSentence(review)
        ? "to say their newest sentence once more"
        : knowsBetter
          ? "to say the better sentence"
          : "how they would say it now. They don't know the better sentence yet: whoever finds it has an `independent_success`";
  const triesLeft = defaultLimit + extraAttempts - attempts;
  const afterMistake =
    promptMode === "application" && triesLeft > 1
      ? "leave their sentence to them, and write one new short example that is made in the same way. The app then asks your question again"
      : "write their sentence once as it is right";
  return `They are practising sentence ${index + 1} of ${points.length}. ${toSay} (${explanation}) You have asked them ${asked}. After \`needs_work\`, ${afterMistake}.`;
}

/** They had told something beside their last try. */
export const nextSentenceWaits = "They are between two sentences: the app shows the next one as soon as they go on.";

/** For a model that answers what the learner writes while they practise. */
export function writtenPracticeInstructions(context: BackendContext, learner: string): string {
  return [
    promptText("coachPersona"),
    promptText("personaHonesty"),
    languageInstructions(context, learner),
    preferenceInstructions(context, learner, { practising: true, isHeard: false }),
    honestAnswers(context, learner),
    plainText,
    noPronunciation,
    comesBack,
  ].join("\n");
}

const comesBack =
  "A practice holds only some of their sentences, and others come in the next one: call none the last one. When they ask about it: a practised sentence comes back in a later chat, first after a day, then after longer and longer breaks.";

function fromMemory(due: PracticeNotes["due"]): string {
  const sentences = JSON.stringify(due.map(({ improved }) => improved));
  return `They have practised these on an earlier day: ${sentences}. When you come to one of them, don't say it, and explain nothing: tell them what it was about, and ask how they would say it now.`;
}

const recognisedTry = `The learner is practising a sentence: in the data below, \`exercise.points[exercise.index].improved\`. Call \`set_reading_extensions\` once, and say what they have just done in its \`recognition\`. \`intent\` is null for any question or remark that isn't listed; else it has their own words as \`evidence\` and exactly these \`parameters\`:
- \`practice_review\` {quote: their words, source: the \`sourceId\` of that point}: they try the sentence, or one of their own that \`coachSaid\` asks for; they ask about it; they want to hear it again, practise it again or skip it; they find it too hard, too easy or boring, or give up.
- \`request_review\` {source: the same \`sourceId\`}: they would rather practise another of their own sentences now, and name it.
- \`decline_review\` {action: finish}: they have had enough of practising, or would rather talk about something else; also when they simply go on with that after \`coachSaid\` has offered to stop.
- \`stop_activity\` {}: a goodbye.
- \`pause_invitations\` {}: no more invitations to practise.
${Object.values(wishes).join("\n")}
\`needsClarification\` is true only when such a wish lacks what it needs.`;

const assessedTry = `The learner is practising the sentence \`exercise.points[exercise.index].improved\`; \`currentLearnerText\` is what they have just said. Judge it with one silent \`set_free_chat_review\` call: \`requested\` false, \`points\` [], \`practiceMode\` null; \`action\` \`next\` after a success or a skip, else \`none\`. The app decides when the practice moves on. Whoever says the sentence before you have said it has an \`independent_success\`, too.
\`attempt\`: ${promptText("attemptField")}
\`attempt.quote\`: ${promptText("attemptQuoteField")}
\`attempt.requested\`: ${promptText("morePracticeField")}
\`attempt.application\`: null, except that an \`independent_success\` may name its \`context\`, with \`contrast\` null.`;
