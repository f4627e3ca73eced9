/*
 * Renders text with the heading role and, for a level 1 title, hands its element to regainFocus
 * after mounting, with the result as the effect's cleanup.
 */
import { useEffect, useRef } from "react";
import type { HostInstance, TextProps } from "react-native";
import { regainFocus } from "../platform/reading-place";
import { Text } from "./text";

type HeadingProps = TextProps & {
  /** 1 for the title of a screen, which has one. */
  level?: 1 | 2;
};

export function Heading({ level = 2, ...props }: HeadingProps) {
  const title = useRef<HostInstance>(null);
  useEffect(() => (level === 1 ? regainFocus(title.current) : undefined), [level]);
  // The props come last, so a caller's own role or aria-level wins.
  return <Text ref={title} role="heading" aria-level={level} {...props} />;
}
