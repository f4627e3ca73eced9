import { unreadableAnswer } from "../api/unreadable-answer";
import { filled, type JsonRecord, recordOf } from "../common/read-json";

/** Something to talk about with the coach, as the backend sends it. */
export type Topic = {
  id: string;
  title: string;
  summary: string;
  /** A media path or address. */
  imageUrl: string;
  /** One of the types of `TOPIC_FILTERS`; others may come. */
  type: string;
  estimatedMinutes: number;
  youWillLearn: string;
  /** How many topics the suggestion was taken from, and its place among them, from 1. */
  poolSize?: number;
  poolPosition?: number;
  /** Goes back to the backend with the wish for another topic. */
  rotationSeed?: string;
  /** The topic discusses an article of this daily family. */
  dailyFamilyId?: string;
};

const readTopic = recordOf("kept", { id: filled });

/** The topic in the backend's answer. */
export function answeredTopic(answer: JsonRecord): Topic {
  const topic = readTopic(answer.topic);
  if (!topic) throw unreadableAnswer();
  return topic as Topic;
}
