export { AudioContext } from "react-native-audio-api";
