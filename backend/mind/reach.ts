import type { Server } from "./server";

const reaches = ["computer", "server", "service"] as const;

/**
 * How far learners' words go to be heard and answered: no further than the computer that runs this backend, to a server of
 * whoever runs it, or to a service.
 */
export type Reach = (typeof reaches)[number];

/** Some servers of this computer only pass on what they are asked, to models that are named so. */
const elsewhere = /\bcloud$/i;

const here = /^(localhost|127\..+|\[::1\])$/;

/** A computer at home or at work has no name that the whole world knows. */
const nearby = /^([^.]+|.+\.(local|lan|internal|home\.arpa)|(10|192\.168|172\.(1[6-9]|2\d|3[01]))\..+)$/;

/** The farthest that words go when these servers get them. */
export const reachOf = (servers: readonly (Server | undefined)[]): Reach =>
  farthest(servers.map((server) => (server ? reachOfOne(server) : "computer")));

export const farthest = (each: readonly Reach[]): Reach =>
  reaches.findLast((reach) => each.includes(reach)) ?? "computer";

function reachOfOne({ url, model }: Server): Reach {
  if (!url || elsewhere.test(model)) return "service";
  const { hostname } = new URL(url);
  if (here.test(hostname)) return "computer";
  return nearby.test(hostname) ? "server" : "service";
}
