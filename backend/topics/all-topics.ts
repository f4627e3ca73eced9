import { articleTopics } from "./article-topics";
import type { PlannedTopic } from "./planned-topic";
import { angryGuest } from "./subjects/angry-guest";
import { bakeryNextDoor } from "./subjects/bakery-next-door";
import { dancingBees } from "./subjects/dancing-bees";
import { doctorCall } from "./subjects/doctor-call";
import { favouriteDish } from "./subjects/favourite-dish";
import { goldfishMemory } from "./subjects/goldfish-memory";
import { hotelRoom } from "./subjects/hotel-room";
import { jobInterview } from "./subjects/job-interview";
import { kiteInTree } from "./subjects/kite-in-tree";
import { lampAtNine } from "./subjects/lamp-at-nine";
import { latePostcard } from "./subjects/late-postcard";
import { libraryOfThings } from "./subjects/library-of-things";
import { lockedOut } from "./subjects/locked-out";
import { lostLuggage } from "./subjects/lost-luggage";
import { marketMorning } from "./subjects/market-morning";
import { moonNight } from "./subjects/moon-night";
import { morningTrain } from "./subjects/morning-train";
import { newShoes } from "./subjects/new-shoes";
import { nurseAndPatient } from "./subjects/nurse-and-patient";
import { rainySunday } from "./subjects/rainy-sunday";
import { shortLesson } from "./subjects/short-lesson";
import { smallObject } from "./subjects/small-object";
import { twoKitchens } from "./subjects/two-kitchens";
import { twoOffers } from "./subjects/two-offers";
import { wordBlocks } from "./subjects/word-blocks";
import { wrongBill } from "./subjects/wrong-bill";

/** In the order in which they are suggested and listed. The journeys, and many tests, talk about the first one. */
export const openTopics: readonly PlannedTopic[] = [
  lostLuggage,
  twoOffers,
  favouriteDish,
  marketMorning,
  smallObject,
  lockedOut,
  twoKitchens,
  latePostcard,
  hotelRoom,
  kiteInTree,
  jobInterview,
  wrongBill,
  rainySunday,
  doctorCall,
  wordBlocks,
  shortLesson,
  dancingBees,
  newShoes,
  morningTrain,
  angryGuest,
  libraryOfThings,
  nurseAndPatient,
  lampAtNine,
  goldfishMemory,
  moonNight,
  bakeryNextDoor,
];

/** With the talks about what there is to read, to which only the text itself leads. */
export const allTopics: readonly PlannedTopic[] = [...openTopics, ...articleTopics];
