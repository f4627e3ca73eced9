import { createHash } from "node:crypto";
import { Hono } from "hono";
import { ApiError } from "../../../src/api/api-error";
import { integer, oneOf, record, uuid } from "../../../src/common/read-json";
import { recognitionSchema } from "../../../src/realtime/protocol/recognition/recognition-contract";
import { begun } from "../../begun";
import { noteVisit } from "../../cards/visited-cards";
import { spoken } from "../../coach/phrase";
import { comfort } from "../../coach/small-talk";
import type { BackendContext, LearnerEnv } from "../../context";
import { lookSoon } from "../../corrections/look-at-words";
import { ndjson } from "../../free-chat/ndjson";
import { nativeLanguage, trueOfTranslations } from "../../learner/own-language";
import { preferencesOf } from "../../learner/stored-preferences";
import { introductionTo } from "../../library/article-talk";
import { noteHeard } from "../../library/known-texts";
import { articleById, type LibraryArticle } from "../../library/library";
import { libraryCardId } from "../../library/library-cards";
import { questionsToTap } from "../../library/questions-to-tap";
import { storyParts } from "../../library/story-parts";
import { rememberFacts } from "../../memory/known-facts";
import { growing, inParts, RepliesInTheMaking, type Show } from "../../replies-in-the-making";
import { requestBody, writtenWords } from "../../request-body";
import type { Script } from "../../speech-model/script";
import { articleTools, storyTools } from "../../speech-model/session-tools";
import { negotiated, sdpOffer } from "../negotiated";
import { carriedOut } from "../operations";
import { connectedTo, keepConnection, namedConnection } from "./article-connections";
import { articleInstructions, storyInstructions } from "./article-instructions";
import { articleScript, askedIn, storyScript } from "./article-script";
import { articleAnswer, articleMessages, createArticleTurnTable, keepArticleTurn } from "./article-turns";
import { writtenAnswerAbout } from "./written-answer-about";

/** Talking about an article, and about a story between its parts. */
export function articleRoutes(context: BackendContext): Hono<LearnerEnv> {
  createArticleTurnTable(context);
  const answers = new RepliesInTheMaking<string>();
  const withQuestions = context.mind.service === undefined;
  const routes = new Hono<LearnerEnv>();

  routes.post("daily/articles/:id/realtime", async (c) => {
    const { sessionId, sdp, story, conversationHistory } = await requestBody(c);
    const learner = c.get("learner");
    const article = articleById(c.req.param("id"));
    const offer = sdpOffer(sdp);
    const conversation = uuid(sessionId);
    if (!offer || !conversation) throw new ApiError("The voice connection can't be made.", 400);
    const id = connectedTo(context, learner, article.id, conversation);
    const instructions = story
      ? storyInstructions(context, learner, article, partOf(article, story), conversationHistory)
      : articleInstructions(context, learner, article, conversationHistory);
    const tools = story ? storyTools() : articleTools({ withQuestions });
    const language = nativeLanguage(context, learner);
    const plays = story
      ? storyScript(article, conversationHistory, language, partOf(article, story))
      : articleScript(article, conversationHistory, language);
    const script: Script = {
      ...plays,
      turn(said) {
        const turn = plays.turn(said);
        return { ...turn, coach: (request) => trueOfTranslations(context, learner, turn.coach(request)) };
      },
    };
    const answer = await negotiated(context, c, { id, conversation, offer, script, instructions, tools });
    const policy = story
      ? { storyPolicyMode: "compiled_task", storyConnectionId: id, introductionText: introductionTo(article) }
      : { dailyPolicyMode: "compiled_task", dailyConnectionId: id, dailyCompiledPolicy: { instructions } };
    return c.json({ sdp: answer, callId: id, sessionId, sessionInstructions: instructions, ...policy });
  });

  routes.post("daily/articles/:id/realtime-context", async (c) => {
    const body = await requestBody(c);
    const learner = c.get("learner");
    const article = articleById(c.req.param("id"));
    const { id: connectionId } = namedConnection(context, learner, body, article.id);
    return c.json({
      sessionId: body.sessionId,
      connectionId,
      sessionInstructions: articleInstructions(context, learner, article, []),
      tools: articleTools({ withQuestions }),
      speed: preferencesOf(context, learner).playbackSpeed,
    });
  });

  routes.post("daily/articles/:id/realtime-recognition", async (c) => {
    const body = await requestBody(c);
    const learner = c.get("learner");
    const article = articleById(c.req.param("id"));
    const connection = namedConnection(context, learner, body, article.id);
    const { data: recognition } = recognitionSchema.safeParse(body.recognition);
    if (!recognition) throw new ApiError("This request can't be carried out.", 400);
    const said = { sessionId: String(body.sessionId), requestId: String(body.requestId) };
    rememberFacts(context, learner, recognition, said);
    const done = carriedOut(context, learner, recognition);
    const instructions = articleInstructions(context, learner, article, []);
    const answer = { ok: true, ...done, dailyReplyInstructions: instructions };
    if (!done.livePreferences) return c.json(answer);
    const { speed } = done.livePreferences;
    keepConnection(context, learner, body.sessionId, { ...connection, changed: done.recognitionExecution });
    return c.json({
      ...answer,
      livePreferences: { instructions, speed },
      livePreferenceProof: { version: 1, speed, instructionsSha256: sha256(instructions) },
    });
  });

  routes.delete("daily/articles/:id/realtime-recognition", async (c) => {
    await requestBody(c);
    return c.json({});
  });

  routes.post("daily/articles/:id/realtime-preferences-ack", async (c) => {
    const body = await requestBody(c);
    const { changed } = namedConnection(context, c.get("learner"), body, c.req.param("id"));
    const status = oneOf(["applied", "failed"])(body.status);
    if (!changed || !status) throw new ApiError("No setting was changed.", 409);
    const liveDelivery = { status, source: "client_matched_realtime_session_updated" };
    return c.json({ ok: true, recognitionExecution: { ...changed, program: { ...changed.program, liveDelivery } } });
  });

  routes.post("daily/articles/:id/story-context", async (c) => {
    const { story, conversationHistory } = await requestBody(c);
    const article = articleById(c.req.param("id"));
    const part = partOf(article, story);
    const learner = c.get("learner");
    // The coach comes once a part has been heard.
    noteVisit(context, learner, libraryCardId(article.piece));
    if (part === storyParts(article).length - 1) noteHeard(context, learner, article.piece);
    const sessionInstructions = storyInstructions(context, learner, article, part, conversationHistory);
    return c.json({
      storyPolicyMode: "compiled_task",
      sessionInstructions,
      tools: storyTools(),
    });
  });

  routes.post("story/preferences", async (c) => {
    const body = await requestBody(c);
    const learner = c.get("learner");
    const article = articleById(namedConnection(context, learner, body).article);
    const { data: recognition } = recognitionSchema.safeParse(body.recognition);
    const done = recognition && carriedOut(context, learner, recognition, "The story and I");
    if (!done?.livePreferences) throw new ApiError("This setting can't be changed.", 400);
    const said = articleMessages(context, learner, String(body.sessionId)).map(({ role, content }) => ({
      role,
      content,
    }));
    const story = storyInstructions(context, learner, article, partOf(article, body), said);
    return c.json({ ok: true, ...done, storyReplyInstructions: story });
  });

  routes.post("daily/articles/:id/realtime-log", async (c) => {
    const kept = keepArticleTurn(context, c.get("learner"), c.req.param("id"), await requestBody(c), { aloud: true });
    if (!kept) throw new ApiError("This turn can't be saved.", 400);
    lookSoon(context, c.get("learner"));
    return c.json({});
  });

  routes.post("daily/articles/:id/ask-stream", async (c) => {
    const { sessionId, requestId, conversationHistory, currentInput } = await requestBody(c);
    const article = articleById(c.req.param("id"));
    const asked = writtenWords(record(currentInput)?.content);
    if (!asked) throw new ApiError("This question can't be answered.", 400);
    const learner = c.get("learner");
    const write = async (show: Show) => {
      const known = articleAnswer(context, learner, sessionId, requestId);
      if (known !== undefined) return known;
      const question = { request: requestId, asked, history: conversationHistory, show };
      const answer = await writtenAnswerAbout(context, learner, article, question);
      const turn = { sessionId, requestId, user: asked, assistant: answer };
      keepArticleTurn(context, learner, article.id, turn, { aloud: false });
      lookSoon(context, learner);
      return answer;
    };
    const events = async function* () {
      let say = "";
      const reply = async function* () {
        say = yield* answers.follow({ learner, request: `${sessionId} ${requestId}` }, write);
        return say;
      };
      yield* inParts(growing(reply()), "delta");
      const before = askedIn(conversationHistory);
      const extensions = say === spoken(comfort) ? [] : questionsToTap(article, [...before, asked]);
      yield { type: "done", answer: { say, extensions } };
    };
    return ndjson(context, c, await begun(events()));
  });

  return routes;
}

function partOf(article: LibraryArticle, story: unknown): number {
  const part = integer({ min: 0, max: storyParts(article).length - 1 })(record(story)?.segmentIndex);
  if (part === undefined) throw new ApiError("This part of the story doesn't exist.", 400);
  return part;
}

const sha256 = (words: string) => createHash("sha256").update(words).digest("hex");
