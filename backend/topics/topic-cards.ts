import type { PracticeTask } from "../../src/chat/chat-message";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import type { ChatPicture } from "../../src/ui/pictures/chat-picture";
import type { Phrase } from "../coach/phrase";
import type { Card } from "../conversations/leading-coach";
import type { OfferedCard } from "../free-chat/chat-sessions";
import { coverPath } from "../library/media-routes";
import type { PlannedTopic, PractisedSentence, TopicQuestion } from "./planned-topic";

function taskOf({ id, task }: PlannedTopic): PracticeTask {
  const goals = task.goals.map((text, place) => ({ id: `${place + 1}`, text }));
  return { ...task, id: `task:${id}`, goals };
}

export const isAboutPicture = (practice = "") => ["picture_talk", "spot_difference"].includes(practice);

/** A topic that is about its picture shows it with whatever else comes into view. */
function keptPicture(topic: PlannedTopic) {
  return isAboutPicture(topic.type) ? { picture: pictureOf(topic) } : undefined;
}

export function pictureOf({ id, piece = id, picture: title }: PlannedTopic): ChatPicture {
  return { id, title, imageSrc: coverPath(piece) };
}

/** Offers a topic in the free chat. A talk about a piece of the library is a kind of its own there. */
export function offerOfTopic(topic: PlannedTopic): OfferedCard {
  const { id, title, piece, type } = topic;
  const practiceMode = piece ? "article_discussion" : type;
  const { imageSrc: imageUrl } = pictureOf(topic);
  return { id: `topic:${id}`, kind: "topic", title, resourceId: id, practiceMode, imageUrl, alternative: false };
}

/** The same with all by which it is chosen. */
export const cardOfTopic = (topic: PlannedTopic): FreeChatCard => ({
  ...offerOfTopic(topic),
  description: `${topic.summary} A talk with a plan: ${topic.minutes} min, level ${topic.level}.`,
  verifiedTagTerms: [...topic.subjects],
});

/** Its goals are there from the first question on: whoever plays a scene has to know what for. */
const isRolePlay = ({ task }: PlannedTopic) => task.kind === "roleplay";

/** What comes into view with a question. */
export function questionCard(topic: PlannedTopic, question: TopicQuestion): Card | undefined {
  const { shows } = question;
  if (isRolePlay(topic) && question === topic.plan[0]) {
    return { content: cardTexts.task[0], activity: taskOf(topic), ...(shows && { picture: pictureOf(topic) }) };
  }
  if (shows === "picture") return { content: topic.picture, picture: pictureOf(topic) };
  if (shows === "lessons") return { content: cardTexts.lessons[0], practice: lessons };
  if (shows === "lesson") return { content: cardTexts.lesson[0], practice: { ...lessons, lessonId: NEXT_LESSON } };
  return shows && { content: cardTexts.task[0], activity: taskOf(topic), ...keptPicture(topic) };
}

export function sentenceCard({ id }: PlannedTopic, { practise: [sentence] }: PractisedSentence): Card {
  const activity = { id: `repeat:${id}`, kind: "repeat", title: "Say it after me", lines: [sentence] };
  return { content: cardTexts.sentence[0], activity };
}

/** Leads to all of them, for whoever wants to know more. */
const lessons = { kind: "knowledge", title: "Language points" };

/** Stands for the lesson that the learner has next: a topic is the same for everybody. */
export const NEXT_LESSON = "next";

export const cardTexts = {
  task: ["This is what you can do here.", "在这里，你可以做这些。"],
  sentence: ["Here is a sentence that will help you.", "这句话会帮到你。"],
  lessons: ["Short lessons show you how sentences are built.", "想知道句子是怎么搭起来的，可以看看这些小课。"],
  lesson: ["This is what it is about.", "讲的就是这个。"],
  rule: ["Here is a short lesson on that.", "这里有一节小课，讲的就是它。"],
  alsoLesson: ["Below is a short lesson for you, too.", "下面还有一节给你的小课。"],
  onward: ["Now you have one more sentence.", "现在你又多会了一句。"],
  left: ["We'll leave that sentence.", "这句我们先放一放。"],
} satisfies Record<string, Phrase>;

/** Ends the practice; a role play brings its goals back into view, and a topic about a picture that. */
export function sentenceDone(topic: PlannedTopic, tried: boolean): Card {
  const { picture } = keptPicture(topic) ?? {};
  const content = cardTexts[tried ? "onward" : "left"][0];
  if (!picture) return { content, activity: isRolePlay(topic) ? taskOf(topic) : null };
  const activity = { id: `look:${topic.id}`, kind: "picture", title: picture.title, picture };
  return { content: picture.title, picture, activity };
}
