import { vi } from "vitest";

// These two give up after a second, and no setting changes that.
const patiently = (options?: number | object) =>
  typeof options === "number" ? options : { timeout: 30_000, ...options };

const { waitFor, waitUntil } = vi;
vi.waitFor = (callback, options) => waitFor(callback, patiently(options));
vi.waitUntil = (callback, options) => waitUntil(callback, patiently(options));
