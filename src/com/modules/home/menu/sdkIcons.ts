/** What the platform says about the icons of its own functions. The platform's layer puts itself in here. */
export const sdkIcons = {
  isSupported: (_iconId: number): boolean => true,
  /** A picture of its own; empty for the usual one. */
  pictureOf: (_iconId: number): string => '',
  showsFocus: (): boolean => false,
};
