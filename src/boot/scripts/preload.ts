/** The preloader: the shell runs it after the engine. */
import { PMain } from '../preload/PMain.ts';
import { startStage } from '../preload/startStage.ts';

new PMain().start(startStage);
