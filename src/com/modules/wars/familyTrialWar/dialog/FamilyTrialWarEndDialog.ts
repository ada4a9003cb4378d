import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { LayerManager } from '#core/LayerManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import { Dialog } from '#engine/ui/Dialog';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyTrialWarEndDialogUI } from '#res/familytrialwar/FamilyTrialWarEndDialogUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { SiegeResult } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { strongestOf } from '../../wars/WarTeams.ts';
import type { Rewards } from '../familyTrialWarEvents.ts';
import type { m_fmlwar_fb_fight_reward_toc } from '../familyTrialWarMessages.ts';

const withRewards = 460;
const without = 320;
/** The picture of a city that has fallen, above what it has brought. */
const triumph = { height: 244, newsTop: 84, heroScale: 0.56, flagMs: 700, flagRise: 60 };

/** The fight for a city is over: what one of the player's teams has done there, and what it brings him. */
export class FamilyTrialWarEndDialog extends FamilyTrialWarEndDialogUI {
  private goods!: UIGoodsListViewH;
  private rewards!: m_fmlwar_fb_fight_reward_toc[];
  private hero!: T8AnimationGrp;
  private flag: Tween | null = null;

  protected override initUI(): void {
    this.hero = GameUtil.createT8AnimationGrpEmpty(this.heroBox, 0, 0, triumph.heroScale);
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

  /** Shows the result of the next team first, if there is one. */
  override close(type?: string): void {
    const next = type === Dialog.CLOSE ? this.rewards.shift() : undefined;
    if (next) this.tell(next);
    else super.close(type);
  }

  private tell({ city_id, team_id, result, kill_num, gains }: m_fmlwar_fb_fight_reward_toc): void {
    const team = WarState.of(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR).teams.find(team_id);
    const leader = ConfigManager.cfg_hero_baseCache.get(strongestOf(team?.hero_list ?? [])?.type_id ?? 0);
    const kills = ColorUtil.GetColorHtml(kill_num, ColorUtil.FONT_GREEN_2);
    const outcome = kill_num > 0 ? `共击杀${kills}名敌人，获得以下奖励：` : '本轮城战未能击杀防守军，无法获得奖励!';
    this.titleTxt.text = ConfigManager.cfg_fmlwar_fbCache.get(city_id)?.name ?? '军团试炼';
    this.html.innerHTML = `${leader ? `${leader.name}部队` : ''}攻城结束<br/>${outcome}`;
    const isTaken = result === SiegeResult.Taken;
    this.fitHeight((kill_num > 0 ? withRewards : without) + (isTaken ? triumph.height : 0));
    this.newsBox.top = triumph.newsTop + (isTaken ? triumph.height : 0);
    this.triumphBox.visible = isTaken;
    if (isTaken) this.celebrate(leader?.type_id ?? 0);
    this.ground.visible = this.listBox.visible = kill_num > 0;
    this.goods.array = GoodsVO.GetPItemToVos(gains);
  }

  /** Shows the leader of the team before the city, and lets the legion's flag rise over it. */
  private celebrate(heroType: number): void {
    GameUtil.getHeroSkinByTypeId2(heroType, this.hero, ESkeletonType.MODEL_ACTION);
    // The flag may still be rising for the team before: it has to start from its final place.
    this.flag?.complete();
    this.flag = Tween.from(this.flagImg, { y: this.flagImg.y + triumph.flagRise, alpha: 0 }, triumph.flagMs);
    GameSoundManager.instance.musicIdPlay(MusicUtil.CITY_WON);
  }
}
