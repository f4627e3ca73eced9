import { spawn } from "node:child_process";
import { createServer, request } from "node:http";
import { connect } from "node:net";
import { expoScript } from "./build-app";
import { explainPort, localBackend, port, voicesEnded } from "./local-backend";

const backend = await localBackend();

/** The bundler's own server, which draws the app afresh after every change. */
const bundler = port + 1;
const expo = spawn(process.execPath, [expoScript, "start", "--web", "--localhost", "--port", String(bundler)], {
  stdio: "inherit",
  env: { ...process.env, BROWSER: "none" },
});
expo.on("exit", async (code) => {
  await voicesEnded(backend);
  process.exit(code ?? 0);
});
process.on("exit", () => expo.kill());
for (const signal of ["SIGINT", "SIGTERM"] as const) process.on(signal, () => expo.kill(signal));
const backendPort = Number(new URL(await backend.listen()).port);

// One address for both, as in the built app.
const front = createServer((incoming, answer) => {
  const { url = "/", method, headers } = incoming;
  const target = {
    host: "localhost",
    port: url.startsWith("/api/") ? backendPort : bundler,
    path: url,
    method,
    headers,
  };
  const forwarded = request(target, (response) => {
    answer.writeHead(response.statusCode ?? 502, response.headers);
    response.pipe(answer);
  });
  forwarded.on("error", () => {
    // A request that is refused for its size breaks off after its answer.
    if (!answer.headersSent) answer.writeHead(502).end("Not ready yet. Please load this page again.");
  });
  incoming.pipe(forwarded);
});

front.on("upgrade", ({ url, rawHeaders }, socket, head) => {
  const lines = rawHeaders.map((text, index) => (index % 2 ? `${text}\r\n` : `${text}: `));
  const tunnel = connect(bundler, "localhost");
  tunnel.write(`GET ${url} HTTP/1.1\r\n${lines.join("")}\r\n`);
  tunnel.write(head);
  tunnel.on("error", () => socket.destroy());
  socket.on("error", () => tunnel.destroy());
  socket.pipe(tunnel).pipe(socket);
});

front.on("error", explainPort);
front.listen(port, "localhost", () => console.log(`Quorvel runs on http://localhost:${port}\n`));
