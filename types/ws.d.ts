/** What takes the connections of browsers. The package's own types would hide what Node's timers can do. */
declare module "ws" {
  export const WebSocketServer: new (options: { noServer: true }) => import("@hono/node-server").WebSocketServerLike;
}
