/*
 * Shows the nation buff and the strongest halo of a line-up, and opens the dialogs that tell more.
 * `show` stores the heroes and draws everything from them; the taps read the same list later. The
 * red point is also drawn anew when its state changes elsewhere. Before the first `show` the list
 * is empty, and the ways to the halo dialogs answer with a tip.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { LineUpGainsUI } from '#res/lineUp/LineUpGainsUI';
import { GameUtil } from '#ui/GameUtil';
import { RedPointMgr } from '#ui/RedPointMgr';
import type { RedPointVo } from '#ui/RedPointVo';
import { TipsUtil } from '#ui/TipsUtil';
import { MasterHaloDataCenter } from '../../masterHalo/MasterHaloDataCenter.ts';
import { LineUpBuffUtil } from '../LineUpBuffUtil.ts';
import { placeCount } from '../LineUpDraft.ts';

const { MASTER_HALO } = PanelEventConstants;

/**
 * Drawing passes `false` and a tap passes `true`, so that merely showing the line-up doesn't ask
 * for a message about a closed system.
 */
const isHaloOpen = (isTelling: boolean) => GameUtil.isSysOpen(MASTER_HALO, MasterHaloDataCenter.TYPE_HUAN, isTelling);

/** What the heroes of a line-up gain by their nations, halos and equipment, each with the way to more about it. */
export class LineUpGains extends LineUpGainsUI {
  private heroes!: readonly p_hero[];

  protected override initData(): void {
    this.heroes = [];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.buffBox, () => LineUpBuffUtil.showBuffDialog(this.typeIds));
    this.addOnClick(this, this.huanshow, this.openHalos);
    this.addOnClick(this, this.imgMasterHalo, this.openMasters);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.RED_CHILD_CHANGE, this, ({ eventId }: RedPointVo) => {
      // The event is raised for other red points too; those don't concern this view.
      if (eventId === MASTER_HALO) this.showDot();
    });
  }

  show(heroes: readonly p_hero[]): void {
    this.heroes = heroes;
    this.showBuff();
    this.showHalo();
    this.showDot();
  }

  /**
   * The buff goes by the heroes' types, while the dialogs about halos get the ids of the single
   * heroes from `heroIds`.
   */
  private get typeIds(): number[] {
    return this.heroes.map(({ type_id }) => type_id);
  }

  private get heroIds(): number[] {
    return this.heroes.map(({ hero_id }) => hero_id);
  }

  /** Without one, the first shows what there could be. */
  private showBuff(): void {
    const buffId = LineUpBuffUtil.getLineUpBuffID(this.typeIds);
    // With no buff the id is 0, and entry 1 is shown in grey. Buff 3 would be shown as itself, in
    // colour.
    const shown = Math.max(1, buffId);
    this.imgBuff.skin = LineUpBuffUtil.getBuffIconUrl(shown);
    this.imgBuff.gray = buffId === 0;
    this.txtBuff.text = ConfigManager.cfg_nation_lineupCache.get(shown)?.name ?? '';
  }

  /** How many heroes count for the strongest halo. */
  private showHalo(): void {
    const halos = MasterHaloDataCenter.instance;
    const counts = halos.halos.map(({ type }) => {
      const count = halos.getNowNationActiveByPHero(type, this.heroes);
      // Heroes of a halo that isn't lit count as none. With a lit halo of 3 and an unlit one of 4,
      // the text begins with 3.
      return halos.isLit(type, count) ? count : 0;
    });
    // The 0 keeps the result at 0 when there are no halos at all, as `Math.max()` without
    // arguments gives -Infinity.
    const most = Math.max(0, ...counts);
    this.huanTxt.text = most > 0 ? `${most}/${placeCount}` : '';
    // Grey has two reasons: no halo is lit, or the system is still closed. The count is shown in
    // the second case too.
    this.huanshow.gray = most === 0 || !isHaloOpen(false);
  }

  private showDot(): void {
    this.SetRedPoint(this.huanshow, RedPointMgr.ins.IsCheckRedPoint(MASTER_HALO), this.huanshow.width - 20, 0);
  }

  private openHalos(): void {
    // The heroes are checked first, so an empty line-up gets its own tip and the check of the
    // system is skipped.
    if (this.isAnybodyHere() && isHaloOpen(true)) {
      this.dispatchEvent(ModuleCommand.OPEN_MASTER_HALO_HUAN_DIALOG, { heroList: this.heroIds });
    }
  }

  private openMasters(): void {
    // Wrapped, as the bus spreads lists.
    if (this.isAnybodyHere()) this.dispatchEvent(ModuleCommand.OPEN_MASTER_HALO_DIALOG, [this.heroIds]);
  }

  private isAnybodyHere(): boolean {
    // This check also speaks: it shows a tip when it fails, so it belongs to taps and not to
    // drawing.
    if (this.heroes.length === 0) TipsUtil.showTips('当前没有上阵武将');
    return this.heroes.length > 0;
  }
}
