import { buildApp } from "./build-app";
import { localBackend, port } from "./local-backend";

const origin = await localBackend(buildApp("web")).listen(port);
console.log(`\nQuorvel runs on ${origin}\nOne-time codes appear here.\n`);
