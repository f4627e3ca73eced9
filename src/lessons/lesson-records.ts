import { type JsonRecord, listOf, record } from "../common/read-json";

/** One language point of the catalogue. */
export type KnowledgeNode = {
  id: string;
  title: string;
  description: string;
  level: string;
  domain: "grammar" | "questions" | "speaking";
  estimatedMinutes: number;
  objectives: string[];
  active: boolean;
};

export type KnowledgeNodeState = {
  nodeId: string;
  status: string;
  /** How often the learner has practised the point. */
  exposures: number;
};

export type KnowledgeLessonSummary = { id: string; title: string; status: string };

export type KnowledgeState = {
  nodes: KnowledgeNode[];
  states: KnowledgeNodeState[];
  lessons: KnowledgeLessonSummary[];
  /** The suggested next lesson. */
  next?: { node: KnowledgeNode };
};

/** The backend's feedback, one answer an exercise. */
export type KnowledgeAssessment = { answers: { correct: boolean; corrected: string; explanation: string }[] };

export type KnowledgeCourse = {
  id: string;
  node: KnowledgeNode;
  lesson: {
    explanation: string;
    examples: string[];
    guidedPractice: { prompt: string; hint: string; sampleAnswer: string };
    independentPractice: { prompt: string }[];
    quickCheck: string;
  };
  answers?: string[];
  completed: boolean;
  assessment?: KnowledgeAssessment;
};

/** Exercises that the learner does on their own in every lesson. */
export const EXERCISES = 4;

const records = listOf(record);

/** The backend writes the lessons; only the shape that the screens walk through is tested here. */
export function knowledgeState(answer: JsonRecord): KnowledgeState | undefined {
  const sound = records(answer.nodes) && records(answer.states) && records(answer.lessons);
  return sound ? (answer as KnowledgeState) : undefined;
}

export function knowledgeCourse(answer: JsonRecord): KnowledgeCourse | undefined {
  const lesson = record(answer.lesson);
  const sound =
    record(answer.node) &&
    Array.isArray(lesson?.examples) &&
    record(lesson.guidedPractice) &&
    listOf(record, { min: EXERCISES, max: EXERCISES })(lesson.independentPractice);
  return sound ? (answer as KnowledgeCourse) : undefined;
}

export function knowledgeAssessment(value: unknown): KnowledgeAssessment | undefined {
  const assessment = record(value);
  return assessment && records(assessment.answers) ? (assessment as KnowledgeAssessment) : undefined;
}
