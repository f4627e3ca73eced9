import type { MiddlewareHandler } from "hono";
import { ApiError } from "../src/api/api-error";

type Fault = (answer: () => Promise<Response>) => Promise<Response>;

/**
 * Lets a test spoil the next requests of an endpoint, named by its path below the API version ("auth/refresh").
 * Faults of one path are used up in the order in which they were set.
 */
export class Faults {
  readonly #waiting = new Map<string, Fault[]>();

  /** Refuses the request; its work isn't done. */
  fail(path: string, refusal = new ApiError("", 500), times = 1): void {
    for (let time = 0; time < times; time++)
      this.#add(path, async () => {
        throw refusal;
      });
  }

  /** Does the work, then breaks the connection after half of the answer. */
  cut(path: string): void {
    this.#add(path, async (answer) => {
      const whole = await answer();
      const bytes = new Uint8Array(await whole.arrayBuffer());
      const half = new ReadableStream({
        start: (body) => body.enqueue(bytes.slice(0, Math.floor(bytes.length / 2))),
        pull: (body) => body.error(new Error("The answer was cut short.")),
      });
      return new Response(half, { status: whole.status, headers: { "Content-Type": "application/json" } });
    });
  }

  /** Does the work, but answers only once the function that it gives is called: late, or never. */
  hold(path: string): () => void {
    let release = () => {};
    const released = new Promise<void>((resolve) => {
      release = resolve;
    });
    this.#add(path, async (answer) => {
      const held = await answer();
      await released;
      return held;
    });
    return release;
  }

  /**
   * A step inside the work of a request, which can fail or be held like a request, under a path of its own
   * ("chat2/turn/reply").
   */
  async reach(step: string): Promise<void> {
    await this.#waiting.get(step)?.shift()?.(async () => new Response());
  }

  /** The middleware that applies them to everything below `base`. */
  apply(base: string): MiddlewareHandler {
    return async (c, next) => {
      const fault = this.#waiting.get(c.req.path.slice(base.length))?.shift();
      if (!fault) return next();
      const answer = await fault(async () => {
        await next();
        return c.res;
      });
      c.res = undefined;
      c.res = answer;
    };
  }

  #add(path: string, fault: Fault): void {
    this.#waiting.set(path, [...(this.#waiting.get(path) ?? []), fault]);
  }
}
