import { StyleSheet } from "react-native";
import { useStore } from "../../common/store";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import type { ChatScroll } from "./chat-scroll";

type JumpToLatestProps = { scroll: ChatScroll; title: string; name: string };

/** Belongs over the end of the list, so that it moves nothing when it comes and goes. */
export function JumpToLatest({ scroll, title, name }: JumpToLatestProps) {
  const atEnd = useStore(scroll.atEnd);
  if (atEnd) return null;
  return <TextButton title={title} name={name} onPress={() => scroll.followLatest()} style={styles.button} />;
}

const styles = StyleSheet.create({
  button: {
    paddingHorizontal: 18,
    borderRadius: mobileUi.pillRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.tint,
  },
});
