/**
 * Fails when scenes show pictures of their own folder's atlas, and `UrlConfig` doesn't list it: the pictures would come
 * one by one, after their dialog has opened.
 */
import { readFileSync } from 'node:fs';
import type { ScenePack } from '#engine/scene/description';
import { UrlConfig } from '../../src/core/UrlConfig.ts';
import { packFile } from '../generate/scenes.ts';

/** Comes before all screens. */
const common = 'common';

const pack = JSON.parse(readFileSync(packFile, 'utf8')) as ScenePack;
const unlisted = Object.entries(pack).flatMap(([scene, description]) => {
  const [, folder = ''] = scene.split('/');
  if (folder === common) return [];
  const showsOwn = JSON.stringify(description).toLowerCase().includes(`"${folder.toLowerCase()}/`);
  return showsOwn && !UrlConfig.atlasOfScene(scene) ? [folder] : [];
});
for (const folder of new Set(unlisted)) {
  console.error(`src/core/UrlConfig.ts lacks the atlas of src/com/ui/res/${folder}: add '${folder}' to ownAtlases`);
}
process.exitCode = unlisted.length > 0 ? 1 : 0;
