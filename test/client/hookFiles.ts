import { clientFiles } from './clientFiles.ts';

/** All hooks of the client, by the files that declare them. */
export const hookFiles = clientFiles(/\/(hooks|\w+Hooks)\.ts$/);

/** Remembers what fills hooks by now, and returns how to bring it back. */
export function keepHooks(hooks: object): () => void {
  if (hooks instanceof Map) {
    const entries = [...hooks];
    return () => {
      hooks.clear();
      for (const [key, value] of entries) hooks.set(key, value);
    };
  }
  if (hooks instanceof Set) {
    const items = [...hooks];
    return () => {
      hooks.clear();
      for (const item of items) hooks.add(item);
    };
  }
  if (Array.isArray(hooks)) {
    const items = [...hooks];
    return () => hooks.splice(0, hooks.length, ...items);
  }
  // Only what the hooks themselves are made of: the parts that fill them look after their own state.
  if (Object.getPrototypeOf(hooks) !== Object.prototype) return () => {};
  const filled = Object.getOwnPropertyDescriptors(hooks);
  const within = Object.values(filled)
    .filter(({ value }) => typeof value === 'object' && value !== null)
    .map(({ value }) => keepHooks(value));
  return () => {
    Object.defineProperties(hooks, filled);
    for (const restore of within) restore();
  };
}
