/*
 * Types the data that the event for opening help carries: a page number or a text.
 */
import type { HelpText } from './HelpDialog.ts';

export interface HelpEvents {
  OPEN_HELP_DIALOG: HelpText;
}
