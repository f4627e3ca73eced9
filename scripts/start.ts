import { buildApp } from "./build-app";
import { explainPort, localBackend, port } from "./local-backend";

const origin = await localBackend(buildApp("web")).listen(port).catch(explainPort);
console.log(`\nQuorvel runs on ${origin}\nOne-time codes appear here.\n`);
