/** One item of a response's output, or of the conversation. */
export type RealtimeItem = {
  type?: string;
  id?: string;
  role?: string;
  content?: { type?: string; text?: string; transcript?: string }[];
  name?: string;
  call_id?: string;
  arguments?: string;
  output?: string;
};

export type RealtimeTool = { type?: string; name?: string; description?: string; parameters?: Record<string, unknown> };
export type ToolChoice = "none" | "required" | "auto" | { type: "function"; name: string };

/** A response as it is asked for (`response.create`) and as it is reported (`response.created`, `response.done`). */
export type RealtimeResponse = {
  id?: string;
  status?: string;
  status_details?: unknown;
  output?: RealtimeItem[];
  usage?: unknown;
  metadata?: Record<string, string>;
  /** Null beside the conversation. */
  conversation_id?: string | null;
  conversation?: "none";
  output_modalities?: string[];
  input?: RealtimeItem[];
  instructions?: string;
  tools?: RealtimeTool[];
  tool_choice?: ToolChoice;
  max_output_tokens?: number;
  parallel_tool_calls?: boolean;
  reasoning?: { effort: string };
};

export type RealtimeError = { type?: string; code?: string; message?: string; param?: string; event_id?: string };

export type RealtimeSession = {
  type?: string;
  instructions?: string;
  tools?: RealtimeTool[];
  audio?: { input?: object; output?: { speed?: number } };
};

/** One JSON event on the data channel, in either direction. */
export type RealtimeEvent = {
  type: string;
  event_id?: string;
  item_id?: string;
  response_id?: string;
  response?: RealtimeResponse;
  session?: RealtimeSession;
  item?: RealtimeItem;
  delta?: string;
  transcript?: string;
  text?: string;
  error?: RealtimeError;
  usage?: unknown;
};
