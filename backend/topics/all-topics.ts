import { lostLuggage } from "./subjects/lost-luggage";
import { twoOffers } from "./subjects/two-offers";
import type { Topic } from "./topic";

/** In the order in which they are suggested. */
export const allTopics: readonly Topic[] = [lostLuggage, twoOffers];
