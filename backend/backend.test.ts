import { randomUUID } from "node:crypto";
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, test, vi } from "vitest";
import { type Backend, createBackend } from "./backend";
import { DAY_MS } from "./calendar";
import type { Mind } from "./mind/mind";
import { scriptedMind } from "./mind/scripted-mind";
import { assess } from "./shell/knowledge";
import { languagePoints } from "./shell/lesson-content";

const backend = createBackend({ administrators: ["admin@example.com"] });
afterAll(() => backend.close());

async function ask(
  path: string,
  body?: unknown,
  token?: string,
  { method = body ? "POST" : "GET", on = backend } = {},
) {
  const request = new Request(`http://localhost/api/mobile/v1/${path}`, {
    method,
    headers: token ? { Authorization: `Bearer ${token}` } : {},
    body: body ? JSON.stringify(body) : undefined,
  });
  const response = await on.fetch(request);
  return { status: response.status, ...(await response.json()) };
}

async function signUp(email: string, on: Backend = backend) {
  await ask("auth/register/code", { email }, undefined, { on });
  return ask("auth/register", { email, code: on.codes.get(email), password: "correct horse" }, undefined, { on });
}

/** Windows removes no open file, and Node may keep a database's open for a while after its end. */
function removeFiles(...paths: string[]): void {
  if (process.platform !== "win32") for (const path of paths) rmSync(path, { recursive: true, force: true });
}

test("a code works once, for ten minutes and five tries; asking for more brings no endless tries", async () => {
  const email = "code@example.com";
  const tryCode = (code: unknown) => ask("auth/register", { email, code, password: "correct horse" });
  const send = async () => {
    await ask("auth/register/code", { email });
    return backend.codes.get(email);
  };
  const first = await send();
  const wrong = first === "000000" ? "000001" : "000000";
  for (let time = 0; time < 5; time++) expect((await tryCode(wrong)).error).toContain("isn't right");
  expect((await tryCode(first)).error).toContain("expired");
  const late = await send();
  backend.clock.advance(10 * 60_000);
  expect((await tryCode(late)).error).toContain("expired");
  const good = await send();
  expect(await tryCode(good)).toMatchObject({ status: 200, user: { email, role: "user" } });
  expect((await tryCode(good)).status).toBe(409);

  const another = () => ask("auth/register/code", { email: "guessed@example.com" });
  for (let time = 0; time < 5; time++) expect((await another()).status).toBe(200);
  expect((await another()).status).toBe(429);
  backend.clock.advance(10 * 60_000);
  expect((await another()).status).toBe(200);
});

test.each(["\x1b[2J", "\x07", "\x7f", "\x9b2J", "\u202e"])(
  "no address with %j reaches the terminal",
  async (hidden) => {
    for (const email of [`${hidden}a@b.cc`, `a@${hidden}b.cc`, `a@b.cc${hidden}`])
      expect((await ask("auth/register/code", { email })).status).toBe(400);
  },
);

test("a request may carry a long recording, and none can use up the memory", async () => {
  const send = async (body: BodyInit, headers?: Record<string, string>) => {
    const request = { method: "POST", body, headers, duplex: "half" };
    const response = await backend.fetch(new Request("http://localhost/api/mobile/v1/auth/login", request));
    return [response.status, (await response.json()).error];
  };
  const password = "x".repeat(6_000_000);
  expect(await send(JSON.stringify({ email: "a@b.cc", password }))).toEqual([401, expect.any(String)]);
  const endless = new ReadableStream({ pull: (body) => body.enqueue(new Uint8Array(1_000_000)) });
  const tooLarge = [413, "This is too large to be sent."];
  expect(await send(endless)).toEqual(tooLarge);
  expect(await send("{}", { "Content-Length": "300000000" })).toEqual(tooLarge);
});

test("a code to set a new password ends with the account", async () => {
  const email = "deleted@example.com";
  const { accessToken } = await signUp(email);
  await ask("auth/password-reset/code", { email });
  await ask("account", { confirm: "DELETE" }, accessToken, { method: "DELETE" });
  const reset = { email, code: backend.codes.get(email), password: "battery staple" };
  expect((await ask("auth/password-reset", reset)).status).toBe(404);
});

/** A mind that begins each answer and ends it when it may. */
function slowMind() {
  let end = () => {};
  const mayEnd = new Promise<void>((resolve) => (end = resolve));
  const hasBegun = vi.fn();
  const mind: Mind = {
    ...scriptedMind,
    translate: async (texts) => {
      hasBegun();
      await mayEnd;
      return [...texts];
    },
    understands: async ({ question }) => {
      question().show?.("Well,");
      hasBegun();
      await mayEnd;
      return { coach: "Well, yes." };
    },
  };
  return { mind, hasBegun, end };
}

test.each([
  ["translates", "translate", { text: "I have a cat.", nativeLanguage: "es" }],
  [
    "answers about an article",
    "daily/articles/swifts-a1/ask-stream",
    { sessionId: randomUUID(), requestId: randomUUID(), currentInput: { content: "Why do they fly?" } },
  ],
])("whoever deletes their account while a model %s is signed out, and nothing breaks", async (_, path, body) => {
  const { mind, hasBegun, end } = slowMind();
  const lines: string[] = [];
  const terminal = vi.spyOn(console, "error").mockImplementation((line) => void lines.push(String(line)));
  const on = createBackend({ mind, log: (line) => void lines.push(line) });
  const { accessToken } = await signUp("leaving@example.com", on);
  const answer = (async () => {
    const headers = { Authorization: `Bearer ${accessToken}` };
    const request = { method: "POST", headers, body: JSON.stringify(body) };
    const response = await on.fetch(new Request(`http://localhost/api/mobile/v1/${path}`, request));
    return (await response.text()).trim().split("\n").at(-1) ?? "";
  })();
  await vi.waitFor(() => expect(hasBegun).toHaveBeenCalled());
  await ask("account", { confirm: "DELETE" }, accessToken, { method: "DELETE", on });
  end();
  expect(JSON.parse(await answer)).toMatchObject({ error: "Please sign in again" });
  expect(lines).toEqual([expect.stringContaining("One-time code")]);
  terminal.mockRestore();
  await on.close();
});

test("nothing of a deleted account can be read in the files, and whoever asks again hears that it is gone", async () => {
  const folder = mkdtempSync(join(tmpdir(), "learners-"));
  const file = join(folder, "learners.sqlite");
  const lines: string[] = [];
  const administrators = ["gone@example.com"];
  const on = createBackend({ database: file, administrators, log: (line) => void lines.push(line) });
  const remove = (token: string) => ask("account", { confirm: "DELETE" }, token, { method: "DELETE", on });
  const stored = (text: string) => readdirSync(folder).some((name) => readFileSync(join(folder, name)).includes(text));
  try {
    const gone = await signUp("gone@example.com", on);
    const stays = await signUp("stays@example.com", on);
    // Texts whose length changes move from page to page, and leave remains behind.
    on.database.exec("begin");
    for (let n = 0; n < 2000; n++)
      for (const learner of ["gone@example.com", "stays@example.com"])
        on.records.set(learner, `note ${n % 37}`, `${learner} wrote this. `.repeat(1 + ((n * 31) % 211)));
    on.database.exec("commit");
    expect(stored("gone@example.com wrote")).toBe(true);
    const { run } = await ask("cycle-test/start", { requestId: randomUUID() }, gone.accessToken, { on });
    // Two files that were set aside: one is as readable as ever.
    on.database.exec(`vacuum into '${file}.1767110400000'`);
    writeFileSync(`${file}.1767110400001`, "broken");

    // Whoever is stopped in the middle asks again.
    on.database.exec("create trigger stops before delete on learners begin select raise(abort, 'stopped'); end");
    expect((await remove(gone.accessToken)).status).toBe(500);
    on.database.exec("drop trigger stops");
    expect(await remove(gone.accessToken)).toEqual({ status: 200, ok: true });
    expect(lines.at(-1)).toContain(`${file}.1767110400001 can't be read any more`);
    for (const learner of ["gone@example.com", run.learnerEmail]) expect(stored(learner)).toBe(false);
    expect(stored("stays@example.com wrote")).toBe(true);

    const again = await signUp("gone@example.com", on);
    expect(await remove(gone.accessToken)).toEqual({ status: 200, ok: true });
    for (const token of [again.accessToken, stays.accessToken])
      expect((await ask("me", undefined, token, { on })).status).toBe(200);
    for (const token of ["made up", gone.refreshToken]) expect((await remove(token)).status).toBe(401);
  } finally {
    await on.close();
    removeFiles(folder);
  }
});

test("nobody learns another learner's records, and secrets aren't kept in the clear", async () => {
  const one = await signUp("one@example.com");
  const other = await signUp("other@example.com");
  await ask("languages", { nativeLanguage: "zh", targetLanguage: "en" }, one.accessToken);
  expect((await ask("languages", undefined, other.accessToken)).profile).toBeNull();
  expect((await ask("languages", undefined, "made up")).status).toBe(401);
  expect((await ask("languages")).status).toBe(401);
  const stored = JSON.stringify(
    ["learners", "sessions", "access_tokens"].map((table) => backend.database.prepare(`select * from ${table}`).all()),
  );
  for (const secret of ["correct horse", one.accessToken, one.refreshToken]) expect(stored).not.toContain(secret);
});

test("preferences are saved whole or not at all", async () => {
  const { accessToken } = await signUp("preferences@example.com");
  const { preferences, configured, voiceOptions } = await ask("preferences", undefined, accessToken);
  expect([configured, preferences.playbackSpeed]).toEqual([false, 0.7]);
  expect(voiceOptions.map(({ id }: { id: string }) => id)).toContain(preferences.ttsVoice);
  for (const fault of [{ speed: 9 }, { storyPauseSeconds: 2 }, { ttsVoice: 7 }, { captions: "yes" }])
    expect((await ask("preferences", { ...preferences, captions: true, ...fault }, accessToken)).status).toBe(400);
  expect((await ask("preferences", undefined, accessToken)).configured).toBe(false);
  const saved = await ask("preferences", { ...preferences, speed: 1.2, freeChatLevel: "B1" }, accessToken);
  expect(saved.preferences).toMatchObject({ speed: 1.2, playbackSpeed: 1.2 });
  // Articles and stories open at the level that was chosen.
  expect((await ask("me", undefined, accessToken)).user).toMatchObject({ learnerLevel: "B1" });
});

test("a profile picture is a JPEG that everyone with its address can see", async () => {
  const { accessToken } = await signUp("picture@example.com");
  const jpeg = Buffer.from([0xff, 0xd8, 0xff, 0xe0]);
  const { user } = await ask("profile/avatar", { image: jpeg.toString("base64") }, accessToken);
  const served = await backend.fetch(new Request(user.image));
  expect(Buffer.from(await served.arrayBuffer())).toEqual(jpeg);
  expect((await ask("profile/avatar", { image: btoa("<svg onload=alert(1)>") }, accessToken)).status).toBe(400);
  expect((await ask("profile/avatar", { image: null }, accessToken)).user.image).toBeUndefined();
  expect((await backend.fetch(new Request(user.image))).status).toBe(404);
});

test("a lesson keeps its answers, judges them and counts as mastered", async () => {
  const { accessToken } = await signUp("lesson@example.com");
  // A lesson on a point that is no longer taught.
  backend.records.set("lesson@example.com", "lessons", [{ id: "old", nodeId: "gone" }]);
  const nodeId = languagePoints[0]?.node.id;
  const lesson = await ask("knowledge/continue", { nodeId }, accessToken);
  const answers = languagePoints[0]?.exercises.map(({ model }) => model.toUpperCase()) ?? [];
  await ask("knowledge/draft", { lessonId: lesson.id, answers: [answers[0], "", "", ""] }, accessToken);
  expect(await ask("knowledge/continue", { nodeId }, accessToken)).toMatchObject({
    id: lesson.id,
    answers: [answers[0], "", "", ""],
    completed: false,
  });
  const finish = async () => {
    await ask("knowledge/draft", { lessonId: lesson.id, answers }, accessToken);
    return ask("knowledge/complete", { lessonId: lesson.id, answers }, accessToken);
  };
  const { assessment } = await finish();
  // The first answer may have been lost on its way.
  expect(await finish()).toMatchObject({ assessment });
  expect(assessment.answers.map(({ correct }: { correct: boolean }) => correct)).toEqual([true, true, true, true]);
  expect((await ask("knowledge/continue", { nodeId }, accessToken)).complete).toBe(true);
  const { states, next } = await ask("knowledge/state", undefined, accessToken);
  expect([states, next.node.id]).toEqual([[{ nodeId, status: "mastered", exposures: 1 }], languagePoints[1]?.node.id]);
  const others = { lessonId: lesson.id, answers: ["", "", "", ""] };
  expect((await ask("knowledge/draft", others, accessToken)).status).toBe(409);
  // The app tells whoever has mastered a lesson to come back later.
  backend.clock.advance(3_600_000);
  const later = await ask("auth/login", { email: "lesson@example.com", password: "correct horse" });
  const again = await ask("knowledge/continue", { nodeId }, later.accessToken);
  expect(again).toMatchObject({ completed: false });
  expect(again.id).not.toBe(lesson.id);
});

test("a mastered lesson comes back after some weeks, behind the new ones and the one that waits longer", async () => {
  const email = "weeks@example.com";
  const { accessToken } = await signUp(email);
  const [first = "", second = ""] = languagePoints.map(({ node }) => node.id);
  const now = backend.clock.now();
  const right = { correct: true, corrected: "", explanation: "" };
  const mastered = (nodeId: string, weeks: number) => ({
    ...{ id: nodeId, nodeId, masteredAt: now - weeks * 7 * DAY_MS },
    assessment: { answers: [right, right, right, right] },
  });
  const suggested = async (...lessons: object[]) => {
    backend.records.set(email, "lessons", lessons);
    const { states, next } = await ask("knowledge/state", undefined, accessToken);
    return [next?.node.id, states[0].status];
  };
  const others = languagePoints.slice(2).map(({ node }) => mastered(node.id, 1));
  expect(await suggested(mastered(first, 4), ...others)).toEqual([second, "needs_review"]);
  expect(await suggested(mastered(first, 4), mastered(second, 5), ...others)).toEqual([second, "needs_review"]);
  expect(await suggested(mastered(first, 1), mastered(second, 1), ...others)).toEqual([undefined, "mastered"]);
});

test("every exercise takes its own model answer, and no sentence that it asks to correct", () => {
  for (const content of languagePoints) {
    const judge = (answers: string[]) => assess(content, answers).answers.map(({ correct }) => correct);
    expect(judge(content.exercises.map(({ model }) => model))).toEqual([true, true, true, true]);
    const faulty = content.exercises.map(({ prompt }) => prompt.match(/^Correct the .*?: (.*)/)?.[1] ?? "");
    expect(judge(faulty)).toEqual([false, false, false, false]);
  }
});

test.each([
  ["daily-routine", 0, "works", true],
  ["daily-routine", 0, "My brother works in hospital, but my sister work at home.", false],
  ["daily-routine", 3, "i dont have a car", true],
  ["ordering", 2, "Could I also have 2 slices of bread with my soup?", true],
  ["ordering", 2, "I want have some bread.", false],
  ["past-events", 0, "We didn't went to a concert.", false],
  ["did-questions", 1, "Hi! Did you enjoy the party last night?", true],
  ["did-questions", 1, "Did you enjoy the party? When did you arrived?", false],
  ["making-plans", 2, "I´m afraid I can‘t come on Friday, because I have to work", true],
  ["perfect-or-past", 2, "He's been living in Rome since 2015", true],
  ["perfect-or-past", 3, "I’ve known her since ten years.", false],
  ["indirect-questions", 0, "Could you tell me where is the exit?", false],
  ["agreeing", 1, "That's true, but I don't find a call clearer.", false],
  ["unreal-past", 0, "I wouldn't have been late if I'd set an alarm.", true],
  ["unreal-past", 0, "If I would have set an alarm, I wouldn't have been late.", false],
  ["emphasis", 3, "What I like most about it is the view.", true],
])("a lesson judges as a teacher would (%s, %i): %s", (id, place, answer, correct) => {
  const answers = ["", "", "", ""].with(place, answer);
  const lesson = languagePoints.find(({ node }) => node.id === id)!;
  const { model } = lesson.exercises[place]!;
  expect(assess(lesson, answers).answers[place]).toMatchObject({ correct, corrected: model });
});

test("over a real connection, a restart keeps the learners and decisions, and a cut answer breaks off", async () => {
  const options = { database: `.data/test-${process.pid}.sqlite`, administrators: ["restart@example.com"] };
  const before = createBackend(options);
  const { accessToken } = await signUp("restart@example.com", before);
  const pool = await ask("admin/article-candidates", undefined, accessToken, { on: before });
  const { id } = pool.pendingAdmission[0];
  await ask("admin/article-candidates", { id, action: "dismiss" }, accessToken, { on: before });
  await before.close();
  const after = createBackend(options);
  const origin = await after.listen();
  const me = () => fetch(`${origin}/api/mobile/v1/me`, { headers: { Authorization: `Bearer ${accessToken}` } });
  try {
    expect(await (await me()).json()).toMatchObject({ user: { email: "restart@example.com" } });
    const { pendingAdmission } = await ask("admin/article-candidates", undefined, accessToken, { on: after });
    expect(pendingAdmission).toEqual(pool.pendingAdmission.slice(1));
    after.faults.cut("me");
    vi.spyOn(console, "error").mockReturnValueOnce();
    await expect(me().then((response) => response.text())).rejects.toThrow();
    const incomplete = await fetch(`${origin}/api/mobile/oauth/authorize?redirectUri=https://evil.example`);
    expect(incomplete.status).toBe(400);
  } finally {
    await after.close();
    removeFiles(...["", "-wal", "-shm"].map((end) => `${options.database}${end}`));
  }
});
