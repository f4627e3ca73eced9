import type { Topic } from "./topic";

/** Where the backend suggests a topic: another one than this, if any. */
export function nextTopicPath(topic?: Pick<Topic, "id" | "rotationSeed">): string {
  if (!topic) return "topics/next";
  const { id: excludeId, rotationSeed } = topic;
  return `topics/next?${new URLSearchParams({ excludeId, ...(rotationSeed && { rotationSeed }) })}`;
}

/** One page of the catalogue; without a type, of all topics. */
export function topicCatalogPath(type: string | undefined, offset: number, limit: number): string {
  return `topics/catalog?${new URLSearchParams({ offset: `${offset}`, limit: `${limit}`, ...(type && { type }) })}`;
}
