import type {
  ConversationItem,
  ConversationItemCreateEvent,
  RealtimeClientEvent,
  RealtimeFunctionTool,
  RealtimeMcpApprovalRequest,
  RealtimeMcpApprovalResponse,
  RealtimeMcpListTools,
  RealtimeMcpToolCall,
  RealtimeResponseCreateParams,
  RealtimeSessionCreateRequest,
  ResponseCreateEvent,
  SessionUpdateEvent,
} from "openai/resources/realtime/realtime";

// What the app sends is held to the types of the speech service's own library, as far as the app uses it.

type RemoteToolItem =
  RealtimeMcpApprovalRequest | RealtimeMcpApprovalResponse | RealtimeMcpListTools | RealtimeMcpToolCall;

export type SentItem = Exclude<ConversationItem, RemoteToolItem>;

/** An item that the service has already. Its library declares none, though the service takes them as input. */
export type ItemReference = { type: "item_reference"; id: string };

/** A response as it is asked for. */
export type ResponseRequest = Omit<RealtimeResponseCreateParams, "input" | "tools" | "tool_choice" | "metadata"> & {
  input?: (SentItem | ItemReference)[];
  tools?: RealtimeTool[];
  tool_choice?: ToolChoice;
  metadata?: Record<string, string>;
};

export type ResponseOrder = Omit<ResponseCreateEvent, "response"> & { response?: ResponseRequest };

type SessionChange = Omit<RealtimeSessionCreateRequest, "tools"> & { tools?: RealtimeTool[] };

export type SentEvent = (
  | Exclude<RealtimeClientEvent, ConversationItemCreateEvent | ResponseCreateEvent | SessionUpdateEvent>
  | (Omit<ConversationItemCreateEvent, "item"> & { item: SentItem })
  | (Omit<SessionUpdateEvent, "session"> & { session: SessionChange })
  | ResponseOrder
) & { item?: SentItem; response?: ResponseRequest; session?: SessionChange };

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

export type RealtimeTool = RealtimeFunctionTool & { parameters?: Record<string, unknown> };
export type ToolChoice = "none" | "required" | "auto" | { type: "function"; name: string };

/** A response as the service reports it. */
export type RealtimeResponse = {
  id?: string;
  status?: string;
  status_details?: unknown;
  output?: RealtimeItem[];
  usage?: unknown;
  metadata?: Record<string, string>;
  /** Null beside the conversation. */
  conversation_id?: string | null;
  conversation?: string;
  output_modalities?: string[];
  input?: RealtimeItem[];
  instructions?: string;
  tools?: RealtimeTool[];
  tool_choice?: ToolChoice;
  max_output_tokens?: number | "inf";
  parallel_tool_calls?: boolean;
  reasoning?: { effort?: string };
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
