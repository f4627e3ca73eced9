/*
 * Holds the phrases for places and times, divided by the verbs and tenses they can go with. Being
 * somewhere, going somewhere, living and working each have their own list, because each takes
 * other prepositions. Times are divided likewise: the statements put Habit after present verbs,
 * ThatTime after past ones and Later after plans. A time in the wrong list would therefore let a
 * wrong tense pass as right, as "yesterday" in Habit would do.
 */
import { days, months } from "../capitals";
import type { Phrases } from "./phrase-grammar";

/**
 * Whether a place needs "the" is decided by its list: "cinema" is a Spot and is reached by "to the
 * Spot", while "to work" is a way of its own, so neither "to cinema" nor "to the work" fits
 * Whither. Both "as a Job" and "as an Job" are allowed whatever the job, since the doubts about
 * clauses turn down "a engineer" and "an teacher". "a week ago" is a Then: Span takes "a Unit",
 * and "ago" follows. Days and months must be in small letters, because a capital would make them
 * names of phrases.
 */
export const placesAndTimes: Phrases = {
  Country: "<name>",
  /** Where people are. */
  Where:
    "here | there | at home | at work | at school | at university | in hospital | in bed | in Country | in Inside HomeWord | in Inside TownWord | in a TownWord near Country | in the Indoors | at the Spot | at a restaurant | at a hotel | at a party | on the Ground | in My country | in the city centre | near here | near My house | near the Spot",
  Inside: "the | a | an | this | My | a Quality",
  Indoors:
    "park | garden | library | museum | supermarket | forest | mountains | street | office | hotel | countryside | city | sea | pool",
  Spot: "toilet | station | market | bakery | pharmacy | airport | cinema | gym | theatre | supermarket | restaurant | hotel | office | party | beach | museum | library | bus stop | park | university",
  Ground: "beach | bus | train | plane",
  /** Where people go. */
  Whither:
    "home | there | abroad | to bed | to work | to school | to university | to church | to Country | to the Indoors | to the Spot | to the Visited | to a Outing | to My house | to My FriendWord 's house | to My FamilyWord 's house | to My country",
  Visited: "doctor | dentist | hairdresser | bank | hospital | zoo | shops | swimming pool | post office | city centre",
  Outing: "restaurant | party | concert | museum | wedding | new restaurant | meeting | football match",
  /** Where people live and work. */
  Dwelling:
    "in Country | in a Quality? HomeWord | in Which TownWord | in a Quality? TownWord | here | there | near My work | near the Spot | near the sea | in the countryside | in the city centre | in a Quality? HomeWord in Country | in a Quality? HomeWord near the Spot | in a Quality? TownWord near Country | in a Quality? TownWord near the sea | on the Ordinal floor | abroad",
  Ordinal: "ground | first | second | third | fourth | fifth | sixth | top",
  Workplace:
    "in a Quality? BuildingWord | in an office | at a school | for a Quality? company | for <name> | at home | from home | in Country | as a Job | as an Job | as a Job in a BuildingWord | here | there | with Relatives | with My Kin? FriendWord | with children | with animals | with computers",

  Day: days.join(" | "),
  Days: days.map((day) => `${day}s`).join(" | "),
  Month: [...months, "march", "may"].join(" | "),
  Unit: "day | week | month | year",
  Units: "days | weeks | months | years | hours | minutes",
  Span: "Number Units | one Unit | a Unit | an hour | many years | a few Units | a long time",
  Clock: "Hour | Hour o'clock | half past Hour | Hour am | Hour pm",
  Hour: "one | Number",
  PartOfDay: "in the morning | in the afternoon | in the evening | at night | at the weekend | at Clock",
  AroundIt: "before Meal | after Meal | before work | after work | after school | in Month | in Season | on Day",
  /** When something happened. */
  Then: "yesterday | yesterday morning | yesterday afternoon | yesterday evening | last Lately | last Day | Span ago | in <year>",
  Lately: "night | week | weekend | month | year | Season",
  ThatTime:
    "Then | today | this morning | PartOfDay | AroundIt | all day | every Unit | every morning | every evening | every weekend",
  /** When something happens again and again. */
  Habit: "Repeated | PartOfDay | AroundIt | PartOfDay Repeated | Repeated PartOfDay",
  Repeated:
    "every Day | every Unit | every morning | every evening | every night | every weekend | every Season | on Days | at weekends | once a Unit | twice a Unit | Number times a Unit | all day | all the time",
  /** When something will happen. */
  Later:
    "tomorrow | tomorrow morning | tomorrow evening | tonight | today | next Day | next Soon | later | soon | this evening | this weekend | PartOfDay | AroundIt",
  Soon: "week | weekend | month | year | Season",
  Present: "now | right now | today | at the moment | this week | this month | this year",
};
