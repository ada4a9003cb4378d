export class ObjectUtil {
  /** A copy down to the last field. Objects of classes come back as plain records. */
  static clone<Value>(value: Value): Value {
    if (Array.isArray(value)) return value.map((element) => ObjectUtil.clone(element)) as Value;
    if (typeof value !== 'object' || value === null) return value;
    return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, ObjectUtil.clone(field)])) as Value;
  }
}
