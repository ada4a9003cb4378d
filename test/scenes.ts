import { readFileSync } from 'node:fs';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import { host } from '#engine/platform/host';
import { scenes } from '#engine/scene/buildScene';
import { registerControls } from '#engine/scene/registerControls';
import { registerScreens } from '#res/screens';
import { packFile } from '../tools/scenes.ts';

/** Has every picture, all of the size of an item cell. */
class EveryPicture extends HeadlessAdapter {
  override async loadImage() {
    return { source: null, width: 96, height: 96 };
  }
}

let areScenesKnown = false;

/** Gives screens their real scenes, as the client's start does, and some picture for every skin. */
export function useScenes(): void {
  host.use(new EveryPicture());
  if (areScenesKnown) return;
  areScenesKnown = true;
  registerControls();
  registerScreens();
  scenes.install(JSON.parse(readFileSync(packFile, 'utf8')));
}
