/*
 * Shows what strengthens and weakens the legion in the current war of CsgdWarDataCenter, and buys
 * the next level of its buff. Opening asks the server for fresh data and at once draws what is
 * already held. Refresh redraws everything from that shared state, and only the list and the totem
 * items are kept here. Level, costs and gains are computed anew at each read, so a purchase works
 * with the level held at the press and not with the one last drawn.
 */
import { bracedGoods, type GoodsCell, numberList } from '#core/config/cells';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { ItemConst } from '#core/constants/ItemConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { hasAll } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { showPrices } from '#modules/items/goods/CommonXiaoHaoItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CsgdWarBuffDialogUI } from '#res/warEquip/CsgdWarBuffDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import { CsgdWarBuffTotemItem } from '../view/CsgdWarBuffTotemItem.ts';
import { CsgdWarEquipAttrItem, type GainLine, growing } from '../view/CsgdWarEquipAttrItem.ts';

const wars = () => CsgdWarDataCenter.instance;
/**
 * Looked up through the current typeVo at each call and not kept, so a change of war needs no
 * reset here.
 */
const setting = (key: string) => wars().typeVo.getcfgMiscValue(key);
/** For each cost, the setting that says how it can be paid otherwise: so many units for so much of another item. */
const fillUps = ['buff_up_buffcoin_cost', 'buff_up_coin_cost'] as const;
const percent = 100;

/** What strengthens the player's side in the current war, and what weakens it. */
export class CsgdWarBuffDialog extends CsgdWarBuffDialogUI {
  private gains!: UIList<CsgdWarEquipAttrItem>;
  private totems!: CsgdWarBuffTotemItem[];

  protected override initUI(): void {
    this.gains = UIList.SetUIList(this, this.buffBox, CsgdWarEquipAttrItem);
    this.gains.SetSpace(0, 6);
    // Totem ids start at 1: the first box gets id 1 and the second id 2. The item subtracts the 1
    // again to index its settings.
    this.totems = [this.totemBox1, this.totemBox2].map((box, place) =>
      box.addChild(new CsgdWarBuffTotemItem(place + 1)),
    );
  }

  protected override addClick(): void {
    this.addOnClick(this, this.updateBtn, this.upgrade);
  }

  override onOpen(): void {
    wars().m_csm_war_buff_info_tos(wars().warType);
    this.Refresh();
  }

  private get level(): number {
    // Without buff data the level counts as 0, so the dialog then shows level 0 and the costs of
    // level 1.
    return wars().of().buffs?.buff_lv ?? 0;
  }

  protected override Refresh(): void {
    const { costs } = this;
    this.levelTxt.text = `军团增益 ${this.level}级`;
    for (const totem of this.totems) totem.refreshItem();
    this.gains.array = [...this.vipGains, ...this.legionGains];
    this.emptyTxt.visible = this.gains.array.size === 0;
    this.debuffTxt.innerHTML = burdens();
    showPrices(this.cost1, costs);
    // The list must not be empty either, so a setting without costs shows no red dot.
    this.SetRedPoint(this.updateBtn, costs.length > 0 && hasAll(costs));
  }

  // ---- what strengthens ----

  private get vipGains(): GainLine[] {
    // The first rate is for attack and the second for defence. Rates of 2 and 3 at VIP 4 give +8%
    // and +12%; at VIP 0 both products are 0 and both lines drop out.
    const rates = numberList(setting('vip_buff_rate')).map((rate) => rate * roleState.vipLevel);
    const source = GlobalConfig.showRecharge ? 'VIP增益 ' : '';
    return ['攻击', '防御'].flatMap((name, index) =>
      rates[index] ? [{ name: `${source}全军${name}`, val_1: `+${rates[index]}%` }] : [],
    );
  }

  private get legionGains(): GainLine[] {
    const { attrs = [] } = wars().of().buffs ?? {};
    const steps = XmlFormatVo.GetVoArr(setting('buff_up_gain'));
    // Careers are joined from both sources: one that gains its first attribute with the next level
    // is listed too, and one without a further step still shows what it has. The set keeps each
    // career once.
    const careers = new Set([...attrs.map(({ career }) => career), ...steps.map(({ id }) => id)]);
    return [...careers].flatMap((career) => {
      const present = attrs.find((one) => one.career === career)?.attrs ?? [];
      const presentOf = (attribute: number) => present.find(({ key }) => key === attribute)?.val ?? 0;
      // In these rows id is the career, vlaue1 the key of the attribute and vlaue2 what one level
      // adds. With 300 now and a step of 100 the next value is 400; an attribute not held yet
      // starts from 0.
      const next = steps
        .filter(({ id }) => id === career)
        .map(({ vlaue1, vlaue2 }) => ({ key: Number(vlaue1), val: presentOf(Number(vlaue1)) + Number(vlaue2) }));
      // The lines are paired by name, which works because linesOf puts the same prefix for the
      // career on both sides.
      return growing(linesOf(career, present), linesOf(career, next));
    });
  }

  // ---- the next level ----

  /** The costs of the next level, which grow with it. */
  private get costs(): GoodsCell[] {
    const next = this.level + 1;
    // A base price of 50 becomes 150 for the step from level 2 to level 3.
    return bracedGoods(setting('buff_up_cost')).map(({ typeId, num }) => ({ typeId, num: num * next }));
  }

  /** Buys the next level. If something is missing, the player may pay for it with another item. */
  private upgrade(): void {
    const upgrade = (fill_up: boolean) => wars().m_csm_war_buff_upgrade_tos(wars().warType, fill_up);
    const substitutes = new Map<number, number>();
    // The index of a cost also picks its key in fillUps, so the costs in the setting must stand in
    // the same order as those keys.
    const missing = this.costs.flatMap(({ typeId, num }, index) => {
      const lack = num - owned(typeId);
      if (lack <= 0) return [];
      // The first number is skipped. The others are the units in one pack, the item to pay with
      // and the price of a pack.
      const [, units = 1, payment = 0, price = 0] = numberList(setting(fillUps[index]));
      // A part of a pack is paid as a whole one: a lack of 25 at 10 units for 3 costs 3 * 3 = 9.
      // Lacks paid with the same item are added up, so the question names that item once.
      substitutes.set(payment, (substitutes.get(payment) ?? 0) + Math.ceil(lack / units) * price);
      return `${GoodsVO.GetVoByTypeId(typeId).name}不足`;
    });
    if (missing.length === 0) {
      upgrade(false);
      return;
    }
    const prices = [...substitutes].map(([typeId, num]) => `${num}${GoodsVO.GetVoByTypeId(typeId).name}`);
    const coin = GoodsVO.GetVoByTypeId(ItemConst.COST_WAR_BUFF_COIN).name;
    const text = `${missing.join('，')}，是否花费${prices.join('，')}，直接升级？<br/>（可通过杀敌和占领城池获取${coin}）`;
    // Kept now, because the getter would give the newer level by the time the player answers.
    const { level } = this;
    // If an earlier press has raised the level meanwhile, the next one costs more: ask again.
    TipsUtil.showDialog(this, text, '', () => (level === this.level ? upgrade(true) : this.upgrade()));
  }
}

function linesOf(career: number, gains: readonly { key: number; val: number }[]): GainLine[] {
  // Gains with career 0 apply to all heroes; a career above 0 is named.
  const who = career > 0 ? `${StringUtil.getJobTxt(career)}型武将` : '全体';
  const lines = FightAttrMgr.instance.parseAttrKV(gains);
  return lines.map(({ name, valString }) => ({ name: `军团增益 ${who}${name}`, val_1: `+${valString}` }));
}

const owned = (typeId: number) => GoodsManager.instance.GetGoodsNumByTypeId(typeId);

/** What weakens the legion: holding many cities, and cities without a neighbour of its own. */
function burdens(): string {
  const { buffs } = wars().of();
  if (!buffs) return '';
  const { city_num, occ_attrs, alone_buff } = buffs;
  // Losses come in hundredths of a percent, so 250 is shown as 2.5%. A missing value counts as 0.
  const lossOf = ([attack = 0, defence = 0]: readonly number[]) =>
    `攻击 -${attack / percent}% 防御 -${defence / percent}%`;
  const alone = alone_buff.map(
    ({ city_id, attrs }) => `孤城【${wars().typeVo.cityCfg.get(city_id)?.name ?? ''}】${lossOf(attrs)}`,
  );
  const occupied = occ_attrs.some((loss) => loss > 0) ? lossOf(occ_attrs) : '无减益';
  return [`占领${city_num}座城池：${occupied}`, ...(alone.length > 0 ? alone : ['孤城：无'])].join('<br/>');
}
