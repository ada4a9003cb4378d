import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import type { ESTree, Plugin, Rolldown } from 'vite';
import { clientScript, root } from '../root.ts';
import { runBuild } from './runBuild.ts';
import { sourcesDigest } from './sourcesDigest.ts';

const storeys = ['engine', 'core', 'ui', 'world', 'battle', 'com'].map((storey) => `src/${storey}`);
const demoWorld = ['world', 'server', 'play'].map((part) => `demo/${part}`);

/** What draws with PixiJS can't even load without a browser; what serves files and pages needs all of Node.js. */
const standsAlone =
  /^src\/engine\/(render\/|platform\/browserStage)|^demo\/(play\/main|server\/(serve|send|demoPages|DemoServer|GameContent|firstMinutes|resourceLists))/;

/**
 * Gives tests the client below the boot shell, and the demo world, as one script, made anew when a source has changed.
 * Were its thousands of files loaded one by one, each worker would wait long for them, and the client would run slower:
 * every use of an import would go through a function of its own.
 * Tests can mock what classes and objects have, the caches of tables for example, but not the functions that a file exports.
 */
export async function clientForTests(): Promise<Plugin> {
  const files = [...storeys, ...demoWorld].flatMap(sourcesIn).filter((file) => !standsAlone.test(file));
  await build(files);
  const names = new Map(files.map((file) => [path.join(root, file), file]));
  const changing = files.filter((file) => /^export let /m.test(readFileSync(path.join(root, file), 'utf8')));
  return {
    // A part of the key by which the tests' cache finds what these hooks have returned: with others, give it another name.
    name: `client-as-one-script, of which change: ${changing}`,
    enforce: 'pre',
    load(id) {
      const file = names.get(path.normalize(id));
      // What `export *` becomes, which would need a file to export from.
      return file && `import { client } from '#test/client/clientFiles';\n__vite_ssr_exportAll__(client['${file}']);`;
    },
    // Each import that is left is a question to the main process, which eight workers keep busy.
    transform: {
      order: 'post',
      filter: { id: { include: /\.tsx?$/, exclude: /node_modules/ }, code: /^import /m },
      async handler(code, id) {
        if (names.has(path.normalize(id))) return null;
        const imports = this.parse(code).body.filter((statement) => statement.type === 'ImportDeclaration');
        let [start, end] = ["import { client as theClient } from '/test/client/clientFiles.ts'; ", 0];
        for (const one of imports) {
          const found = await this.resolve(one.source.value, id);
          const file = found && names.get(path.normalize(found.id));
          if (!file || changing.includes(file)) continue;
          start += code.slice(end, one.start) + one.specifiers.map((name) => constantFor(name, file)).join('');
          end = one.end;
        }
        // All lines keep their numbers.
        return end === 0 ? null : { code: start + code.slice(end), map: null };
      },
    },
  };
}

/** What stands in the place of one imported name. */
function constantFor(specifier: ESTree.ImportDeclarationSpecifier, file: string): string {
  const name = specifier.type === 'ImportSpecifier' && (specifier.imported as ESTree.IdentifierName).name;
  return `const ${specifier.local.name} = theClient['${file}']${name ? `.${name}` : ''}; `;
}

/** Without tests and their fixtures. */
function sourcesIn(folder: string): string[] {
  const all = readdirSync(path.join(root, folder), { recursive: true, encoding: 'utf8' });
  return all.map((file) => `${folder}/${file.replaceAll(path.sep, '/')}`).filter((file) => /\/\w+\.ts$/.test(file));
}

async function build(files: readonly string[]): Promise<void> {
  // It ends with what it was made from, so that both always belong together.
  const end = `\n// ${sourcesDigest(['src', 'demo'])}`;
  if (existsSync(clientScript) && readFileSync(clientScript, 'utf8').endsWith(end)) return;
  const imports = files.map((file, index) => `import * as file${index} from '/${file}';`);
  const list = files.map((file, index) => `'${file}': file${index},`);
  const entry = { id: /^(?!#).*\/listOfTheClient$/ };
  const result = await runBuild('listOfTheClient', {
    ssr: true,
    target: 'esnext',
    sourcemap: true,
    write: false,
    outDir: path.dirname(clientScript),
    rolldownOptions: {
      plugins: [
        {
          name: 'list-of-the-client',
          resolveId: { filter: entry, handler: (id) => id },
          load: {
            filter: entry,
            handler: () => `${imports.join('\n')}\nexport const client = {\n${list.join('\n')}\n};`,
          },
          // Tests may change it.
          transform: {
            filter: { code: /import\.meta\.env/ },
            handler: (code) => ({ code: code.replaceAll('import.meta.env', 'process.env'), map: null }),
          },
        },
      ],
      output: {
        format: 'cjs',
        // Without any splitting, each file would become a function, as some are imported late: the client would run slower.
        codeSplitting: { groups: [{ name: 'client', test: /./ }] },
        entryFileNames: path.basename(clientScript),
      },
    },
  });
  const [{ code, map }] = (result as Rolldown.RolldownOutput).output;
  mkdirSync(path.dirname(clientScript), { recursive: true });
  write(`${clientScript}.map`, JSON.stringify(map));
  write(clientScript, code + end);
}

/** Another run may be reading the file. */
function write(file: string, text: string): void {
  writeFileSync(`${file}.${process.pid}`, text);
  renameSync(`${file}.${process.pid}`, file);
}
