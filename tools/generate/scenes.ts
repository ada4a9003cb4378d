/**
 * Makes the UI pack and the typed screen classes from all scenes (`src/com/ui/res/<namespace>/*.scene.tsx`).
 * A scene that names an unknown control or one member twice stops the build with its file and place.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { SceneDescription, ScenePack } from '#engine/scene/description';
import { classesOfPacks } from '../../src/com/ui/res/classesOfPacks.ts';
import { root } from '../root.ts';
import { giveLand } from './paperLands.ts';
import { writeRegistries } from './registries.ts';
import { giveRooms, sizeOfRoot } from './textRooms.ts';
import { writeIfChanged } from './writeIfChanged.ts';

const sceneFolder = path.join(root, 'src/com/ui/res');
const palette = path.join(root, 'src/core/util/palette.ts');
const outputFolder = path.join(root, '.cache/scenes');

/** Where the client's scenes lie as one JSON file, ready to be served. */
export const packFile = path.join(outputFolder, 'ui.json');

/** One scene: where it comes from and what is made of it. */
interface Scene {
  file: string;
  namespace: string;
  name: string;
  root: SceneDescription;
}

/** Builds everything anew if a scene has changed since the last time. */
export async function buildScenes({ force = false } = {}): Promise<void> {
  const state = stateOf();
  const stateFile = path.join(outputFolder, 'state.txt');
  if (!force && existsSync(stateFile) && readFileSync(stateFile, 'utf8') === state) return;
  const scenes = (await Promise.all(filesEndingWith('.scene.tsx').map(readScenes))).flat();
  const sizes = new Map(scenes.map(({ name, root }) => [name, sizeOfRoot(root)]));
  for (const { root, namespace } of scenes) {
    giveRooms(root, sizes);
    giveLand(root, namespace);
  }
  writePack(scenes);
  writeClasses(scenes);
  writeFileSync(stateFile, state);
}

function filesEndingWith(ending: string): string[] {
  const all = readdirSync(sceneFolder, { recursive: true, encoding: 'utf8' });
  return all.filter((file) => file.endsWith(ending)).sort();
}

/** Names and times of everything that scenes are made from, and where the classes lie that they may embed. */
function stateOf(): string {
  const sources = [...filesEndingWith('.tsx'), ...filesEndingWith('.ts')].map((file) => path.join(sceneFolder, file));
  const helpers = ['paperLands.ts', 'textRooms.ts'].map((file) => path.join(root, 'tools/generate', file));
  const tools = [fileURLToPath(import.meta.url), ...helpers];
  const all = [...sources.filter(isOfScenes), palette, ...tools];
  return [...all.map((file) => `${file} ${statSync(file).mtimeMs}`), ...codeModules()].join('\n');
}

/** Whether scenes may be made from a file of their folder; the others are made from them. */
export const isOfScenes = (file: string) =>
  file.startsWith(sceneFolder) && !file.endsWith('UI.ts') && file !== path.join(sceneFolder, 'screens.ts');

async function readScenes(file: string): Promise<Scene[]> {
  const exported: Record<string, unknown> = await import(
    /* @vite-ignore */ pathToFileURL(path.join(sceneFolder, file)).href
  );
  return Object.entries(exported)
    .filter(([, value]) => isDescription(value))
    .map(([name, value]) => ({ file, namespace: path.dirname(file), name, root: value as SceneDescription }));
}

const isDescription = (value: unknown) => typeof value === 'object' && value !== null && 'type' in value;

function writePack(scenes: Scene[]): void {
  const pack: ScenePack = {};
  for (const scene of scenes) {
    const scenePath = `res/${scene.namespace}/${scene.name}`;
    if (pack[scenePath]) throw new Error(`${scene.file}: there are two scenes "${scenePath}"`);
    pack[scenePath] = scene.root;
  }
  mkdirSync(outputFolder, { recursive: true });
  writeFileSync(packFile, JSON.stringify(pack));
}

function writeClasses(scenes: Scene[]): void {
  const known = new Set(scenes.map((scene) => `com.ui.res.${scene.namespace}.${scene.name}UI`));
  const written = new Set<string>(['screens.ts']);
  const embedded = new Set<string>();
  for (const scene of scenes) {
    const file = path.join(scene.namespace, `${scene.name}UI.ts`);
    written.add(file);
    writeIfChanged(path.join(sceneFolder, file), classText(scene, known, embedded));
  }
  writeIfChanged(path.join(sceneFolder, 'screens.ts'), registryText(embedded, known));
  for (const old of filesEndingWith('UI.ts')) {
    if (!written.has(old)) rmSync(path.join(sceneFolder, old));
  }
}

/** The typed class of a scene. What it embeds of the code is added to `embedded`. */
export function classText(scene: Scene, known: ReadonlySet<string>, embedded: Set<string>): string {
  const members = new Map<string, string>();
  const imports = new Map<string, string>();
  const visit = (node: SceneDescription, place: string) => {
    const here = `${place} > ${node.var ?? node.type}`;
    const [className, module] = classOf(node.type, known) ?? [];
    if (!className || !module) throw new Error(`${scene.file}: unknown control "${node.type}" at ${here}`);
    if (!module.startsWith('#engine/')) embedded.add(node.type);
    if (node.var) {
      if (members.has(node.var))
        throw new Error(`${scene.file}: the name "${node.var}" stands twice, again at ${here}`);
      members.set(node.var, className);
      if (className !== `${scene.name}UI`) imports.set(className, module);
    }
    for (const child of node.child ?? []) visit(child, here);
  };
  for (const child of scene.root.child ?? []) visit(child, scene.name);

  const base = scene.root.type === 'Dialog' ? 'BaseDialog' : 'BaseView';
  const importLines = [...imports].map(([name, module]) => `import type { ${name} } from '${module}';`);
  const memberLines = [...members].map(([name, type]) => `  declare ${name}: ${type};`);
  return [
    `// Made from ${path.basename(scene.file)}: change the scene, not this file.`,
    `import { ${base} } from '#ui/dialogs/${base}';`,
    ...importLines.sort(),
    '',
    `export class ${scene.name}UI extends ${base} {`,
    `  static override readonly scene: string = 'res/${scene.namespace}/${scene.name}';`,
    ...memberLines,
    '}',
    '',
  ].join('\n');
}

/** Class and module behind a name that scenes use. */
function classOf(type: string, known: ReadonlySet<string>): [string, string] | null {
  if (type.startsWith('com.ui.res.')) {
    const place = type.slice('com.ui.res.'.length).replaceAll('.', '/');
    return known.has(type) ? [path.basename(place), `#res/${place}`] : null;
  }
  const file = type.endsWith('ScrollBar') ? 'ScrollBar' : type;
  if (existsSync(path.join(root, `src/engine/ui/${file}.ts`))) return [type, `#engine/ui/${file}`];
  const [module, other] = codeModules().filter((one) => one.endsWith(`/${type}`));
  if (other) throw new Error(`Scenes can't tell ${module} from ${other}`);
  return module ? [type, module] : null;
}

let modules: string[] | null = null;

/** Where scenes find the classes that they name, wherever the files lie. */
const classFolders = { ui: 'src/ui', modules: 'src/com/modules' };

function codeModules(): readonly string[] {
  modules ??= Object.entries(classFolders).flatMap(([folder, place]) =>
    readdirSync(path.join(root, place), { recursive: true, encoding: 'utf8' })
      .filter((file) => /(?<!\.test)\.ts$/.test(file))
      .map((file) => `#${folder}/${file.replaceAll(path.sep, '/').slice(0, -'.ts'.length)}`),
  );
  return modules;
}

/** Puts the classes that scenes embed by their name into the engine's registry, those of packs made elsewhere included. */
function registryText(embedded: ReadonlySet<string>, known: ReadonlySet<string>): string {
  const names = [...[...embedded].sort().map((type) => [type, type] as const), ...Object.entries(classesOfPacks)];
  const entries = names.map(([type, name]) => ({ type, place: classOf(name, known)! }));
  return [
    '// Made from all scenes by tools/generate/scenes.ts.',
    "import { classes } from '#engine/scene/classes';",
    // Two namespaces may have a screen of the same name.
    ...entries.map(({ place: [className, module] }, index) => `import { ${className} as C${index} } from '${module}';`),
    '',
    'export function registerScreens(): void {',
    ...entries.map(({ type }, index) => `  classes.register('${type}', C${index});`),
    '}',
    '',
  ].join('\n');
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  writeRegistries();
  await buildScenes({ force: true }).catch((error: Error) => {
    console.error(error.message);
    process.exitCode = 1;
  });
}
