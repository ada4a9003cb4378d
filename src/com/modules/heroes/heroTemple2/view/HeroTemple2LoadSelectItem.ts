/*
 * Shows one hero of a chooser and tells a long press from a tap or a scroll. Pressing starts a
 * timer; releasing, leaving the item or moving too far stops it. If it runs out, the hero last
 * given to UpdateItem is sent along with the event for his page.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { leastDrag } from '#engine/input/leastDrag';
import { HeroTemple2LoadSelectItemUI } from '#res/heroTemple2/HeroTemple2LoadSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';

/** A press of this length opens the hero's page. */
const holdMs = 500;

/** A hero to choose, with a mark when he is the main one of a row. */
export class HeroTemple2LoadSelectItem extends HeroTemple2LoadSelectItemUI {
  private hero!: p_hero | null;
  private pressedAt!: number;

  protected override initData(): void {
    this.hero = null;
    this.pressedAt = 0;
  }

  protected override addClick(): void {
    this.on(EventType.MOUSE_DOWN, this, ({ stageY }: StageEvent) => {
      // Holds the height of the press on the stage, not its time.
      this.pressedAt = stageY;
      this.timer.once(holdMs, this, this.tellMore);
    });
    const end = () => this.timer.clear(this, this.tellMore);
    for (const event of [EventType.MOUSE_UP, EventType.MOUSE_OUT]) this.on(event, this, end);
    // A finger that scrolls the list doesn't mean a hero.
    this.on(EventType.MOUSE_MOVE, this, ({ stageY }: StageEvent) => {
      // Measured from where the press began, not from the last move, so a slow scroll adds up and
      // counts too. Sideways movement is ignored.
      if (Math.abs(stageY - this.pressedAt) >= leastDrag) end();
    });
  }

  private tellMore(): void {
    // The hero is null until the list first fills the item.
    if (this.hero) this.dispatchEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, this.hero);
  }

  UpdateItem({ data: hero }: UIListItemData<p_hero>, isSelected: boolean): void {
    this.hero = hero;
    this.head.SetInfo(hero);
    this.nameTxt.text = ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name ?? '';
    this.nameTxt.color = HeroDataCenter.getColorHexStrByHeroOrCfgHero(hero);
    this.mainTxt.visible = HeroTemple2DataCenter.instance.checkIsMainHero(hero.hero_id);
    this.isSelect = isSelected;
  }

  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }
}
