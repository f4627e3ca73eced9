import type { Server } from "./language-model";

const reaches = ["computer", "server", "service"] as const;

/**
 * How far learners' words go to be heard and answered: no further than the computer that runs this backend, to a server of
 * whoever runs it, or to a service.
 */
export type Reach = (typeof reaches)[number];

/** A computer at home or at work has no name that the whole world knows. */
const nearby = /^(localhost|[^.]+|.+\.(local|lan|internal|home\.arpa)|(127|10|192\.168|172\.(1[6-9]|2\d|3[01]))\..+)$/;

/** The farthest that words go when these servers get them. */
export function reachOf(servers: readonly (Pick<Server, "url"> | undefined)[]): Reach {
  const each = servers.flatMap((server) => (server ? [reachOfOne(server)] : []));
  return reaches.findLast((reach) => each.includes(reach)) ?? "computer";
}

const reachOfOne = ({ url }: Pick<Server, "url">): Reach =>
  url && nearby.test(new URL(url).hostname) ? "server" : "service";
