import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { GlobalConfig } from '../GlobalConfig.ts';
import { ErrorManager } from './ErrorManager.ts';
import { RemoteLog } from './RemoteLog.ts';

/** Starts the logs, and prints values for whoever watches here or from afar. */
export class LogManager {
  private static isStarted = false;

  static init(): void {
    if (LogManager.isStarted) return;
    LogManager.isStarted = true;
    const { GetUrlParam } = globalThis as { GetUrlParam?: (name: string) => string | null };
    if (GetUrlParam?.('res') === 'true') loader.gathersStatistics = true;
    ErrorManager.init();
    // For developers, beside the console's own functions.
    Object.assign(console, {
      cclog: (...values: unknown[]) => LogManager.RealLog(values),
      printCallStack,
    });
  }

  /** Prints the values and sends them to the remote log. */
  static RealLog(values: readonly unknown[]): void {
    if (!GlobalConfig.IsDebug && !GlobalConfig.enableLog) return;
    console.log(clockTime(), ...values);
    RemoteLog.instance.log(composeLine(values));
  }
}

function clockTime(): string {
  const now = new Date(engine.clock.now());
  return `${now.getHours()}:${now.getMinutes()}:${now.getSeconds()}.${now.getMilliseconds()}:`;
}

/** Values in one text, objects with their plain fields only. */
export function composeLine(values: readonly unknown[]): string {
  return values
    .map((value, index) => {
      const isObject = typeof value === 'object';
      const separator = index === 0 ? '' : isObject ? ',' : '  ';
      return separator + (isObject ? describe(value) : String(value));
    })
    .join('');
}

function describe(value: object | null): string {
  const fields = Object.entries(value ?? {}).filter(([, field]) => !['object', 'function'].includes(typeof field));
  const texts = fields.map(([name, field]) => `${name} = ${field}\n`);
  return `${value?.constructor?.name ?? ''}{${texts.join('')}}`;
}

function printCallStack(frames = 10): void {
  // The first lines are the error's own and this function's.
  const callers = (new Error().stack ?? '').split('\n').slice(2, 2 + frames);
  LogManager.RealLog([callers.join('\n')]);
}
