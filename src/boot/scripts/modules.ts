/**
 * Stands before the main script. The build wraps that one and each late one in a call of `addScript`, and they find each
 * other by `require`: a late one is loaded by the shell, which runs nothing else than what was built.
 */
import { enginePlace } from './enginePlace.ts';

type Require = (name: string) => unknown;
type Code = (require: Require, exports: object) => void;

/** The build puts in what has to be loaded for each late script, itself in the end. */
declare const lateScripts: Readonly<Record<string, readonly string[]>>;

const codes = new Map<string, Code>();
const modules = new Map<string, object>();

const fileOf = (address: string) => address.replace(/^.*\//, '').replace(/\?.*$/, '');

/** Late scripts that aren't there yet are promised. */
function require(name: string): unknown {
  if (name.startsWith('#')) return (globalThis as unknown as { vela: Record<string, unknown> }).vela[enginePlace(name)];
  const file = fileOf(name);
  return modules.get(file) ?? (codes.has(file) ? run(file) : load(file));
}

function run(file: string): object {
  const exports = {};
  // Before it runs: those that it needs may need it, too.
  modules.set(file, exports);
  try {
    codes.get(file)!(require, exports);
  } catch (error) {
    modules.delete(file);
    throw error;
  }
  return exports;
}

async function load(file: string): Promise<unknown> {
  const missing = lateScripts[file].filter((address) => !codes.has(fileOf(address)));
  await new Promise<void>((resolve) => globalThis.BootShell!.userMode(missing, resolve));
  // The shell leaves on the list what it could not have.
  if (missing.length > 0) throw new Error(`${missing} can't be had`);
  return require(file);
}

Object.assign(globalThis, {
  addScript: (file: string, code: Code) => codes.set(file, code),
  runScript: run,
});
