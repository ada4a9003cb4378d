import { readFileSync } from 'node:fs';
import { scenes } from '#engine/scene/buildScene';
import { registerControls } from '#engine/scene/registerControls';
import { registerScreens } from '#res/screens';
import { packFile } from '../../tools/generate/scenes.ts';
import { servePictures } from '../fakes/fakeContent.ts';

let areScenesKnown = false;

/** Gives screens their real scenes, as the client's start does, and some picture for every skin. */
export function useScenes(): void {
  servePictures();
  if (areScenesKnown) return;
  areScenesKnown = true;
  registerControls();
  registerScreens();
  scenes.install(JSON.parse(readFileSync(packFile, 'utf8')));
}
