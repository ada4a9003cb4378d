/*
 * Runs the shared walk-through with the name `contests`.
 */
import { walkThrough } from '#test/walk/walkThrough';

walkThrough('contests');
