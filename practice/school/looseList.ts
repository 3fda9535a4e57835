/** Reads `[{Id:"7",ReMark:""}]`, as `looseList` of the client writes it. */
export const readLooseList = <Key extends string>(text: string) =>
  [...text.matchAll(/{((?:\w+:"(?:[^"\\]|\\.)*",?)*)}/gs)].map(
    ([, record]) =>
      Object.fromEntries(
        [...record!.matchAll(/(\w+):"((?:[^"\\]|\\.)*)"/gs)].map(([, key, value]) => [
          key,
          value!.replace(/\\(.)/gs, '$1'),
        ]),
      ) as Record<Key, string>,
  )
