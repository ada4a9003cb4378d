import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Sprite } from '#engine/display/Sprite';
import { Component } from '#engine/ui/Component';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';

/** The player's portrait stands in the upper left corner: buttons begin so much further down. */
const belowPortrait = 16;

/** In wide windows, the buttons above a map or a parade leave its middle free. */
export function keepToEdges(dialog: BaseDialog, buttons: readonly Sprite[] = dialog.children): void {
  if (!GlobalConfig.isYeGame) return;
  const signs = buttons.filter((sign) => sign instanceof Component);
  const onLeft = signs.filter(({ left, right }) => left !== null && right === null);
  const onRight = signs.filter(({ left, right }) => right !== null && left === null);
  let edge = 0;
  const move = () => {
    const way = dialog.offsetX - edge;
    edge += way;
    for (const sign of onLeft) sign.left! += way;
    for (const sign of onRight) sign.right! += way;
  };
  for (const sign of onLeft) if (sign.top !== null) sign.top += belowPortrait;
  move();
  dialog.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, dialog, move);
}
