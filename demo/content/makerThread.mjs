// New threads don't know how to read TypeScript until they are told.
import { register } from 'tsx/esm/api';

register();
await import('./makerThread.ts');
