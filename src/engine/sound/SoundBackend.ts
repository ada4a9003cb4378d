/** Plays files; what may be heard and when is decided above it. */
export interface SoundBackend {
  /** False until the host allows sounds: browsers wait for the player's first touch. */
  readonly isUnlocked: boolean;
  play(url: string, options: PlayOptions): Voice;
}

/** Fetches a file; null when it can't be had, which the log has told then. */
export type SoundFiles = (url: string) => Promise<ArrayBuffer | null>;

export interface PlayOptions {
  /** 0 for without end. */
  loops: number;
  volume: number;
  /** Played while it loads instead of being decoded as a whole. */
  streams: boolean;
  /** Seconds into the file at which it begins. What streams begins with its file. */
  from?: number;
  /** How much higher and faster it sounds than its file: 2 is an octave. What streams sounds as it is. */
  pitch?: number;
}

/** One file being played. */
export interface Voice {
  /** Seconds into the file; 0 while it loads. */
  readonly position: number;
  /** It has played to its end, was stopped, or couldn't be had. */
  readonly isOver: boolean;
  volume: number;
  pause(): void;
  resume(): void;
  /** It may fade away for so many seconds, which nobody has to wait for. */
  stop(fadeSeconds?: number): void;
}
