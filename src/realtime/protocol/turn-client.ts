import type {
  InputType,
  ReadingRealtimeDependencies,
  ReadingTurn,
  RealtimeEvent,
  RealtimeTool,
} from "./turn-client-types";

/** The model-facing turn engine of one realtime voice connection. */
export class ReadingRealtimeClient {
  readonly turns: ReadingTurn[] = [];

  constructor(_dependencies: ReadingRealtimeDependencies) {}

  get inputReady(): boolean {
    throw new Error("being written");
  }

  get reviewPending(): boolean {
    throw new Error("being written");
  }

  handle(_event: RealtimeEvent): void {
    throw new Error("being written");
  }

  commitAudio(): void {
    throw new Error("being written");
  }

  sendText(_text: string, _inputType: InputType = "user_question"): void {
    throw new Error("being written");
  }

  startIntroduction(_introductionText: string): void {
    throw new Error("being written");
  }

  startCheckpoint(): void {
    throw new Error("being written");
  }

  async refreshDailyContext(_context: { instructions: string; speed: number; tools: RealtimeTool[] }): Promise<void> {
    throw new Error("being written");
  }

  acknowledgeReview(_turnId: string): void {
    throw new Error("being written");
  }

  unansweredDailyInput(): { requestId: string; user: string; source: "typed" | "final_caption" } | undefined {
    throw new Error("being written");
  }

  close(): void {
    throw new Error("being written");
  }
}
