/** The preloader: the shell runs it after the engine. */
import { PMain } from '../preload/PMain.ts';

new PMain().start();
