/*
 * Shows the exhibits of one shelf at a time in a grid, with a further tab for the maps. The
 * controls write to the shared look and then have the existing cells read it again, so nothing is
 * reloaded when an action, skin, scale or ground changes. Choosing a tab sets the shelf and the
 * folder of effects before loading starts. The game is kept quiet from onOpen to onClose.
 */
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { SkEditorDialogUI } from '#res/cmdEditor/SkEditorDialogUI';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { quietGame } from '../quietGame.ts';
import { CmdTabItem } from '../view/CmdTabItem.ts';
import { loadExhibits, look, type Shelf, shelves } from './exhibits.ts';
import { SkEditorActorItem } from './SkEditorActorItem.ts';
import { SkMapDataView } from './SkMapDataView.ts';

/**
 * No shelf has this label, so choose finds none and turns to the maps.
 */
const mapTab = '地图生成';
const effectsFolder = 'res/2d/effects/';
const lightFolder = 'res/2d/effects_light/';

/** All figures and effects by their kinds, at work; and what is known of the maps. */
export class SkEditorDialog extends SkEditorDialogUI {
  private cells!: UIList<SkEditorActorItem>;
  private tabs!: UIList<CmdTabItem>;
  private shelf: Shelf | null = null;
  /**
   * Made when the tab of the maps is first chosen, then only shown and hidden.
   */
  private maps: SkMapDataView | null = null;

  protected override initData(): void {
    this.isTopDialog = true;
    this.panelBgURL = UrlConfig.PANEL_BG_URL;
  }

  protected override initUI(): void {
    this.cells = UIList.SetUIList(this, this.listBox, SkEditorActorItem);
    this.cells.SetRepeat(3);
    this.cells.SetSpace(8, 8);
    this.actionBox.labels = Object.values(ESkeletonAction).join();
    // Labels and index come from the same list of values, so the position found here fits the
    // label in the box.
    this.actionBox.selectedIndex = Object.values<string>(ESkeletonAction).indexOf(look.action);
    this.skinBox.labels = '0,1,2,3,4';
    this.skinBox.selectedIndex = look.skin;
    this.scaleTxt.text = String(look.scale);
    this.showLoop();
    this.tabs = UIList.SetUIList(this, this.tabBox, CmdTabItem, this.choose);
    this.tabs.SetRepeat(5, 2);
    // The labels are also the keys by which choose finds the shelf, so they have to differ from
    // one another.
    this.tabs.array = [...shelves.map(({ label }) => label), mapTab];
  }

  protected override addClick(): void {
    this.actionBox.on(EventType.SELECT, this, () => {
      look.action = this.actionBox.selectedLabel;
      this.applyLook();
    });
    this.skinBox.on(EventType.SELECT, this, () => {
      look.skin = this.skinBox.selectedIndex;
      for (const cell of this.cells.itemList) cell.showSkin();
    });
    this.scaleTxt.on(EventType.INPUT, this, () => {
      const scale = Number(this.scaleTxt.text);
      // Text that is not a number, such as a lone minus, leaves the last scale in force.
      if (Number.isFinite(scale)) look.scale = scale;
      this.applyLook();
    });
    this.addOnClick(this, this.btnLoop, () => {
      look.isLoop = !look.isLoop;
      this.showLoop();
      this.applyLook();
    });
    this.addOnClick(this, this.btnChangeBg, () => {
      look.isBgDark = !look.isBgDark;
      for (const cell of this.cells.itemList) cell.showBg();
    });
  }

  override onOpen(): void {
    quietGame(this.name, true);
  }

  private choose({ data }: UIListItemData<string>): void {
    this.shelf = shelves.find(({ label }) => label === data) ?? null;
    this.listArea.visible = this.shelf !== null;
    this.maps ??= this.shelf ? null : this.addChild(new SkMapDataView());
    if (this.maps) this.maps.visible = !this.shelf;
    // This path is shared by the whole client, so it is set before fill starts loading, and
    // onClose puts the usual folder back.
    UrlConfig.SKELETON_MODEL_EFFECTS_PATH = this.shelf?.isLight ? lightFolder : effectsFolder;
    if (this.shelf) this.fill(this.shelf);
    // Atlases play all their pictures, again and again.
    const hasActions = this.shelf?.type !== undefined;
    for (const part of [this.actionPart, this.btnLoop]) part.visible = hasActions;
  }

  private fill(shelf: Shelf): void {
    // Clears the cells of the former shelf at once, so they don't stand under the new tab while
    // loading goes on.
    this.cells.array = [];
    loadExhibits(shelf, (exhibits) => {
      // The answer may come late. If A is chosen and then B, the exhibits of A find B as the shelf
      // and are dropped, as they are once the dialog is destroyed.
      if (this.destroyed || this.shelf !== shelf) return;
      this.cells.array = exhibits;
      this.emptyTips.visible = exhibits.length === 0;
    });
  }

  private applyLook(): void {
    for (const cell of this.cells.itemList) cell.applyLook();
  }

  private showLoop(): void {
    this.btnLoop.label = look.isLoop ? '关闭循环播放' : '开启循环播放';
  }

  protected override onClose(): void {
    quietGame(this.name, false);
    UrlConfig.SKELETON_MODEL_EFFECTS_PATH = effectsFolder;
  }
}
