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

export function explainPort(error: NodeJS.ErrnoException): never {
  if (error.code !== "EADDRINUSE") throw error;
  console.error(`Port ${port} is in use. Choose another one: PORT=${port + 10} npm start`);
  process.exit(1);
}
