import { GlobalConfig } from '../GlobalConfig.ts';

/** The console of debug builds. Errors are printed in every build. */
export class ConsoleUtils {
  static log(...values: unknown[]): void {
    if (GlobalConfig.IsDebug) console.log(...values);
  }

  static info(...values: unknown[]): void {
    if (GlobalConfig.IsDebug) console.info(...values);
  }

  static warn(...values: unknown[]): void {
    if (GlobalConfig.IsDebug) console.warn(...values);
  }

  static error(...values: unknown[]): void {
    console.error(...values);
  }
}
