import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv3 } from '#core/net/sharedRecords';
import { secondsUntil } from '#core/roleState';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { WarXuanZhanItemUI } from '#res/war/WarXuanZhanItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RallyPhase } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { cityPicture } from '../cityRewards.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

/** One of the rallies that a legion can have at a time: the city, and how long until what comes next. */
export abstract class RallySlot extends WarXuanZhanItemUI {
  private rally!: p_kv3 | null;

  protected override initData(): void {
    this.rally = null;
  }

  protected override initUI(): void {
    this.timer.loop(1000, this, this.showPhase);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  UpdateItem({ data: rally }: UIListItemData<p_kv3 | null>): void {
    const { key = 0 } = rally ?? {};
    // The server may name free places, too.
    this.rally = key > 0 || rally?.three === RallyPhase.Resting ? rally : null;
    this.showCity(key);
    this.showPhase();
  }

  /** Without one, the place is free. */
  private showCity(cityId: number): void {
    const city = WarState.of(GameConst.MATCH_TYPE_WAR).type.cityCfg.get(cityId);
    this.xzIcon.visible = cityId <= 0;
    this.cityIcon.skin = cityPicture(city);
    this.cityNameTxt.text = city?.name ?? (FamilyDataCenter.instance.isSecOwner ? '发起集结' : '暂无集结');
  }

  // ---- what comes next ----

  private get secondsLeft(): number {
    return secondsUntil(this.rally?.val ?? 0);
  }

  private showPhase(): void {
    const { secondsLeft, timeBg, tiemTxt, xzTimeTxt, maskImg } = this;
    const isResting = this.rally?.three === RallyPhase.Resting;
    if (isResting && secondsLeft <= 0) {
      this.rally = null;
      this.showCity(0);
    }
    const { rally } = this;
    tiemTxt.text = rally && !isResting ? this.textOf(rally.three, secondsLeft) : '';
    timeBg.visible = tiemTxt.text !== '';
    maskImg.visible = isResting && rally !== null;
    xzTimeTxt.text = maskImg.visible ? this.restText(secondsLeft) : '';
  }

  protected abstract textOf(phase: RallyPhase, secondsLeft: number): string;
  protected abstract restText(secondsLeft: number): string;

  // ---- where a tap leads ----

  private onTap(): void {
    const { rally } = this;
    if (rally && rally.three !== RallyPhase.Resting) this.goTo(rally.key);
    else if (rally) TipsUtil.showTips('集结冷却中...');
    else if (FamilyDataCenter.instance.isSecOwner) this.goTo(0);
    else TipsUtil.showTips('只有军团长、副军团长可进行集结');
  }

  /** Without a city, to one that the legion could attack. */
  private goTo(cityId: number): void {
    const target = cityId > 0 ? cityId : WarDataCenter.instance.getNeighborCityId();
    this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, target);
  }
}
