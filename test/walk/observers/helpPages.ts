/*
 * Compares the titles of help pages with the words on the screens that lead to them. For each open
 * dialog it gathers page numbers from the dialog's bar and from its visible help buttons, reads
 * the bold title in the text of each page, and reports a title when the screen lacks some piece of
 * it.
 */
import { vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { Button } from '#engine/ui/Button';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogBackManager } from '#ui/dialogs/DialogBackManager';
import { openDialogs } from '../../screens/openPages.ts';
import { textsIn, visibleIn } from '../../screens/visible.ts';
import type { Faults, ObserverFor } from '../Observer.ts';

/** Screens whose names can't be found among their texts, with the reason. */
const namedOtherwise: Readonly<Record<string, string>> = {
  TeHuiShopDialog: 'the pictures of its tabs have them',
  WarFightDialog: 'it is called after the place that it shows',
};

/** A help page begins with the name of what it explains: players read that on the screen where they ask. */
export const helpPages: ObserverFor = (_, isFull) => ({
  onPage: () => (isFull ? [] : openDialogs().flatMap(findStrangePages)),
});

function findStrangePages(dialog: BaseDialog): Faults {
  if (dialog.name in namedOtherwise) return [];
  const texts = textsIn(dialog).join().replace(/\s/g, '');
  // Pieces of two characters are looked up one by one, so a title may be spread over several
  // texts: ABCDE needs AB, CD and E, in any order.
  const isStrange = (title: string) => title.match(/..?/g)!.some((word) => !texts.includes(word));
  return pagesBehind(dialog)
    .map(titleOf)
    .filter(isStrange)
    .map((title) => `explains "${title}"`);
}

/**
 * The words used for a page without a bold title contain spaces. The screen's texts have lost
 * theirs, so such a page is always reported.
 */
const titleOf = (page: number) =>
  /<b[^>]*>(.*?)<\/b>/.exec(ConfigManager.cfg_game_descCache.get(page)?.desc ?? '')?.[1] ?? `nothing on page ${page}`;

function pagesBehind(dialog: BaseDialog): number[] {
  const bar = DialogBackManager.instance.getPanelHelpId(dialog);
  const buttons = visibleIn(dialog).filter((node) => node instanceof Button && /help/i.test(node.name));
  return [...(bar ? [bar] : []), ...buttons.flatMap(pagesOf)];
}

/** Only asks: nothing opens. */
function pagesOf(button: Sprite): number[] {
  const raising = vi.spyOn(DispatchManager, 'dispatchEvent').mockReturnValue(undefined as never);
  button.event(EventType.CLICK, { target: button, stopPropagation() {} });
  const pages = raising.mock.calls.flatMap(([event, page]) =>
    event === ModuleCommand.OPEN_HELP_DIALOG && typeof page === 'number' ? page : [],
  );
  raising.mockRestore();
  const label = Number((button as Button).label);
  // The label counts just when the click asked for no page: "12" gives page 12, while an empty
  // label becomes 0 and words become NaN, and neither is above 0.
  return pages.length > 0 || !(label > 0) ? pages : [label];
}
