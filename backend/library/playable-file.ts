import type { Context } from "hono";

type PlayableFile = { type: string; size: number; read(from: number, length: number): Uint8Array };

/** Sends a file, or the part of it that a player asks for, so that it can jump to any place. */
export function playableFile(c: Context, { type, size, read }: PlayableFile): Response {
  const [, from = "", to = ""] = /^bytes=(\d*)-(\d*)$/.exec(c.req.header("Range") ?? "") ?? [];
  const asked = (from || to) && !(from && to && Number(to) < Number(from));
  const first = !asked ? 0 : from ? Number(from) : Math.max(0, size - Number(to));
  const end = asked && from && to ? Math.min(Number(to) + 1, size) : size;
  if (first >= size) return c.body(null, 416, { "Content-Range": `bytes */${size}` });

  c.header("Content-Type", type);
  c.header("Content-Length", String(end - first));
  c.header("Accept-Ranges", "bytes");
  c.header("Cache-Control", "public, max-age=31536000, immutable");
  if (asked) c.header("Content-Range", `bytes ${first}-${end - 1}/${size}`);
  return c.body(new Uint8Array(read(first, end - first)), asked ? 206 : 200);
}
