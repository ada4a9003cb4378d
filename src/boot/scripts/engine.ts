/**
 * The engine's script. Preloader and main script have no engine of their own: what they import from it they find here,
 * under its place in the engine's folder.
 */
import '../../engine/platform/olderBrowsers.ts';

const modules = import.meta.glob(['../../engine/**/*.ts', '!../../engine/**/*.{test,page,fixture}.ts'], {
  eager: true,
});

const nameOf = (file: string) => file.slice('../../engine/'.length, -'.ts'.length);

Object.assign(globalThis, {
  vela: Object.fromEntries(Object.entries(modules).map(([file, module]) => [nameOf(file), module])),
});
