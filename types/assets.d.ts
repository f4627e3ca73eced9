declare module "*.png" {
  const picture: import("react-native").ImageSourcePropType;
  export default picture;
}

declare module "*.jpg" {
  const picture: import("react-native").ImageSourcePropType;
  export default picture;
}

declare module "*.wav" {
  const sound: import("../src/platform/audio-player-type").SoundAsset;
  export default sound;
}
