import { randomUUID } from "node:crypto";
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";

const largest = 2 * 1024 * 1024;

/** Serves profile pictures to image views, which send no token: the address itself can't be guessed. */
export function pictureFiles({ database, sql }: BackendContext): Hono {
  database.exec(`
    create table if not exists pictures (
      learner text primary key references learners on delete cascade,
      id text not null unique,
      jpeg blob not null
    ) strict
  `);
  return new Hono().get("profile/picture/:id", (c) => {
    const picture = sql.get`select jpeg from pictures where id = ${c.req.param("id")}`;
    if (!picture) throw new ApiError("This picture is gone.", 404);
    return c.body(picture.jpeg as Uint8Array<ArrayBuffer>, 200, {
      "Content-Type": "image/jpeg",
      "X-Content-Type-Options": "nosniff",
      "Cache-Control": "private, max-age=31536000, immutable",
    });
  });
}

export function pictureAddress({ sql }: BackendContext, learner: string, requestUrl: string): string | undefined {
  const picture = sql.get`select id from pictures where learner = ${learner}`;
  return picture && new URL(`/api/mobile/v1/profile/picture/${picture.id}`, requestUrl).href;
}

/** Takes a JPEG in base64, or null for the default picture. */
export function savePicture({ sql }: BackendContext, learner: string, image: unknown): void {
  if (image === null) sql.run`delete from pictures where learner = ${learner}`;
  else sql.run`insert or replace into pictures values (${learner}, ${randomUUID()}, ${readJpeg(image)})`;
}

function readJpeg(image: unknown): Uint8Array {
  const jpeg = Buffer.from(typeof image === "string" ? image : "", "base64");
  if (jpeg.length > largest) throw new ApiError("This picture is too large. Please choose another one.", 413);
  if (jpeg.toString("hex", 0, 3) !== "ffd8ff")
    throw new ApiError("This picture can't be read. Please choose another one.", 400);
  return jpeg;
}
