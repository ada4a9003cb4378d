/**
 * Methods that the sources use everywhere and older browsers lack, though they draw the game: those of phones with iOS 15
 * and PCs with Windows 7 can't be renewed any more.
 */

type Test = (value: unknown, index: number, list: unknown[]) => unknown;

/**
 * Counts from the end for negative numbers: in a list of four, -1 reads index 3. It needs only a
 * length and indices, so typed arrays and strings can share it.
 */
function at(this: ArrayLike<unknown>, index: number): unknown {
  return this[index < 0 ? this.length + index : index];
}

export const arrayMethods = {
  at,
  findLast(this: unknown[], test: Test): unknown {
    // Without a match the index is -1, which no list holds, so the result is undefined.
    return this[this.findLastIndex(test)];
  },
  findLastIndex(this: unknown[], test: Test): number {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index], index, this)) index--;
    return index;
  },
  toReversed(this: unknown[]): unknown[] {
    return [...this].reverse();
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number): unknown[] {
    return [...this].sort(compare);
  },
  toSpliced(this: unknown[], ...change: [start: number, count: number, ...added: unknown[]]): unknown[] {
    const list = [...this];
    list.splice(...change);
    return list;
  },
  with(this: unknown[], index: number, value: unknown): unknown[] {
    return Object.assign([...this], { [index]: value });
  },
};

function addMissing(owner: object, methods: object): void {
  for (const [name, value] of Object.entries(methods)) {
    // A built-in method is left in place. Properties defined this way aren't enumerable, so for-in
    // loops over arrays don't meet them.
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
  }
}

/**
 * The prototype that all typed arrays inherit from has no global name, so it is reached through
 * one of them.
 */
const typedArray = Object.getPrototypeOf(Uint8Array.prototype);

addMissing(Array.prototype, arrayMethods);
addMissing(typedArray, { at });
addMissing(String.prototype, { at });
addMissing(Object, {
  hasOwn: (owner: object, name: PropertyKey) => Reflect.getOwnPropertyDescriptor(owner, name) !== undefined,
});
