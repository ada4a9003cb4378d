import { ConfigManager } from '#core/config/ConfigManager';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import type { Sprite } from '#engine/display/Sprite';
import { LineUpBuffUtil } from '#modules/heroes/lineUp/LineUpBuffUtil';
import { LineUpGainsUI } from '#res/lineUp/LineUpGainsUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';

const { MASTER_HALO, SMITHY } = PanelEventConstants;

const isHaloOpen = () => SystemAccess.isOpen(MASTER_HALO, MasterHaloDataCenter.TYPE_HUAN);

/** What the heroes of a line-up gain by their nations, halos and equipment, each with the way to more about it. */
export class LineUpGains extends LineUpGainsUI {
  private heroes!: readonly p_hero[];
  /** The light around the buff of a line-up that has one. */
  private light?: Sprite;

  protected override initData(): void {
    this.heroes = [];
  }

  /** Halos and masters take no place before they are open. */
  protected override initUI(): void {
    this.huanshow.visible = isHaloOpen();
    this.imgMasterHalo.visible = SystemAccess.isOpen(SMITHY);
    if (!this.huanshow.visible) this.imgMasterHalo.top = this.huanshow.top;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.buffBox, () => LineUpBuffUtil.showBuffDialog(this.typeIds));
    this.addOnClick(this, this.huanshow, this.openHalos);
    this.addOnClick(this, this.imgMasterHalo, this.openMasters);
  }

  show(heroes: readonly p_hero[]): void {
    this.heroes = heroes;
    this.drawAnew();
  }

  protected override Refresh(): void {
    this.showBuff();
    this.showHalo();
    this.showDot();
  }

  private get typeIds(): number[] {
    return this.heroes.map(({ type_id }) => type_id);
  }

  private get heroIds(): number[] {
    return this.heroes.map(({ hero_id }) => hero_id);
  }

  /** Shows the buff of the line-up. Without one, the first buff shows in grey what there could be. */
  private showBuff(): void {
    const buffId = LineUpBuffUtil.getLineUpBuffID(this.typeIds);
    const shown = Math.max(1, buffId);
    this.imgBuff.skin = LineUpBuffUtil.getBuffIconUrl(shown);
    this.imgBuff.gray = buffId === 0;
    this.txtBuff.text = ConfigManager.cfg_nation_lineupCache.get(shown)?.name ?? '';
    if (buffId > 0) this.light ??= this.ShowEffectCenter('yitongtianxia', this.imgBuff, true);
    if (this.light) this.light.visible = buffId > 0;
  }

  /** The strongest halo, and how many heroes count for it and for the next one. */
  private showHalo(): void {
    const halos = MasterHaloDataCenter.instance;
    const lit = halos.halos
      .map(({ type, condition }) => ({
        type,
        condition,
        count: halos.getNowNationActiveByPHero(type, this.heroes),
      }))
      .filter(({ type, count }) => halos.isLit(type, count))
      .sort((a, b) => b.count - a.count);
    const [strongest, next] = lit;
    this.huanTxt.text = strongest ? `${strongest.count}/${placeCount}` : '';
    this.huan2num.text = next ? `${next.count}/${placeCount}` : '';
    this.huanimg.skin = strongest ? sealOf(strongest) : '';
    this.huan2img.skin = next ? sealOf(next) : '';
    this.huanshow.gray = !strongest;
  }

  /** Shows the red point of the halos. Without heroes they are grey, and so would be the point. */
  private showDot(): void {
    const isWaiting = !this.huanshow.gray && RedPointMgr.ins.IsCheckRedPoint(MASTER_HALO);
    this.SetRedPoint(this.huanshow, isWaiting, this.huanshow.width - 20, 0);
  }

  private openHalos(): void {
    if (this.isAnybodyHere()) {
      this.dispatchEvent(ModuleCommand.OPEN_MASTER_HALO_HUAN_DIALOG, { heroList: this.heroes });
    }
  }

  private openMasters(): void {
    // Wrapped, as the bus spreads lists.
    if (this.isAnybodyHere()) this.dispatchEvent(ModuleCommand.OPEN_MASTER_HALO_DIALOG, [this.heroIds]);
  }

  private isAnybodyHere(): boolean {
    if (this.heroes.length === 0) TipsUtil.showTips('当前没有上阵武将');
    return this.heroes.length > 0;
  }
}

/** The seal of the nation or the colour whose heroes count for a halo. */
const sealOf = ({ condition }: { condition: string }) => `lineup/huan_nation_${condition.replace('|', '_')}.png`;
