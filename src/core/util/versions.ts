const byte = String.raw`(\d{1,2}|1\d\d|2[0-4]\d|25[0-5])`;
const address = new RegExp(`^${byte}(\\.${byte}){3}$`);

/** Whether it is the address of a server in four numbers. */
export const isValidIP = (text: string): boolean => address.test(text);

/** Versions have three parts that are numbers; `trunk` has none. */
function partsOf(version: string): number[] {
  const parts = version.split('.').map(Number);
  return parts.some(Number.isNaN) ? [] : parts;
}

/** `1.2.3` as 1002003, whatever follows. */
export function libVersionValue(version: string): number {
  const [major = 0, minor = 0, patch] = partsOf(version);
  return patch === undefined ? 0 : 1_000_000 * major + 1000 * minor + patch;
}

/** `1.2.3` as 123. */
export function appVersionValue(version: string): number {
  const parts = partsOf(version);
  const [major = 0, minor = 0, patch = 0] = parts;
  return parts.length === 3 ? 100 * major + 10 * minor + patch : 0;
}

/** The app's version so many steps later; empty for what is no version. */
export function appVersionAfter(version: string, steps: number): string {
  if (partsOf(version).length !== 3) return '';
  const value = appVersionValue(version) + steps;
  return [Math.floor(value / 100), Math.floor(value / 10) % 10, value % 10].join('.');
}
