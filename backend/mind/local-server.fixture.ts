import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";

type Serve = (request: IncomingMessage, response: ServerResponse, sent: Buffer<ArrayBuffer>) => Promise<void>;

/** A server in this process. What `serve` throws breaks the line; `left` runs for whoever goes before they have all. */
export async function localServer(serve: Serve, left: () => void) {
  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // Where a test holds the time still, the next request on the same line would stall.
    response.setHeader("Connection", "close");
    const chunks: Uint8Array[] = [];
    for await (const chunk of request) chunks.push(chunk);
    response.on("close", () => {
      if (!response.writableFinished) left();
    });
    await serve(request, response, Buffer.concat(chunks));
  }

  const server = createServer((request, response) => void answer(request, response).catch(() => response.destroy()));
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  return {
    server,
    url: `http://localhost:${(server.address() as AddressInfo).port}/v1`,
    close() {
      server.closeAllConnections();
      return new Promise<void>((resolve) => server.close(() => resolve()));
    },
  };
}
