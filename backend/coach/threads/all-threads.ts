import { film } from "./film";
import { food } from "./food";
import { freeTime } from "./free-time";
import { friend } from "./friend";
import { home } from "./home";
import type { Thread } from "./thread";
import { trip } from "./trip";
import { weekend } from "./weekend";
import { work } from "./work";

/** In the order in which they lead on to one another. */
export const threads: readonly Thread[] = [food, weekend, trip, work, friend, film, home, freeTime];
