// Functions that the PDF library calls and that phones from before 2022 don't have. This is the only place that adds
// something to built-in types. The library refuses to run with additions that a `for…in` loop finds, so these are hidden.

function add(to: object, name: string, value: unknown) {
  if (!(name in to)) Object.defineProperty(to, name, { value, writable: true, configurable: true })
}

function at<T>(this: ArrayLike<T>, index: number) {
  return this[index < 0 ? this.length + index : index]
}

const typedArray: object = Object.getPrototypeOf(Uint8Array.prototype)
for (const prototype of [String.prototype, Array.prototype, typedArray]) add(prototype, 'at', at)
add(Object, 'hasOwn', (record: object, name: PropertyKey) => Object.prototype.hasOwnProperty.call(record, name))
