/*
 * Serves pictures from disk and narrations from the database, and gives the paths under which the
 * app asks for both. A narration may not have been read aloud yet when a player asks for it, so
 * its route waits for the sound first and then hands it out in parts.
 */
import { existsSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";
import type { Narrations } from "./narrations";
import { playableFile } from "./playable-file";

const folders = ["covers", "../topics/pictures"];

/** Pictures and narrations, for image views and players, which send no token. */
export function mediaFiles({ sql }: BackendContext, narrations: Narrations): Hono {
  const routes = new Hono();

  routes.get("image/:name{[a-z0-9-]+}/0", async (c) => {
    // The pattern of the route allows no dots or slashes in a name. A cover comes before a topic's
    // picture of the same name.
    const files = folders.map((folder) => new URL(`${folder}/${c.req.param("name")}.jpg`, import.meta.url));
    const found = files.find((file) => existsSync(file));
    if (!found) throw new ApiError("This picture is gone.", 404);
    const picture = new Uint8Array(await readFile(found));
    return c.body(picture, 200, { "Content-Type": "image/jpeg", "Cache-Control": "no-cache" });
  });

  routes.get("narration/:name", async (c) => {
    const name = c.req.param("name");
    if (!(await narrations.canBeHeard(name)))
      throw new ApiError("This narration is gone. Please open the article again.", 404);
    // Only the length is fetched here, after canBeHeard has settled, since the row may not exist
    // before.
    const file = sql.get`select length(wav) as size from narrations where name = ${name}`;
    return playableFile(c, {
      type: "audio/wav",
      size: Number(file?.size),
      read(from, length) {
        // SQLite counts the bytes of a blob from 1: 100 bytes from offset 44 are its bytes 45 to
        // 144.
        const part = sql.get`select substr(wav, ${from + 1}, ${length}) as bytes from narrations where name = ${name}`;
        return part?.bytes as Uint8Array;
      },
    });
  });

  return routes;
}

export const coverPath = (name: string) => `/api/media/image/${name}/0`;
export const narrationPath = (name: string) => `/api/media/narration/${name}`;
