/**
 * What the connection asks of the parts above it. They put themselves in their place at start-up; until then the
 * connection works unseen.
 */
export interface ConnectionHooks {
  /** Covers the screen while the connection is being made. */
  waiting: { Show(): void; Close(): void };
  /** An alert above everything with an OK button only. With a countdown it confirms itself. */
  askToReconnect(text: string, onConfirm: () => void, countdownSeconds: number, onClosed: () => void): void;
  /** Whether the player is in the game by now. */
  isLoginComplete(): boolean;
}

export const connectionHooks: ConnectionHooks = {
  waiting: { Show() {}, Close() {} },
  askToReconnect() {},
  isLoginComplete: () => false,
};
