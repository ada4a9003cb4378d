import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { GlobalConfig } from '../GlobalConfig.ts';
import { ErrorManager } from './ErrorManager.ts';
import { RemoteLog } from './RemoteLog.ts';
import { SentryUtils } from './SentryUtils.ts';

/** Starts the logs, and prints values for whoever watches here or from afar. */
export class LogManager {
  private static isStarted = false;
  private static print = (...values: unknown[]) => console.log(...values);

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
      remotelog_important_fbi_warning: LogManager.remotelog_important_fbi_warning,
    });
  }

  /** From then on all that the client prints goes this way. */
  static hack_log(): void {
    LogManager.print = console.log.bind(console);
    console.log = (...values) => LogManager.RealLog(values);
  }

  /** For what must be heard of, though nothing has failed. */
  static remotelog_important_fbi_warning(text: string): void {
    SentryUtils.sendInfo(text);
  }

  /** Prints the values and sends them to the remote log. */
  static RealLog(values: readonly unknown[]): void {
    if (!GlobalConfig.IsDebug && !GlobalConfig.enableLog) return;
    LogManager.print(clockTime(), ...values);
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
