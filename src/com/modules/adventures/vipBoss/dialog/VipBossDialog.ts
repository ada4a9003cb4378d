/*
 * Draws the boss of one kind and leads to the fight against him. The screen keeps only the kind
 * itself; everything else is read from `VipBossDataCenter` on each `Refresh`, so it can be drawn
 * again whenever that state changes. Opening both asks the server anew and draws what is already
 * stored. A tap on the fight button goes through `fight`, which either starts the battle or says
 * what stands in its way.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { Rectangle } from '#engine/geom/Rectangle';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { offerVipLevel } from '#modules/shop/payment/offerVipLevel';
import { VipBossDialogUI } from '#res/vipBoss/VipBossDialogUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { onReturnTo } from '#ui/dialogs/onReturnTo';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { isPrepared } from '../../preFightTerms.ts';
import { VipBossDataCenter } from '../VipBossDataCenter.ts';
import { showTasks } from '../view/showTasks.ts';

const vipBoss = () => VipBossDataCenter.instance;

/** A boss for VIP players, with the tasks that weaken him and the rewards. */
export class VipBossDialog extends VipBossDialogUI {
  private kind!: number;
  private portrait!: T8AnimationGrp;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    const { width, height } = this.stageBox;
    // Clips what is drawn inside the box to the box's own size, so that a portrait larger than it
    // doesn't spill over the edges.
    this.stageBox.scrollRect = new Rectangle(0, 0, width, height);
    this.portrait = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.showImg, 0, 0, 0.8);
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem, 0.86);
  }

  protected override addEvent(): void {
    // The player weakens the boss on other screens: when he comes back, the server is asked how weak the boss is now.
    onReturnTo(this, () => vipBoss().m_vip_boss_info_tos(this.kind));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFight, this.fight);
  }

  override onOpen(kind: number): void {
    // Must come first: the request and `Refresh` below are about this kind.
    this.kind = kind;
    vipBoss().m_vip_boss_info_tos(kind);
    this.Refresh();
  }

  protected override Refresh(): void {
    // `hasLeft` is false as long as no state is stored, so a screen opened before the first answer
    // stays open and stops at the check for `info` below.
    if (vipBoss().hasLeft(this.kind)) {
      TipsUtil.showTips('活动已结束');
      this.close();
      return;
    }
    const info = vipBoss().getInfo(this.kind);
    const row = ConfigManager.getCfgVipBossByType(this.kind);
    if (!info || !row) return;
    const monster = ConfigManager.cfg_monsterCache.get(info.boss_id);
    showTasks(this.kind, this);
    this.noTasksTxt.visible = info.event_list.length === 0;
    this.nameTxt.text = monster?.name ?? '';
    this.daysTxt.text = `剩余${info.remain_days}天`;
    this.imgVip.skin = UrlConfig.getResUIUrl('vipBoss', `img_vip_${row.vip_level}.png`);
    this.rewards.array = GoodsVO.parseRewards(row, 'rewards_');
    // Only shows that he is beaten: `fight` checks `is_pass` for itself and answers the tap with a
    // tip.
    this.btnFight.gray = info.is_pass;
    GameUtil.getHeroSkinByTypeId2(monster?.hero_id ?? 0, this.portrait);
  }

  private fight(): void {
    const info = vipBoss().getInfo(this.kind);
    const level = ConfigManager.getCfgVipBossByType(this.kind)?.vip_level ?? 0;
    // The order decides what the player hears: too low a VIP level comes before a boss already
    // beaten, and that before missing preparation. Without a config row the level counts as 0. The
    // last branch also takes the case that no state is stored yet.
    if (roleState.vipLevel < level) offerVipLevel(level, '可挑战尊享首领');
    else if (info?.is_pass) TipsUtil.showTips('今日已挑战成功,请明日再来');
    else if (info && isPrepared(info.event_list)) vipBoss().fight(this.kind);
    else this.dispatchEvent(ModuleCommand.OPEN_VIP_BOSS_FIGHT_TIP_DIALOG, this.kind);
  }
}
