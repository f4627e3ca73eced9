import type { TextProps } from "react-native";
import { Text } from "./text";

type HeadingProps = TextProps & {
  /** 1 for the title of a screen, which has one. */
  level?: 1 | 2;
};

export function Heading({ level = 2, ...props }: HeadingProps) {
  return <Text role="heading" aria-level={level} {...props} />;
}
