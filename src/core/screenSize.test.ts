/*
 * Checks the stage's size and the guess about notches as plain calculations on made-up screens.
 * Rows of numbers go in and exact results are expected, so a change in rounding or in the order of
 * the cases shows up as a failing row.
 */
import { expect, test } from 'vitest';
import { hasNotch, type ScreenShape, stageSizeOf, windowStageSize } from './screenSize.ts';

const phone = { isDesktop: false, isNative: false, isWide: false, notchHeight: 0 };
const page = { ...phone, isDesktop: true };
const widePage = { ...page, isWide: true };
const desktopApp = { ...page, isNative: true };

// After the shape come the screen's two sides, then the expected width, height and dialog scale.
// The phone on its side gets 720 × 1080 / 1280 = 607.5, rounded up to 608.
test.each<[string, Partial<ScreenShape>, number, number, number, number, number | null]>([
  ['a tall phone', phone, 1080, 2340, 720, 1560, 1],
  ['a screen of the design', phone, 1080, 1920, 720, 1280, 1],
  ['the same with a notch', { ...phone, notchHeight: 50 }, 1080, 1920, 720, 1280, 1230 / 1280],
  ['a tall phone with a notch', { ...phone, notchHeight: 50 }, 1080, 2340, 720, 1560, 1],
  ['a tablet', phone, 1536, 2048, 720, 960, 0.75],
  ['a tablet whose height is no whole share', phone, 1024, 1366, 720, 960, 0.75],
  ['a phone on its side', phone, 2340, 1080, 608, 1080, 0.84375],
  ['a tablet on its side', phone, 2048, 1536, 720, 1280, 1],
  ['a frame that its page hides', phone, 0, 0, 720, 1280, null],
  ['a desktop page', page, 1920, 937, 720, 1280, null],
  ['a wide desktop page', widePage, 1920, 937, 2623, 1280, null],
  ['a wide layout in a narrow window', widePage, 800, 1000, 800, 1280, null],
  ['a wide layout in a window like a phone', widePage, 390, 844, 720, 1280, null],
  ['an app on a desktop', desktopApp, 1280, 720, 720, 405, 0.31640625],
  ['a wide app on a desktop', { ...desktopApp, isWide: true }, 1280, 720, 720, 405, 0.31640625],
])('%s', (_name, kind, browserWidth, browserHeight, width, height, dialogScale) => {
  const window = { clientWidth: browserWidth, clientHeight: browserHeight };
  // The row's shape is spread last, so it could replace the window, which otherwise equals the
  // screen.
  const shape = { browserWidth, browserHeight, ...window, ...kind } as ScreenShape;
  expect(stageSizeOf(shape)).toEqual({ width, height, dialogScale });
});

// 1920 × 960 is wider than the design, so the height becomes 1280 and the width 1280 × 2.
test.each([
  [1000, 1400, 1000, 1400],
  [1920, 960, 2560, 1280],
  [390, 780, 720, 1440],
])('by its window alone of %i × %i, a stage is %i × %i', (clientWidth, clientHeight, width, height) => {
  expect(windowStageSize({ clientWidth, clientHeight })).toEqual({ width, height });
});

test('notches are told by the model, or assumed', () => {
  const notched = (model?: string, system = 'iOS 16') => hasNotch({ platform: '', model, system });
  // An unknown model counts as notched. The arrow keeps map's index from arriving as the system.
  expect(['iPhone 12 mini', 'iPhone XR', 'iPhone 14', undefined].map((model) => notched(model))).toEqual([
    true,
    true,
    false,
    true,
  ]);
  // The model doesn't match here; Android alone decides.
  expect(notched('Pixel', 'Android 12')).toBe(true);
});
