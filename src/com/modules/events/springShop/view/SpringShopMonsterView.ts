/*
 * Shows the monster, its rewards and the gifts, and offers two ways to fight it. One button starts
 * a battle on a configured map, the other only sends an action to the server. Both pass through
 * canPay first, which relies on the same canFight that Refresh uses for the buttons. The festival
 * data is asked for once, in initUI.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SpringShopMonsterViewUI } from '#res/springShop/SpringShopMonsterViewUI';
import { showPayable } from '#ui/controls/showPayable';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { askFor, showGifts } from '../festivalParts.ts';
import { SpringAction } from '../SpringShopConsts.ts';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';

const { SUB_TYPE_SPRING_MONSTER: part } = SpringShopDataCenter;
const mapId = 2_040_001;
const monster = '11067';

/** The Nian monster: players fight it themselves, or let their heroes do it. */
export class SpringShopMonsterView extends SpringShopMonsterViewUI {
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center');
    this.rewards.SetSpace(12);
    GameUtil.createAndShowT8AnimationGrp(monster, ESkeletonType.MODEL_ACTION, this.monsterBox, { scale: 1.5 });
    askFor(part);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFight, this.fight);
    this.addOnClick(this, this.btnAuto, () => {
      // Sends just the sub type and the action; unlike fight, it needs no map.
      if (this.canPay()) SpringShopDataCenter.instance.m_spring_act_op_tos(part, SpringAction.ChallengeMonster);
    });
  }

  protected override Refresh(): void {
    const { instance: festival, fightCost } = SpringShopDataCenter;
    showGifts(this.gifts, part, '次');
    // The spread makes a copy before reverse, which works in place. Without it each Refresh would
    // turn the stored rewards round again, and their order would flip every time.
    this.rewards.array = GoodsVO.GetPItemToVos([...(festival.springInfo?.boss_rewards ?? [])].reverse());
    // While no cost is known, the gifts and rewards above are still drawn, but the cost and the
    // look of the buttons stay as they were.
    if (!fightCost) return;
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(fightCost.typeId);
    this.cost.SetItemData(fightCost.typeId);
    // Owned comes first: 3 in the bag at a cost of 1 reads 3/1.
    this.costTxt.text = `${owned}/${fightCost.num}`;
    const colors = [ColorUtil.FONT_GREEN, ColorUtil.FONT_RED] as const;
    // Both ways of fighting cost the same, so one canFight decides for both buttons.
    for (const button of [this.btnFight, this.btnAuto]) showPayable(this.costTxt, button, festival.canFight, colors);
  }

  /** Whether the player can pay for a fight. If not, he learns where the cost comes from. */
  private canPay(): boolean {
    const { instance: festival, fightCost } = SpringShopDataCenter;
    // The panel needs a type id, so it opens only if the cost is known. The answer comes from
    // canFight alone, so without a known cost a refusal is silent.
    if (!festival.canFight && fightCost) TipsUtil.onShowItemNotHavePanel(fightCost.typeId, true);
    return festival.canFight;
  }

  private fight(): void {
    const map = ConfigManager.cfg_pvp_mapCache.get(mapId);
    // The map is tested first, so if it is missing the click ends before canPay can open a panel.
    if (!map || !this.canPay()) return;
    FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MONSTER_NIAN, ActBigType.SPRING_SHOP_ACT, {
      scenename: map.scenename,
      targetname: map.name,
      finishevent: ModuleCommand.GROW_DAILY_FIGHT_FINISH,
    });
  }
}
