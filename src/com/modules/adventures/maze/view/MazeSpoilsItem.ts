/*
 * Draws spoils from their table row and reports a tap with their id. List data and direct callers
 * both end in `show`, which stores the id that the tap sends. Selection is separate: it runs a
 * flash and a delayed light, so its timer has to be cleared whenever the choice changes.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { MazeSpoilsItemUI } from '#res/maze/MazeSpoilsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** The groups that spoils can help, by `effect_hero`. From `firstHero` on, that column names a single hero. */
const groups = ['全部武将', '魏国武将', '蜀国武将', '吴国武将', '魔武将', '仙级武将', '魔化武将', '神级武将'];
/**
 * Smaller values index `groups`: 2 gives `nation_2.png` and the third name. From 100,000 on, the
 * value is looked up as a hero's id.
 */
const firstHero = 100_000;
const frameMs = 300;

/** Spoils of the maze: what they do, and for whom. */
export class MazeSpoilsItem extends MazeSpoilsItemUI {
  /** 0 until the spoils are known. */
  spoilsId!: number;

  protected override initData(): void {
    this.spoilsId = 0;
  }

  protected override initUI(): void {
    this.selectImg.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (this.spoilsId > 0) this.dispatchEvent(ModuleCommand.SELECT_MAZE_SPOILS_ITEM, this.spoilsId);
    });
  }

  UpdateItem({ data }: UIListItemData<number>): void {
    this.show(data);
  }

  show(spoilsId: number): void {
    const row = ConfigManager.cfg_maze_mission_spoilsCache.get(spoilsId);
    // An unknown id changes nothing: the old picture and the old id stay, and an item that never
    // had spoils goes on ignoring taps.
    if (!row) return;
    this.spoilsId = spoilsId;
    // The table counts colours from one less than the pictures do, so colour 3 uses `img_bg4.png`.
    const quality = row.color + 1;
    this.bg.skin = `maze/img_bg${quality}.png`;
    this.qualityImg.skin = `maze/img_quality${quality}.png`;
    this.icon.skin = `${UrlConfig.GOODS_RES_URL}${row.icon}.png`;
    this.nameTxt.text = row.name;
    this.tierTxt.text = row.color_name;
    this.nameTxt.color = this.tierTxt.color = this.lblHero.color = ColorUtil.qualityOnPicture(quality);
    this.descTxt.text = row.desc;
    this.showWhom(row.effect_hero);
  }

  private showWhom(effectHero: number): void {
    const hero = ConfigManager.cfg_hero_baseCache.get(effectHero);
    const isGroup = effectHero < firstHero;
    this.groupImg.visible = isGroup;
    this.head.visible = hero !== undefined;
    if (isGroup) this.groupImg.skin = `maze/nation_${effectHero}.png`;
    if (hero) this.head.setInfoByCfg(hero);
    // A hero's name wins, then the group's; a value found in neither leaves the label empty.
    this.lblHero.text = hero?.name ?? groups[effectHero] ?? '';
  }

  /** The frame flashes, and then a light keeps going round it. */
  set isSelect(isSelected: boolean) {
    this.selectImg.visible = isSelected;
    // A light still due from an earlier choice is cancelled first. Otherwise an item chosen and
    // dropped within 300 ms would light up after it had lost the selection.
    this.timer.clear(this, this.SetLight);
    this.SetLight('xunhuan', this, false);
    if (!isSelected) return;
    this.ShowEffectCenter('kuang1', this);
    this.timer.once(frameMs, this, this.SetLight, ['xunhuan', this, true]);
  }
}
