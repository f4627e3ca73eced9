import ding from "../../../assets/sounds/achievement-ding.wav";
import milestone from "../../../assets/sounds/achievement-milestone.wav";
import { playSound } from "../../platform/sound";

const sounds = { ding, milestone };
let cutLast = () => {};

/** Plays a short sound over whatever else the app plays; a new one cuts the one before. */
export function playEffect(kind: keyof typeof sounds): void {
  cutLast();
  cutLast = playSound(sounds[kind]);
}
