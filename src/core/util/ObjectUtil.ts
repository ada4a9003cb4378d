/** Copies of records and maps. */
export class ObjectUtil {
  /** A copy down to the last value. What was made of a class is a plain record then; circles have no copy. */
  static clone<Value>(value: Value): Value {
    if (typeof value !== 'object' || value === null) return value;
    if (Array.isArray(value)) return value.map(ObjectUtil.clone) as Value;
    return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, ObjectUtil.clone(field)])) as Value;
  }

  /** A map with the same entries, by rising numeric keys. */
  static sortMap<Key, Value>(map: ReadonlyMap<Key, Value>): Map<Key, Value> {
    return new Map([...map].sort(([a], [b]) => Number(a) - Number(b)));
  }
}
