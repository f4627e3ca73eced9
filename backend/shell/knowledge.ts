/*
 * Serves the lessons on language points: their state, a lesson to begin or go on with, drafts, and
 * the judgement at the end. Each change to a lesson passes through answered, which finds it among
 * the learner's own and checks the answers, and then through save, which puts it back in the list.
 * Judging takes time, so the lesson is read again before its result is stored. What was mastered
 * and when decides the status of a point and when it comes up again.
 */
import { isDeepStrictEqual } from "node:util";
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { listOf, text } from "../../src/common/read-json";
import type { KnowledgeAssessment, KnowledgeCourse, KnowledgeNodeState } from "../../src/lessons/lesson-records";
import type { BackendContext, LearnerEnv } from "../context";
import { preferencesOf } from "../learner/stored-preferences";
import { requestBody } from "../request-body";
import { begunLesson, keepLesson, lessonsOf, nextPoint, type Progress, restsUntil } from "./begun-lessons";
import { showsPoints } from "./judge-answer";
import { type LessonContent, languagePoints } from "./lesson-content";

/** So long after mastering a lesson, the learner can come back to review it. */
const restAfterMastery = 3_600_000;

const fourAnswers = listOf(text({ max: 3000 }), { min: 4, max: 4 });

/** Short lessons: the learner's answers are kept as they are written, and judged at the end. */
export function knowledge(context: BackendContext): Hono<LearnerEnv> {
  const { clock, mind } = context;
  const routes = new Hono<LearnerEnv>();
  const progressOf = (learner: string) => lessonsOf(context, learner);
  const save = (learner: string, changed: Progress) => keepLesson(context, learner, changed);

  routes.get("knowledge/state", (c) => {
    // Only lessons on points that still exist come back from here, so looking up their titles
    // below can't fail.
    const progress = progressOf(c.get("learner"));
    const states = languagePoints.map(({ node }) => nodeState(node.id, progress, clock.now()));
    const next = nextPoint(context, c.get("learner"));
    return c.json({
      nodes: languagePoints.map(({ node }) => node),
      states: states.filter((state) => state.status !== "not_started"),
      lessons: progress.map(({ id, nodeId, assessment }) => ({
        id,
        title: contentOf(nodeId).node.title,
        status: assessment ? "completed" : "in_progress",
      })),
      next: next && { node: next },
    });
  });

  routes.post("knowledge/continue", async (c) => {
    const { node } = contentOf((await requestBody(c)).nodeId);
    const own = progressOf(c.get("learner")).filter(({ nodeId }) => nodeId === node.id);
    const open = own.find(({ assessment }) => !assessment);
    // This rest is an hour, not the three weeks after which a point needs review. Mastered at
    // 10:00, a point is complete at 10:30, while at 11:00 a new lesson begins, although its status
    // is still "mastered". An open lesson is gone on with in either case.
    const rests = own.some(({ masteredAt = 0 }) => clock.now() < masteredAt + restAfterMastery);
    if (rests && !open) return c.json({ complete: true });
    return c.json(course(begunLesson(context, c.get("learner"), node.id)));
  });

  routes.get("knowledge/lessons/:id", (c) => c.json(course(lessonOf(progressOf(c.get("learner")), c.req.param("id")))));

  routes.post("knowledge/draft", async (c) => {
    const body = await requestBody(c);
    save(c.get("learner"), answered(progressOf(c.get("learner")), body));
    return c.json({});
  });

  routes.post("knowledge/complete", async (c) => {
    const body = await requestBody(c);
    const lesson = answered(progressOf(c.get("learner")), body);
    if (lesson.answers.some((answer) => !answer.trim())) throw new ApiError("Please answer all four exercises.", 400);
    // A lesson judged before keeps its assessment, so a repeated request costs no second
    // judgement.
    const assessment = lesson.assessment ?? (await judged(contentOf(lesson.nodeId), lesson.answers, c.get("learner")));
    // The same answers may have come twice, and nobody judges them twice alike: the first judgement counts.
    const now = answered(progressOf(c.get("learner")), body);
    if (now.assessment) return c.json({ assessment: now.assessment });
    const mastered = assessment.answers.every(({ correct }) => correct);
    // masteredAt is set only when all answers are correct; spreading false adds nothing. The
    // lesson comes from the second read, so whatever was stored during the judging isn't lost.
    save(c.get("learner"), { ...(mastered && { masteredAt: clock.now() }), ...now, assessment });
    return c.json({ assessment });
  });

  async function judged(content: LessonContent, answers: string[], learner: string): Promise<KnowledgeAssessment> {
    // The verdicts of the fixed patterns go along with the answers, as something for the mind to
    // compare with; the mind's own judgements are what is returned.
    const compared = assess(content, answers).answers;
    const judgements = await mind.judge(
      content.exercises.map(({ prompt, model }, place) => ({
        task: prompt,
        answer: answers[place]!,
        right: model,
        compared: compared[place]!,
      })),
      {
        level: preferencesOf(context, learner).freeChatLevel,
        counts: `it does what the task asks for, in English that is right. The lesson is “${content.node.title}”.`,
      },
    );
    // The learner's own answer stands as the corrected one unless the judgement brings another,
    // since its fields are spread last.
    return { answers: judgements.map((judgement, place) => ({ corrected: answers[place]!, ...judgement })) };
  }

  return routes;
}

function contentOf(nodeId: unknown): LessonContent {
  const content = languagePoints.find(({ node }) => node.id === nodeId);
  if (!content) throw new ApiError("This language point doesn't exist.", 404);
  return content;
}

function lessonOf(progress: Progress[], lessonId: unknown): Progress {
  const lesson = progress.find(({ id }) => id === lessonId);
  if (!lesson) throw new ApiError("This lesson doesn't exist.", 404);
  return lesson;
}

/**
 * The lesson with the answers from the body, not yet stored. A complete lesson takes only the very
 * answers it has, so a draft that arrives late can't change what was judged.
 */
function answered(progress: Progress[], body: Record<string, unknown>): Progress & { answers: string[] } {
  const lesson = lessonOf(progress, body.lessonId);
  const answers = fourAnswers(body.answers);
  if (!answers) throw new ApiError("These answers can't be saved.", 400);
  // Whoever never got the feedback sends the same answers again.
  if (lesson.assessment && !isDeepStrictEqual(answers, lesson.answers))
    throw new ApiError("This lesson is complete already.", 409);
  return { ...lesson, answers };
}

function course({ id, nodeId, answers, assessment }: Progress): KnowledgeCourse {
  const { node, lesson, exercises } = contentOf(nodeId);
  // Only the prompts of the exercises go to the app; the model answers, the patterns and the
  // reasons stay behind until the assessment.
  const independentPractice = exercises.map(({ prompt }) => ({ prompt }));
  return { id, node, lesson: { ...lesson, independentPractice }, answers, completed: Boolean(assessment), assessment };
}

/**
 * A point that was once mastered is either resting or due for review, whatever lessons were begun
 * since. For the others, one completed lesson makes it "practicing" and one merely begun
 * "introduced". A rest that ends exactly now is over.
 */
function nodeState(nodeId: string, progress: Progress[], now: number): KnowledgeNodeState {
  const own = progress.filter((lesson) => lesson.nodeId === nodeId);
  const exposures = own.filter(({ assessment }) => assessment).length;
  const rests = restsUntil(own, { id: nodeId });
  const begun = exposures > 0 ? "practicing" : own.length > 0 ? "introduced" : "not_started";
  const status = rests === undefined ? begun : rests > now ? "mastered" : "needs_review";
  return { nodeId, status, exposures };
}

/**
 * Judges by patterns alone, without the mind: an answer is correct when it shows all the points of
 * its exercise and no taught mistake. A missing answer counts as an empty one.
 */
export function assess({ exercises }: LessonContent, answers: string[]): KnowledgeAssessment {
  return {
    answers: exercises.map(({ shows, model, why }, index) => ({
      correct: showsPoints(answers[index] ?? "", shows),
      corrected: model,
      explanation: why,
    })),
  };
}
