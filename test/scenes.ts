import { readFileSync } from 'node:fs';
import { scenes } from '#engine/scene/buildScene';
import { registerControls } from '#engine/scene/registerControls';
import { registerScreens } from '#res/screens';
import { packFile } from '../tools/scenes.ts';

let isDone = false;

/** Gives screens their real scenes, as the client's start does. */
export function useScenes(): void {
  if (isDone) return;
  isDone = true;
  registerControls();
  registerScreens();
  scenes.install(JSON.parse(readFileSync(packFile, 'utf8')));
}
