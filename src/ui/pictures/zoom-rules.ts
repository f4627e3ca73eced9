import type { Size } from "./loaded-size";

export type Point = { x: number; y: number };
/** How far a picture is enlarged, and how far its middle has moved from the middle of the area. */
export type Zoom = { scale: number } & Point;

export const unzoomed: Zoom = { scale: 1, x: 0, y: 0 };
const largest = 5;
/** How much of a move beyond a limit the picture still follows. */
const give = 0.3;

/** The zoom when the fingers whose middle was at `from` are `factor` times as far apart around `to`. */
export function pinched(start: Zoom, from: Point, to: Point, factor: number): Zoom {
  const scale = resisted(start.scale * factor, 1, largest);
  const growth = scale / start.scale;
  return { scale, x: to.x - (from.x - start.x) * growth, y: to.y - (from.y - start.y) * growth };
}

/** The zoom after a drag; beyond the picture's edges it follows reluctantly. */
export function dragged(start: Zoom, by: Point, area: Size, picture: Size): Zoom {
  const reach = reachOf(start.scale, area, picture);
  return {
    scale: start.scale,
    x: resisted(start.x + by.x, -reach.x, reach.x),
    y: resisted(start.y + by.y, -reach.y, reach.y),
  };
}

/** Where the picture comes to rest: between once and five times its size, with no edge inside the area. */
export function settled(zoom: Zoom, area: Size, picture: Size): Zoom {
  const scale = within(zoom.scale, 1, largest);
  const reach = reachOf(scale, area, picture);
  const growth = scale / zoom.scale;
  return {
    scale,
    x: within(zoom.x * growth, -reach.x, reach.x),
    y: within(zoom.y * growth, -reach.y, reach.y),
  };
}

/** The picture's size when it is fitted into the area without cropping. */
export function fitted(area: Size, picture: Size): Size {
  const scale = Math.min(area.width / picture.width, area.height / picture.height);
  return { width: picture.width * scale, height: picture.height * scale };
}

function reachOf(scale: number, area: Size, picture: Size): Point {
  const { width, height } = fitted(area, picture);
  return { x: Math.max(0, (width * scale - area.width) / 2), y: Math.max(0, (height * scale - area.height) / 2) };
}

function within(value: number, low: number, high: number): number {
  return Math.min(high, Math.max(low, value));
}

function resisted(value: number, low: number, high: number): number {
  const inside = within(value, low, high);
  return inside + (value - inside) * give;
}
