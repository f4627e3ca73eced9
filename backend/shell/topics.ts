/*
 * Serves a fixed list of conversation topics over two GET routes. The server keeps no place in the
 * list: the client names the topic it had last, and the next one is worked out from that. Looking
 * up by id also covers the discussion topics from the library, which the first route doesn't
 * suggest.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { LearnerEnv } from "../context";
import { discussionTopics } from "../library/discussion-topics";

const topic = (
  id: string,
  type: string,
  title: string,
  summary: string,
  youWillLearn: string,
  estimatedMinutes = 8,
) => ({
  id,
  type,
  title,
  summary,
  youWillLearn,
  estimatedMinutes,
  imageUrl: "",
});

/**
 * Their order is the order of the suggestions, and each id must be unique, as both routes find a
 * topic by it.
 */
const topics = [
  topic(
    "lost-luggage",
    "role_play",
    "Your suitcase didn't arrive",
    "You are at the airport desk after a long flight. Describe your suitcase and find out what happens next.",
    "Describe a thing exactly, and ask polite questions",
  ),
  topic(
    "two-offers",
    "everyday_dilemma",
    "Two jobs, one choice",
    "One job pays more, the other leaves you free on Fridays. Weigh them up and decide.",
    "Compare two things and give reasons",
    10,
  ),
  topic(
    "favourite-dish",
    "how_to_guide",
    "Teach me your favourite dish",
    "Explain a dish that you like to cook, so that someone who has never seen it could make it.",
    "Give instructions in a clear order",
  ),
  topic(
    "small-object",
    "introduce_object",
    "A small thing you'd never sell",
    "Choose one object at home. Say where it comes from and why it stays.",
    "Tell a short story about the past",
    6,
  ),
  topic(
    "goldfish-memory",
    "myth_busting",
    "Do goldfish forget everything?",
    "Many people say that a goldfish remembers three seconds. Correct them kindly: it is months.",
    "Disagree without being rude",
    6,
  ),
  topic(
    "wrong-bill",
    "schedule_bill_check",
    "There's a mistake on the bill",
    "You had two coffees, and the bill says four. Sort it out with the waiter.",
    "Talk about numbers and solve a problem calmly",
    6,
  ),
];

/** Suggests one topic after another, and gives the one that was chosen. */
export function topicSuggestions(): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  // Stands before `topics/:id`, which would otherwise take `next` for an id and answer 404.
  routes.get("topics/next", (c) => {
    // A missing or unknown id gives -1, so the suggestions begin at 0. After `two-offers`, at 1,
    // comes 2 with `poolPosition` 3; after the last, at 5, 6 % 6 leads back to 0.
    const index = (topics.findIndex(({ id }) => id === c.req.query("excludeId")) + 1) % topics.length;
    return c.json({ topic: { ...topics[index], poolSize: topics.length, poolPosition: index + 1 } });
  });

  routes.get("topics/:id", (c) => {
    const chosen = [...topics, ...discussionTopics].find(({ id }) => id === c.req.param("id"));
    if (!chosen) throw new ApiError("This topic is no longer available.", 404);
    return c.json({ topic: chosen });
  });

  return routes;
}
