import { buildApp } from "./build-app";
import { explainPort, localBackend, port, voicesEnded } from "./local-backend";

const backend = await localBackend(buildApp("web"));
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"] as const) {
  process.once(signal, async () => {
    await voicesEnded(backend);
    process.kill(process.pid, signal);
  });
}
const origin = await backend.listen(port).catch(explainPort);
console.log(`\nQuorvel runs on ${origin}\nOne-time codes appear here.\n`);
