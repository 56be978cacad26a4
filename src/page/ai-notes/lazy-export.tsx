import { type ComponentType, lazy } from 'react'

/** What `import.meta.glob` gives: a loader by source path, and nothing for a module that the build lacks. */
type ModuleMap<Module> = Record<string, () => Promise<Module>>

export function soleModule<Module>(map: ModuleMap<Module>): (() => Promise<Module>) | undefined {
  const loaders = Object.values(map)
  return loaders.length === 1 ? loaders[0] : undefined
}

const Nothing = () => null

/** A module's component, loaded when it is first shown. */
export function lazyNamedExport<Module, Name extends keyof Module>(
  map: ModuleMap<Module>,
  name: Name,
): Module[Name] | undefined {
  const load = soleModule(map)
  if (!load) return undefined
  return lazy(async () => {
    const found = (await load())[name]
    const isComponent = typeof found === 'function' || (typeof found === 'object' && found !== null)
    return { default: isComponent ? (found as ComponentType) : Nothing }
  }) as Module[Name]
}
