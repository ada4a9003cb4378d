import { ObjectUtil } from './ObjectUtil.ts';

type Compare = (a: number, b: number) => number;

interface Sorted {
  readonly sortValue: number;
}
interface Identified {
  readonly id: number;
}

/** Looks into lists and maps of records, and orders them. Keys may be paths, `base.level`, or places in a list. */
export class ArrayUtil {
  static readonly funSortNumberEscending: Compare = (a, b) => a - b;
  static readonly funSortNumberDescending: Compare = (a, b) => b - a;
  static readonly funSortObjectEscending = (a: Sorted, b: Sorted): number => a.sortValue - b.sortValue;
  static readonly funSortObjectDescending = (a: Sorted, b: Sorted): number => b.sortValue - a.sortValue;
  static readonly funSortObjectEscendingById = (a: Identified, b: Identified): number => a.id - b.id;
  static readonly funSortObjectDescendingById = (a: Identified, b: Identified): number => b.id - a.id;

  // ---- Elements by one of their values ----

  static findObjByKey<Value>(list: readonly Value[], path: string | number, wanted: unknown): Value | undefined {
    return list[ArrayUtil.findObjChildIndex(list, path, wanted)];
  }

  static findObjChildIndex(list: readonly unknown[], path: string | number, wanted: unknown): number {
    return list.findIndex((element) => ArrayUtil.getObjectValue(element, path) === wanted);
  }

  static findAllObjChildIndex(list: readonly unknown[], path: string | number, wanted: unknown): number[] {
    return list.flatMap((element, index) => (ArrayUtil.getObjectValue(element, path) === wanted ? index : []));
  }

  static findAllObjChildList<Value>(list: readonly Value[], path: string | number, wanted: unknown): Value[] {
    return list.filter((element) => ArrayUtil.getObjectValue(element, path) === wanted);
  }

  /** Takes the first one out; returns whether there was any. */
  static removeObjByKey(list: unknown[] | null, path: string | number, wanted: unknown): boolean {
    const index = list ? ArrayUtil.findObjChildIndex(list, path, wanted) : -1;
    if (index >= 0) list!.splice(index, 1);
    return index >= 0;
  }

  /** Adds what isn't there yet; returns whether it was added. */
  static pushObj<Value>(list: Value[], element: Value): boolean {
    const isNew = !list.includes(element);
    if (isNew) list.push(element);
    return isNew;
  }

  /** Takes the first one out; returns whether there was any. */
  static removeObj<Value>(list: Value[], element: Value): boolean {
    const index = list.indexOf(element);
    if (index >= 0) list.splice(index, 1);
    return index >= 0;
  }

  /** The elements by one of their fields; of several with the same value the last. */
  static getMapByArray<Value, Name extends keyof Value>(list: readonly Value[], name: Name): Map<Value[Name], Value> {
    return new Map(list.map((element) => [element[name], element]));
  }

  // ---- Lists of a length ----

  /** Fills a grid with empty places: a short list up to `minimum`, a longer one to whole rows of `multiple`. */
  static repair<Value>(list: (Value | undefined)[], minimum: number, multiple: number): void {
    const length = list.length < minimum ? minimum : Math.ceil(list.length / multiple) * multiple;
    ArrayUtil.repairArray(list, length, undefined);
  }

  static repairArray<Value>(list: Value[], length: number, value: Value): void {
    while (list.length < length) list.push(value);
  }

  /** Adds the whole numbers from the first to the last, up or down. */
  static getNumberArr(first: number, last: number, list: number[] = []): number[] {
    const step = last < first ? -1 : 1;
    for (let number = first; number !== last + step; number += step) list.push(number);
    return list;
  }

  // ---- Orders ----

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

  /** The values of a record by their keys as rising numbers. */
  static getArrByObjSortKey<Value>(record: Readonly<Record<string, Value>>): Value[] {
    return ArrayUtil.getArrByMapSortKey(new Map(Object.entries(record)));
  }

  /** Sorts the list itself, or a copy of it with copies of its elements. */
  static sortArrayByKey<Value extends object>(
    list: Value[],
    path: string,
    isDescending = false,
    isCopy = false,
  ): Value[] {
    return ArrayUtil.sortArrayByKeys(list, [path], [isDescending], isCopy);
  }

  /** Sorts by the first path whose values differ. */
  static sortArrayByKeys<Value extends object>(
    list: Value[],
    paths: readonly string[],
    areDescending: readonly boolean[] = [],
    isCopy = false,
  ): Value[] {
    return (isCopy ? ObjectUtil.clone(list) : list).sort((a, b) => {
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
