import { createBackend } from "../backend/backend";
import { buildApp } from "./build-app";

const backend = createBackend({
  database: ".data/quorvel.sqlite",
  app: buildApp("web"),
  administrators: ["admin@example.com"],
  log: console.log,
});
const origin = await backend.listen(Number(process.env.PORT ?? 4173));
console.log(`\nQuorvel runs on ${origin}\nOne-time codes appear here.\n`);
