import { p_hero, type p_hero_sm } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { WarArmyViewUI } from '#res/war/WarArmyViewUI';
import { UIList } from '#ui/lists/UIList';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarCodes } from '../WarCodes.ts';
import { warCityRow } from '../WarTypeVO.ts';
import type { p_war_march } from '../warsMessages.ts';

const byGuards = 2;
/** Reductions come in hundredths of a percent. */
const hundredths = 100;

const heroOf = ({ hero_id, hero_type_id, level, stage, star, skin_id, power }: p_hero_sm) =>
  new p_hero({ hero_id, type_id: hero_type_id, level, stage, star, skin_id, power });

/** The name of the army's legion. Guards belong to the city whose battlefield is open. */
function powerBehind({ actor_type, family_name }: p_war_march): string {
  const { cityWar, cityId } = WarDataCenter.instance;
  return (actor_type === byGuards ? warCityRow(cityWar, cityId)?.name : family_name) || '无';
}

/** An army of the battlefield, with everything that is known of it. */
export class WarArmyView extends WarArmyViewUI {
  private heroes!: UIList<HeroHeadItem>;

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.list, HeroHeadItem);
    this.heroes.SetSpace(9, 0);
    this.heroes.parameter = { isShowName: true };
  }

  /** Shows an army. Its heroes are listed by their power, the weakest first. */
  setArmy(army: p_war_march): void {
    const heroes = army.fighter_list.map(heroOf).sort((one, other) => one.power - other.power);
    const { side, actor_name, actor_level, power, win_cnt, atk_reduce, dfs_reduce, params } = army;
    const [cities] = params;
    const isAttacking = side === WarCodes.SIDE_ATTACK;
    this.sideImg.skin = `warFight/img_attr_bg_${isAttacking ? 1 : 2}.png`;
    this.typeIcon.skin = `warFight/img_${isAttacking ? 'atk' : 'def'}_0.png`;
    this.nameTxt.text = actor_name;
    this.lvTxt.text = `等级：${actor_level}`;
    this.powerTxt.text = `战力：${StringUtil.numberToString(power)}`;
    this.familyTxt.text = `势力：${powerBehind(army)}`;
    this.killTxt.text = `连胜：${win_cnt}${cities === undefined ? '' : `　城池：${cities}`}`;
    this.reduceTxt.text = `攻击降低：${atk_reduce / hundredths}%，防御降低：${dfs_reduce / hundredths}%`;
    this.heroes.array = heroes;
    if (heroes[0]) this.roleBox.SetInfo(heroes[0]);
  }
}
