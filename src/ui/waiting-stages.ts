/** The steps that a wait can name, each with two lines in both languages; the first line is also its announcement. */
export const WAITING_COPY = {
  operation_wait: {
    en: ["Working on your request…", "Still waiting for the result…"],
    zh: ["正在处理请求…", "还在等待处理结果…"],
  },
  voice_connect: {
    en: ["Connecting to voice…", "The voice connection is still being set up…"],
    zh: ["正在连接语音…", "语音连接仍在建立中…"],
  },
  settings_ready: {
    en: ["Settings are ready; continuing the connection…", "Settings are loaded; waiting for the voice connection…"],
    zh: ["设置已就绪，正在继续连接…", "设置已读取，仍在等待语音连接…"],
  },
  audio_prepare: {
    en: ["Preparing audio access…", "Waiting for audio access to be ready…"],
    zh: ["正在准备音频权限与设备…", "仍在等待音频设备就绪…"],
  },
  microphone_prepare: {
    en: ["Starting your microphone…", "Waiting for the microphone to be ready…"],
    zh: ["正在启动麦克风…", "仍在等待麦克风就绪…"],
  },
  audio_ready: {
    en: ["Audio is ready; continuing the connection…", "Audio is prepared; waiting for the voice connection…"],
    zh: ["音频已就绪，正在继续连接…", "音频已准备，仍在等待语音连接…"],
  },
  channel_wait: {
    en: ["The server responded; opening the voice channel…", "Waiting for the voice channel to open…"],
    zh: ["已收到服务端响应，正在连接语音通道…", "仍在等待语音通道打开…"],
  },
  response_wait: {
    en: ["Waiting for a reply…", "The reply has not arrived yet…"],
    zh: ["正在等待回复…", "回复还未返回，请稍候…"],
  },
  response_process: {
    en: ["Processing your message…", "Your message is still being processed…"],
    zh: ["正在处理你的发言…", "你的发言仍在处理中…"],
  },
  response_receive: {
    en: ["Receiving your reply…", "The reply is still arriving…"],
    zh: ["正在接收回复…", "回复仍在接收中…"],
  },
  audio_buffer: {
    en: ["Reply audio is arriving…", "Waiting for the reply audio to be ready…"],
    zh: ["回答音频正在传来…", "仍在等待回答音频就绪…"],
  },
  card_search: {
    en: ["Looking for suitable content…", "The content search is still running…"],
    zh: ["正在查找适合的内容…", "内容检索仍在进行中…"],
  },
  speech_prepare: {
    en: ["Preparing the read-aloud audio…", "Waiting for the read-aloud audio…"],
    zh: ["正在准备朗读音频…", "仍在等待朗读音频…"],
  },
  review_scan: {
    en: ["Looking through your conversations…", "Still checking the available review history…"],
    zh: ["正在整理你聊过的表达…", "仍在核对可用于回顾的记录…"],
  },
  review_select: {
    en: ["Choosing an expression for this review…", "Still preparing this review’s expression…"],
    zh: ["正在挑选这次值得练的表达…", "这次回顾的表达仍在准备中…"],
  },
} as const;

/**
 * Taken from the keys of the table, so a stage added there is known here without a second list.
 */
export type WaitingStage = keyof typeof WAITING_COPY;

/**
 * How long one line stays. Both lines together take twice as long, 5000 ms.
 */
export const WAITING_ROTATION_MS = 2500;
/**
 * The same for people who want less motion: each line stays four times as long.
 */
export const REDUCED_WAITING_ROTATION_MS = 10_000;

/**
 * `intervalMs` travels with the line so that a caller's timer can tick at the pace by which
 * `index` was chosen.
 */
export type StageLine = { text: string; announcement: string; index: 0 | 1; intervalMs: number };

/** The line to show after `elapsedMs` of a stage. Any locale that begins with "zh" reads Chinese. */
export function waitingStatus(
  stage: WaitingStage,
  elapsedMs: number,
  locale: string,
  reducedMotion = false,
): StageLine {
  const lines = waitingLines(stage, locale);
  const intervalMs = reducedMotion ? REDUCED_WAITING_ROTATION_MS : WAITING_ROTATION_MS;
  // Without this, -5 would give -1 and NaN would give NaN as the remainder below. Neither equals
  // 0, so the stage would open with its second line. Infinite values count as 0 too.
  const elapsed = Number.isFinite(elapsedMs) ? Math.max(0, elapsedMs) : 0;
  // Even intervals show the first line and odd ones the second: 2499 gives 0, 2500 gives 1, and
  // 5000 gives 2 and so the first line again.
  const index = Math.floor(elapsed / intervalMs) % 2 === 0 ? 0 : 1;
  // The announcement stays on the first line whatever the index, so a rotation does not change
  // what is read aloud.
  return { text: lines[index], announcement: lines[0], index, intervalMs };
}

/** Both lines of a stage, the announcement first. */
export function waitingLines(stage: WaitingStage, locale: string): readonly [string, string] {
  // Lower case first, so "ZH" and "zh-CN" both match, while an empty locale reads English. This is
  // wider than `uiText`, which takes exactly "zh".
  return WAITING_COPY[stage][locale.toLowerCase().startsWith("zh") ? "zh" : "en"];
}

/**
 * A Map finds its own entries alone; a plain object would also answer to inherited names such as
 * "toString". Several marks may lead to one stage, as the first two do, and then the wait keeps
 * its name from one to the next.
 */
const connectionStages = new Map<string, WaitingStage>([
  ["connection_requested", "voice_connect"],
  ["local_offer_ready", "voice_connect"],
  ["saves_and_settings_ready", "settings_ready"],
  ["audio_session_ready", "audio_ready"],
  ["server_answer_received", "channel_wait"],
  ["remote_description_applied", "channel_wait"],
]);

/**
 * Marks that finish a side step lead back to `response_wait`, because the reply is still
 * outstanding then. For example, `review_preparation_started` gives `review_scan` and
 * `review_preparation_finished` gives `response_wait` again.
 */
const turnStages = new Map<string, WaitingStage>([
  ["input_submitted", "response_wait"],
  ["commit_acknowledged", "response_wait"],
  ["transcript_final", "response_wait"],
  ["metadata_requested", "response_process"],
  ["metadata_completed", "response_wait"],
  ["review_preparation_started", "review_scan"],
  ["review_preparation_finished", "response_wait"],
  ["profile_gate_started", "response_process"],
  ["profile_gate_finished", "response_wait"],
  ["answer_requested", "response_wait"],
  ["first_text_signal", "response_receive"],
  ["audio_packet_arrived", "audio_buffer"],
]);

/** The stage that a connection timing mark of a voice session begins, if it begins one. */
export function connectionWaitingStage(mark: string): WaitingStage | undefined {
  // An unknown mark gives undefined, and so does one that belongs to a turn, such as
  // "input_submitted".
  return connectionStages.get(mark);
}

/** The stage that a turn timing mark of a voice session begins, if it begins one. */
export function turnWaitingStage(mark: string): WaitingStage | undefined {
  // Looks in the turn's table alone, so a mark of the connection gives undefined here.
  return turnStages.get(mark);
}
