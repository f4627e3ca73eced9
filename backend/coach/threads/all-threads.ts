import type { Question } from "../question";
import { anything } from "./anything";
import { city } from "./city";
import { family } from "./family";
import { film } from "./film";
import { food } from "./food";
import { freeTime } from "./free-time";
import { friend } from "./friend";
import { health } from "./health";
import { home } from "./home";
import { music } from "./music";
import { nature } from "./nature";
import { school } from "./school";
import type { Thread } from "./thread";
import { trip } from "./trip";
import { weekend } from "./weekend";
import { work } from "./work";

/** In the order in which they lead on to one another. */
export const threads: readonly Thread[] = [
  food,
  weekend,
  trip,
  work,
  friend,
  film,
  home,
  freeTime,
  nature,
  music,
  school,
  city,
  health,
  family,
  anything,
];

export const questionsOf = ({ questions, more = [] }: Thread): readonly Question[] => [...more, ...questions];

/** All that the coach may ask about its subjects. */
export const threadQuestions: readonly Question[] = threads.flatMap(questionsOf);
