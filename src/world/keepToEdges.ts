import { GlobalConfig } from '#core/GlobalConfig';
import { Component } from '#engine/ui/Component';
import type { BaseDialog } from '#ui/BaseDialog';

/** In the corner stands who the player is. */
const belowPortrait = 16;

/** In wide windows, the buttons above a map leave its middle free. */
export function keepToEdges(dialog: BaseDialog): void {
  if (!GlobalConfig.isYeGame) return;
  for (const sign of dialog.children) {
    if (!(sign instanceof Component)) continue;
    const { left, right, top } = sign;
    if (left !== null && right === null) {
      sign.left = left + dialog.offsetX;
      if (top !== null) sign.top = top + belowPortrait;
    }
    if (right !== null && left === null) sign.right = right + dialog.offsetX;
  }
}
