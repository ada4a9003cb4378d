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

  /** Sorts the list itself; equal elements keep their order. */
  static sortArrayByKey<Value extends object>(list: Value[], path: string, isDescending = false): Value[] {
    return ArrayUtil.sortArrayByKeys(list, [path], [isDescending]);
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

  static findObjByKey<Value>(list: readonly Value[], path: string | number, wanted: unknown): Value | undefined {
    return list.find((element) => ArrayUtil.getObjectValue(element, path) === wanted);
  }

  static findObjChildIndex(list: readonly unknown[], path: string | number, wanted: unknown): number {
    return list.findIndex((element) => ArrayUtil.getObjectValue(element, path) === wanted);
  }

  static findAllObjChildList<Value>(list: readonly Value[], path: string | number, wanted: unknown): Value[] {
    return list.filter((element) => ArrayUtil.getObjectValue(element, path) === wanted);
  }

  /** The elements by one of their fields; of several with the same value the last. */
  static getMapByArray<Value, Name extends keyof Value>(list: readonly Value[], name: Name): Map<Value[Name], Value> {
    return new Map(list.map((element) => [element[name], element]));
  }

  /** Takes the element out of the list; false when it isn't there. */
  static removeObj<Value>(list: Value[], element: Value): boolean {
    return removeAt(list, list.indexOf(element));
  }

  static removeObjByKey<Value>(list: Value[], path: string | number, wanted: unknown): boolean {
    return removeAt(list, ArrayUtil.findObjChildIndex(list, path, wanted));
  }

  /** Adds an element that isn't in the list yet. */
  static pushObj<Value>(list: Value[], element: Value): boolean {
    if (list.includes(element)) return false;
    list.push(element);
    return true;
  }

  /** Fills a grid with empty places: a short list up to `minimum`, a longer one to whole rows of `multiple`. */
  static repair<Value>(list: (Value | undefined)[], minimum: number, multiple: number): void {
    const wanted = list.length < minimum ? minimum : Math.ceil(list.length / multiple) * multiple;
    while (list.length < wanted) list.push(undefined);
  }

  /** One of them, whichever; none of an empty list. */
  static anyOf<Value>(list: readonly Value[]): Value | undefined {
    return list[Math.floor(Math.random() * list.length)];
  }

  /** The whole numbers from the first to the last, up or down. */
  static getNumberArr(first: number, last: number): number[] {
    const step = last < first ? -1 : 1;
    return Array.from({ length: Math.abs(last - first) + 1 }, (_, index) => first + index * step);
  }
}

function removeAt(list: unknown[], index: number): boolean {
  if (index < 0) return false;
  list.splice(index, 1);
  return true;
}

function compareValues(a: unknown, b: unknown): number {
  if (a === b) return 0;
  return (a as number) < (b as number) ? -1 : 1;
}
