/** A sound that came with the app, as an import of its file gives it. */
export type SoundAsset = number | string;

/** An address, or one that needs headers; the address of a file on this device works as it stands. */
export type AudioSource = SoundAsset | { uri: string; headers?: Record<string, string> };

export type AudioPlayerOptions = {
  /** Milliseconds between two reports while it plays; 500 unless given. */
  updateInterval?: number;
  /** Pausing or releasing this player leaves the audio session active. */
  keepSession?: boolean;
  /** From 0 to 1. */
  volume?: number;
  /** In a browser, the learner wants to hear it while it rests: by a key for media, or the browser's own button. */
  onPlayKey?(): void;
};

export type AudioPlayerStatus = {
  /** Set when the sound can't be played. */
  error?: string;
  loaded: boolean;
  /** From its first sound until it rests; a wait for data in between counts. */
  playing: boolean;
  /** Waits for data: before the first sound, or in the middle. */
  buffering: boolean;
  /** Seconds. */
  currentTime: number;
  /** Seconds; 0 while unknown. */
  duration: number;
  /** True in the one report that tells the end. */
  didJustFinish: boolean;
  /** True in the one report that tells that the phone or the browser has paused it, for more than a moment. */
  interrupted?: boolean;
};

export type AudioPlayer = {
  /** From the beginning again once it has ended. */
  play(): void;
  pause(): void;
  /** Exactly there. */
  seekTo(seconds: number): Promise<void>;
  /** 1 is the recorded speed. The pitch stays. */
  setRate(rate: number): void;
  /** Loads another sound; it starts paused. */
  replace(source: AudioSource): void;
  /** Frees the player, which can't be used any more. */
  release(): void;
  status(): AudioPlayerStatus;
  onStatus(listener: (status: AudioPlayerStatus) => void): () => void;
};
