/** Where the engine's script has a module: `#engine/ui/Label` under "ui/Label", `#scene/classes` under "scene/classes". */
export const enginePlace = (id: string) => id.replace(/^#(engine\/)?/, '');
