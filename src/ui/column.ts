import { Platform, type ViewStyle } from "react-native";

/** The width of a page: in the wide window of a computer, both of its sides stay within one look. */
export const column = { width: "100%", maxWidth: 720, alignSelf: "center" } as const;

/** For what scrolls above a bar of buttons: a browser's scrollbar would push its column aside from them. */
export const aboveBar = Platform.OS === "web" && ({ scrollbarGutter: "stable both-edges" } as ViewStyle);
