// biome-ignore lint/suspicious/noExplicitAny: classes of every kind are registered
type AnyClass = new (...args: any[]) => object;

const byName = new Map<string, AnyClass>();

/** Classes by the name under which scenes and other data ask for them. */
export const classes = {
  register(name: string, type: AnyClass): void {
    byName.set(name, type);
  },

  get(name: string): AnyClass | null {
    return byName.get(name) ?? null;
  },
};
