import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { LayerManager } from '#core/LayerManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { Dialog } from '#engine/ui/Dialog';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyTrialWarEndDialogUI } from '#res/familytrialwar/FamilyTrialWarEndDialogUI';
import { WarState } from '../../wars/WarState.ts';
import { strongestOf } from '../../wars/WarTeams.ts';
import type { Rewards } from '../familyTrialWarEvents.ts';
import type { m_fmlwar_fb_fight_reward_toc } from '../familyTrialWarMessages.ts';

const withRewards = 460;
const without = 320;

/** The fight for a city is over: what one of the player's teams has done there, and what it brings him. */
export class FamilyTrialWarEndDialog extends FamilyTrialWarEndDialogUI {
  private goods!: UIGoodsListViewH;
  private rewards!: m_fmlwar_fb_fight_reward_toc[];

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99994;
    this.goods = UIGoodsListViewH.setListView(this, this.listBox, 'center');
    this.goods.SetSpace(16);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => this.close(Dialog.CLOSE));
  }

  override onOpen({ rewards }: Rewards): void {
    this.rewards = rewards;
    this.tell(rewards.shift()!);
  }

  /** One team after the other. */
  override close(type?: string): void {
    const next = type === Dialog.CLOSE ? this.rewards.shift() : undefined;
    if (next) this.tell(next);
    else super.close(type);
  }

  private tell({ city_id, team_id, kill_num, gains }: m_fmlwar_fb_fight_reward_toc): void {
    const team = WarState.of(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR).teams.find(team_id);
    const leader = ConfigManager.cfg_hero_baseCache.get(strongestOf(team?.hero_list ?? [])?.type_id ?? 0);
    const kills = ColorUtil.GetColorHtml(kill_num, ColorUtil.FONT_GREEN_2);
    const outcome = kill_num > 0 ? `共击杀${kills}名敌人，获得以下奖励：` : '本轮城战未能击杀防守军，无法获得奖励!';
    this.titleTxt.text = ConfigManager.cfg_fmlwar_fbCache.get(city_id)?.name ?? '军团试炼';
    this.html.innerHTML = `${leader ? `${leader.name}部队` : ''}攻城结束<br/>${outcome}`;
    this.fitHeight(kill_num > 0 ? withRewards : without);
    this.ground.visible = this.listBox.visible = kill_num > 0;
    this.goods.array = GoodsVO.GetPItemToVos(gains);
  }
}
