import { type Backend, createBackend } from "../backend/backend";

/** The backend of `npm start` and `npm run dev`: both keep the same learners. */
export function localBackend(app?: string): Backend {
  return createBackend({
    database: ".data/quorvel.sqlite",
    app,
    administrators: ["admin@example.com"],
    log: console.log,
  });
}

export const port = Number(process.env.PORT ?? 4173);
