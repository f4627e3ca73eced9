/*
 * Looks up a topic by an id of unknown type, and throws a 404 error if none matches.
 */
import { ApiError } from "../../src/api/api-error";
import { allTopics } from "./all-topics";
import type { PlannedTopic } from "./planned-topic";

export function topicById(id: unknown): PlannedTopic {
  const topic = allTopics.find((other) => other.id === id);
  if (!topic) throw new ApiError("This topic is no longer available.", 404);
  return topic;
}
