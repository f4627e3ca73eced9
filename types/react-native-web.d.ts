declare module "react-native-web" {
  /** Does what lists put off until nothing else moves. */
  export const InteractionManager: {
    /** Works for so long at a time, and no longer waits for the browser to be idle. */
    setDeadline(milliseconds: number): void;
  };
}
