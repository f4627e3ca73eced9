/*
 * Turns the gestures on one picture into a zoom and writes it to three animated values. `begin`
 * must come first, since `pinch` and `drag` take their amounts from the start of the gesture, not
 * from the last update. `settle` then brings the zoom back within its limits.
 */
import { Animated } from "react-native";
import type { Size } from "./loaded-size";
import { dragged, type Point, pinched, settled, unzoomed, type Zoom } from "./zoom-rules";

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
    // Until the picture has loaded, it counts as being as large as the area.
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
    // Already set while the values still spring, so the next gesture starts from the resting
    // place.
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
    // The zoom rules measure from the middle: in an area of 400 by 800, (300, 450) becomes (100,
    // 50).
    return { x: x - this.#area.width / 2, y: y - this.#area.height / 2 };
  }
}
