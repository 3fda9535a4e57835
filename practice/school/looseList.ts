/** Parses `[{Id:"7",ReMark:""}]`, which the client writes with `looseList`. */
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
