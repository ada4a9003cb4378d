/*
 * Shows one exhibit in a cell of the list, with its name and the chosen ground. UpdateItem
 * replaces the figure whenever the cell gets other data, while applyLook, showBg and showSkin let
 * the dialog pass on a change of the shared look without building the figure anew.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { textColor } from '#core/util/palette';
import type { Sprite } from '#engine/display/Sprite';
import { SkEditorActorItemUI } from '#res/cmdEditor/SkEditorActorItemUI';
import { GSkeleton } from '#ui/animation/GSkeleton';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { applyLook, type Exhibit, exhibit, groundOf, isPortrait, look } from './exhibits.ts';

const middle = 90;
/**
 * Portraits are shown at this factor, other exhibits at 1.
 */
const portraitSize = 0.4;

/** An animation at work. A tap shows it large. */
export class SkEditorActorItem extends SkEditorActorItemUI {
  private shown!: Exhibit | null;
  private figure!: Sprite | null;

  protected override initData(): void {
    this.shown = null;
    this.figure = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (this.shown) this.dispatchEvent(ModuleCommand.OPEN_SKELETON_EDITOR_SINGLE_ANI_DIALOG, this.shown);
    });
  }

  UpdateItem({ data }: UIListItemData<Exhibit>): void {
    // A cell can be given new data, so the former figure is destroyed before the next one is
    // added; otherwise both would stand in it.
    this.figure?.destroy();
    this.shown = data;
    this.lbName.text = data.label || data.name;
    this.showBg();
    this.figure = exhibit(data, this.imgSp);
    // Figures stand on their feet, effects reach around their middle.
    if (data.shelf.type !== ESkeletonType.MODEL_ACTION && !isPortrait(data)) this.figure.y -= middle;
    this.applyLook();
  }

  applyLook(): void {
    if (this.figure && this.shown) applyLook(this.figure, isPortrait(this.shown) ? portraitSize : 1);
  }

  /** Shows the chosen ground: bright effects are hard to see on paper. */
  showBg(): void {
    this.imgBg.skin = groundOf(look.isBgDark);
    this.lbName.color = look.isBgDark ? textColor.tabOff : textColor.tabOn;
  }

  showSkin(): void {
    // Only a GSkeleton has skins to choose from; other sprites stay as they are.
    if (this.figure instanceof GSkeleton) this.figure.showSkinByIndex(look.skin);
  }
}
