import { mkdtempSync, readdirSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { ContentStore } from './ContentStore.ts';
import { codeDigest } from './codeDigest.ts';

function temporaryFolder(): string {
  const folder = mkdtempSync(path.join(tmpdir(), 'content-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
}

test('what is made is kept for all who share the folder, until nobody has used it for days', async () => {
  const cacheFolder = temporaryFolder();
  const getStar = async () => {
    const store = new ContentStore({ cacheFolder });
    const { body, type } = (await store.get('res/ui/common/star_1.png'))!;
    store.close();
    return { type, text: Buffer.from(body).toString('latin1') };
  };
  const kept = (place: string) =>
    readdirSync(path.join(cacheFolder, place), { recursive: true, encoding: 'utf8' }).map((name) =>
      path.join(cacheFolder, place, name),
    );

  const [first, second] = await Promise.all([getStar(), getStar()]);
  expect([first.type, second]).toEqual(['image/png', first]);
  writeFileSync(kept('made').find((name) => name.endsWith('.png'))!, 'what lies there');
  expect((await getStar()).text).toBe('what lies there');
  // Another version of the code, whose list is still empty, finds the same picture.
  for (const list of kept('lists')) rmSync(list);
  expect((await getStar()).text).toBe('what lies there');

  const lastWeek = new Date(Date.now() - 7 * 86_400_000);
  for (const place of kept('made')) utimesSync(place, lastWeek, lastWeek);
  expect(await getStar()).toEqual(first);
  // The folder of the picture has two forms of it, one of which not all hosts can read.
  expect(kept('made')).toHaveLength(3);
});

test('code counts as changed when something changes that it runs', () => {
  const folder = temporaryFolder();
  const write = (name: string, text: string) => writeFileSync(path.join(folder, name), text);
  const digest = () => codeDigest(path.join(folder, 'main.ts'));
  write('main.ts', "import type { A } from './types.ts';\nimport {\n  b,\n} from './b.ts';\nexport * from './c.ts';\n");
  write('b.ts', "import { main } from './main.ts';\nexport const page = './page.html';");
  for (const name of ['c.ts', 'types.ts', 'other.ts']) write(name, '');

  const changes = ['types.ts', 'other.ts', 'b.ts', 'c.ts', 'main.ts'].filter((name) => {
    const before = digest();
    write(name, '// changed');
    return digest() !== before;
  });
  expect(changes).toEqual(['b.ts', 'c.ts', 'main.ts']);
});
