type Compare = (a: number, b: number) => number;

/** Orders for lists and maps of records. Keys may be paths: `base.level`. */
export class ArrayUtil {
  static readonly funSortNumberEscending: Compare = (a, b) => a - b;
  static readonly funSortNumberDescending: Compare = (a, b) => b - a;

  /** The keys of a map as rising numbers. */
  static getKeyByMapSortKey<Key>(map: ReadonlyMap<Key, unknown>, isDescending = false, compare?: Compare): Key[] {
    const order = compare ?? (isDescending ? ArrayUtil.funSortNumberDescending : ArrayUtil.funSortNumberEscending);
    return [...map.keys()].sort((a, b) => order(Number(a), Number(b)));
  }

  /** The values of a map by their keys as rising numbers. */
  static getArrByMapSortKey<Key, Value>(
    map: ReadonlyMap<Key, Value>,
    isDescending = false,
    compare?: Compare,
  ): Value[] {
    return ArrayUtil.getKeyByMapSortKey(map, isDescending, compare).map((key) => map.get(key)!);
  }

  /** Sorts by the first path whose values differ. */
  static sortArrayByKeys<Value extends object>(
    list: Value[],
    paths: readonly string[],
    areDescending: readonly boolean[] = [],
  ): Value[] {
    return list.sort((a, b) => {
      for (const [index, path] of paths.entries()) {
        const order = compareValues(ArrayUtil.getObjectValue(a, path), ArrayUtil.getObjectValue(b, path));
        if (order !== 0) return areDescending[index] ? -order : order;
      }
      return 0;
    });
  }

  static getObjectValue(object: unknown, path: string | number): unknown {
    if (typeof path === 'number') return (object as Record<number, unknown>)[path];
    return path.split('.').reduce((value, name) => (value as Record<string, unknown> | undefined)?.[name], object);
  }

  /** One of them, whichever; none of an empty list. */
  static anyOf<Value>(list: readonly Value[]): Value | undefined {
    return list[Math.floor(Math.random() * list.length)];
  }
}

function compareValues(a: unknown, b: unknown): number {
  if (a === b) return 0;
  return (a as number) < (b as number) ? -1 : 1;
}
