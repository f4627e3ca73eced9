export type FileInfo = {
  exists: boolean;
  isFile: boolean;
  /** Bytes; 0 for a folder and for what doesn't exist. */
  size: number;
  /** Epoch milliseconds; 0 when unknown. */
  modifiedAt: number;
};

type DownloadOptions = {
  headers?: Record<string, string>;
  /** The downloaded share, from 0 to 1, while the server tells the size. */
  onProgress?: (fraction: number) => void;
  signal?: AbortSignal;
};

/** Files and folders by their address. The address of a folder ends with "/". */
export type Files = {
  info(address: string): Promise<FileInfo>;
  /** Makes the missing parents too; an existing folder is no error. */
  makeFolder(address: string): Promise<void>;
  /** The names in a folder; none when it doesn't exist. */
  list(folder: string): Promise<string[]>;
  readText(address: string): Promise<string>;
  readBase64(address: string): Promise<string>;
  readBytes(address: string): Promise<Uint8Array>;
  writeText(address: string, text: string): Promise<void>;
  writeBase64(address: string, base64: string): Promise<void>;
  writeBytes(address: string, bytes: Uint8Array): Promise<void>;
  /** A folder goes with its content; what is missing is no error. */
  remove(address: string): Promise<void>;
  /** Replaces a file that stands at the new address. */
  move(from: string, to: string): Promise<void>;
  /** What a player or a picture can open for a file. A browser holds it until `URL.revokeObjectURL`. */
  playable(address: string): Promise<string>;
  /** Fails on any status that isn't a success, and then leaves no file. */
  download(url: string, to: string, options?: DownloadOptions): Promise<void>;
};
