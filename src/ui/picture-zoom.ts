import { Animated } from "react-native";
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

/** Carries the gestures of one picture to its animated values. */
export class PictureZoom {
  readonly scale = new Animated.Value(1);
  readonly x = new Animated.Value(0);
  readonly y = new Animated.Value(0);
  readonly #area: Size;
  #picture: Size;
  #now = unzoomed;
  #start = unzoomed;
  #from: Point = { x: 0, y: 0 };

  constructor(area: Size) {
    this.#area = area;
    this.#picture = area;
  }

  pictureLoaded(size: Size): void {
    this.#picture = size;
  }

  /** Takes the zoom as it is for the start of a gesture; `focus` is a point of the area. */
  begin(focus?: Point): void {
    this.#start = this.#now;
    if (focus) this.#from = this.#centred(focus);
  }

  pinch(focus: Point, factor: number): void {
    this.#show(pinched(this.#start, this.#from, this.#centred(focus), factor));
  }

  drag(by: Point): void {
    this.#show(dragged(this.#start, by, this.#area, this.#picture));
  }

  settle(still: boolean): void {
    const rest = settled(this.#now, this.#area, this.#picture);
    if (still) {
      this.#show(rest);
      return;
    }
    this.#now = rest;
    const spring = { useNativeDriver: false, bounciness: 4 };
    Animated.parallel([
      Animated.spring(this.scale, { ...spring, toValue: rest.scale }),
      Animated.spring(this.x, { ...spring, toValue: rest.x }),
      Animated.spring(this.y, { ...spring, toValue: rest.y }),
    ]).start();
  }

  #show(zoom: Zoom): void {
    this.#now = zoom;
    this.scale.setValue(zoom.scale);
    this.x.setValue(zoom.x);
    this.y.setValue(zoom.y);
  }

  #centred({ x, y }: Point): Point {
    return { x: x - this.#area.width / 2, y: y - this.#area.height / 2 };
  }
}
