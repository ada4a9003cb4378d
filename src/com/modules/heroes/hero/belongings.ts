import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Connection } from '#core/net/Connection';
import type { p_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { engine } from '#engine/Engine';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from './HeroDataCenter.ts';

type Amounts = ReadonlyMap<number, number>;

/** What has changed by itself is likely to do so again within this time. */
const restlessMs = 600_000;

/**
 * When each kind of item or amount has last changed by itself, such as what the player's armies in a war eat and win.
 */
class Restless {
  readonly changedAt = new Map<number, number>();
}

/** To be called when the player has got or lost something. Remembers the moment if he has done nothing for it. */
export function noteChange(typeId: number): void {
  if (Connection.instance.isPlayerQuiet) perRole(Restless).changedAt.set(typeId, engine.clock.now());
}

/** Leaves out the amounts that have lately changed by themselves. */
function settled(amounts: Amounts): Amounts {
  const { changedAt } = perRole(Restless);
  const since = engine.clock.now() - restlessMs;
  return new Map([...amounts].filter(([typeId]) => (changedAt.get(typeId) ?? since) <= since));
}

/**
 * For a request whose answer may be lost with the line. Notes what the player has, his power and his legion. The
 * function that it returns tells later whether any of that has changed, and so whether the server has done what was
 * asked for. It also shows the player what he has gained, unless `isTold` says that he learns of it anyway.
 */
export function noteBelongings(): (isTold: boolean) => boolean {
  const noted = amountsNow();
  const heroes = heroesNow();
  const { myPower: power, myFamilyId: legion } = DataCenter;
  return (isTold) => {
    const amounts = settled(noted);
    const present = settled(amountsNow());
    const army = heroesNow();
    // Titles and tactics may cost nothing that is counted here, but they make all heroes stronger.
    const isStronger = DataCenter.myPower > power;
    const isElsewhere = DataCenter.myFamilyId !== legion;
    if (isSame(amounts, present) && isSame(heroes, army) && !isStronger && !isElsewhere) return false;
    if (isTold) return true;
    const newHeroes = HeroDataCenter.instance.hero_list.filter(({ hero_id }) => !heroes.has(hero_id));
    const gains = [...newHeroes.flatMap(cardOf), ...gainsBetween(amounts, present)];
    if (gains.length > 0)
      PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, { goods: gains, get_type: 0 });
    else TipsUtil.showTips('操作成功');
    return true;
  };
}

/** Everything in the bag, and what the role holds as an amount. */
function amountsNow(): Amounts {
  const { instance: bag } = GoodsManager;
  const inBag = GoodsManager.GetGoodsList()?.goodsTypeIdDic.keys() ?? [];
  const held = [...ConfigManager.cfg_itemAttrCache.values()].map(({ type_id }) => type_id);
  const typeIds = [...inBag, ...held];
  return new Map(typeIds.map((typeId) => [typeId, bag.GetGoodsNumByTypeId(typeId)]));
}

/** How far each hero has come. */
const heroesNow = (): Amounts =>
  new Map(
    HeroDataCenter.instance.hero_list.map(({ hero_id, star, stage, level }) => [
      hero_id,
      (star * 1000 + stage) * 1000 + level,
    ]),
  );

const isSame = (one: Amounts, other: Amounts) =>
  [...one.keys(), ...other.keys()].every((key) => (one.get(key) ?? 0) === (other.get(key) ?? 0));

const gainsBetween = (before: Amounts, after: Amounts): GoodsVO[] =>
  [...after].flatMap(([typeId, num]) => {
    const gained = num - (before.get(typeId) ?? 0);
    return gained > 0 ? GoodsVO.GetVoByTypeId(typeId, gained) : [];
  });

function cardOf({ type_id }: p_hero): GoodsVO[] {
  const card = ConfigManager.cfg_itemKindCache
    .get(ItemConst.KIND_HERO)
    ?.find(({ prop_value }) => prop_value === type_id);
  return card ? [GoodsVO.GetVoByCfgItem(card)] : [];
}
