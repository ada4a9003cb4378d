import type { SystemReport } from '#engine/platform/HostAdapter';

/** Every screen is laid out for this size. */
export const design = { width: 720, height: 1280 } as const;

/** What the size of the stage depends on. */
export interface ScreenShape {
  /** The screen's own pixels. */
  browserWidth: number;
  browserHeight: number;
  /** The window in the page's pixels. */
  clientWidth: number;
  clientHeight: number;
  isDesktop: boolean;
  /** An installed app instead of a page. */
  isNative: boolean;
  /** The wide layout, which only desktops have. */
  isWide: boolean;
  /** What the phone's notch takes of the stage. */
  notchHeight: number;
}

interface StageSize {
  width: number;
  height: number;
  /** How much dialogs shrink where the design's height doesn't fit; null keeps what was. */
  dialogScale: number | null;
}

/** Width is the fixed dimension: phones get a stage 720 wide and as high as their screen makes it. */
export function stageSizeOf(screen: ScreenShape): StageSize {
  const { width, height, dialogScale } = exactSize(screen);
  return { width: Math.ceil(width), height: Math.floor(height), dialogScale };
}

function exactSize(screen: ScreenShape): StageSize {
  const { browserWidth, browserHeight, isDesktop, isNative, isWide, notchHeight } = screen;
  if (isDesktop && !isNative) {
    const width = isWide ? wideWidth(screen, design.height) : design.width;
    return { width, height: design.height, dialogScale: null };
  }
  // Pages that hide the client, and apps that are still opening, give it no room at first.
  if (browserWidth <= 0 || browserHeight <= 0) return { ...design, dialogScale: null };
  if (!isDesktop && browserWidth > browserHeight) {
    // No higher than the design, whatever pixels a tablet has: its screens would only fill the middle of the stage.
    const height = Math.min(browserHeight, design.height);
    const scale = height / design.height;
    return { width: design.width * scale, height, dialogScale: scale };
  }
  // Whole already here: dialogs on low screens must come out exactly as high as the design.
  const height = Math.floor((design.width * browserHeight) / browserWidth);
  const width = isWide ? wideWidth(screen, height) : design.width;
  // Screens begin below the notch, which doesn't shrink with them.
  const room = height - notchHeight;
  const isTooLow = room < design.height;
  return { width, height, dialogScale: isTooLow ? room / design.height : isDesktop ? null : 1 };
}

/** In the wide layout the stage is as wide as a landscape window makes it, and never too narrow for the screens. */
function wideWidth({ clientWidth, clientHeight }: ScreenShape, stageHeight: number): number {
  return clientWidth > clientHeight && clientHeight > 0
    ? Math.ceil((clientWidth * stageHeight) / clientHeight)
    : Math.max(clientWidth, design.width);
}

/** The stage is as large as the window, or has the design's width or height where that is smaller. */
export function windowStageSize({ clientWidth, clientHeight }: Pick<ScreenShape, 'clientWidth' | 'clientHeight'>) {
  const { width, height } = design;
  if (clientWidth >= width && clientHeight >= height) return { width: clientWidth, height: clientHeight };
  const shape = clientWidth / clientHeight;
  return shape > width / height ? { width: height * shape, height } : { width, height: width / shape };
}

const notchedModels = /iPhone (X|11|12|13)/;

/** Whether a mini-game host's screen has a notch at its top. Phones that don't say what they are count as notched. */
export function hasNotch(report: SystemReport | null): boolean {
  if (!report?.model) return true;
  return notchedModels.test(report.model) || (report.system?.includes('Android') ?? false);
}
