import { createContext } from "react";
import type { Measured } from "./row-window";

/** Within a chat's list: brings the top of something that the learner has opened into sight, and keeps it there. */
export const ReadFrom = createContext<((opened: Measured) => void) | undefined>(undefined);
