export type TrackRecording = {
  start(): void;
  /** Everything since `start` as 16-bit little-endian mono PCM at 48,000 Hz. */
  stop(): Promise<Uint8Array>;
};
