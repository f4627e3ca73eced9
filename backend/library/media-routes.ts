import { readFile } from "node:fs/promises";
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import { allPieces } from "./all-pieces";
import { playableFile } from "./playable-file";

/** Covers and narrations, for image views and players, which send no token. */
export function mediaFiles({ sql }: BackendContext): Hono {
  const routes = new Hono();

  routes.get("image/:piece/0", async (c) => {
    const piece = allPieces.find(({ id }) => id === c.req.param("piece"));
    if (!piece) throw new ApiError("This picture is gone.", 404);
    const cover = await readFile(new URL(`covers/${piece.id}.jpg`, import.meta.url));
    return c.body(new Uint8Array(cover), 200, { "Content-Type": "image/jpeg", "Cache-Control": "no-cache" });
  });

  routes.get("narration/:name", (c) => {
    const name = c.req.param("name");
    const file = sql.get`select length(wav) as size from narrations where name = ${name}`;
    if (!file) throw new ApiError("This narration is gone. Please open the article again.", 404);
    return playableFile(c, {
      type: "audio/wav",
      size: Number(file.size),
      read(from, length) {
        const part = sql.get`select substr(wav, ${from + 1}, ${length}) as bytes from narrations where name = ${name}`;
        return part?.bytes as Uint8Array;
      },
    });
  });

  return routes;
}

export const coverPath = (piece: string) => `/api/media/image/${piece}/0`;
export const narrationPath = (name: string) => `/api/media/narration/${name}`;
