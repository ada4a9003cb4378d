import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv } from '#core/net/sharedRecords';
import { roleState, secondsUntil } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import { LotteryWishDialogUI } from '#res/lottery/LotteryWishDialogUI';
import { askBesides } from '#ui/dialogs/questions';
import type { Savable } from '#ui/dialogs/unsaved';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { nationTabs } from '../../hero/nationTabs.ts';
import { getUnLockHeroTime, isHeldBack } from '../heroCalendar.ts';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { LotteryWishHeroItem } from '../view/LotteryWishHeroItem.ts';

type Hero = ConfigManager.cfg_hero_base;

const question = '指定武将已发生改变，是否保存更换的武将？';
const allNations = 0;

/** The player names heroes that are to come first. Nothing holds until it is saved. */
export class LotteryWishDialog extends LotteryWishDialogUI {
  private kind = -1;
  private rule: ConfigManager.cfg_lottery_wish | null = null;
  /** The wishes as the server has them, and as the player changes them. */
  private old: readonly p_kv[] = [];
  private wishes: p_kv[] = [];
  /** The wishes that the player has saved. The dialog closes when the server has confirmed them. */
  private saved: string | null = null;
  private nation: number = allNations;
  private slots!: UIList<LotteryWishHeroItem>;
  private heroes!: UIList<LotteryWishHeroItem>;

  protected override initUI(): void {
    this.slots = UIList.SetUIList(this, this.wishListBox, LotteryWishHeroItem, this.onSelectWishItem, false);
    this.slots.SetSpace(40);
    this.slots.isBoxCenter = true;
    this.heroes = UIList.SetUIList(this, this.heroListBox, LotteryWishHeroItem, this.onSelectHeroItem, false);
    // The heroes to choose from show no names, and need no room for them.
    this.heroes.SetSpace(36, -12);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, () => {
      save(this.kind, this.wishes);
      this.saved = heroesOf(this.wishes);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_LOTTERY_WISH_INFO, this, this.takeOver);
    // On a new day, heroes who have come may be exchanged.
    this.addEventListener(ModuleCommand.UPDATE_LOTTERY_INFO, this, () => this.takeOver(this.kind));
  }

  override onOpen({ lottery_type }: { lottery_type: number }): void {
    this.kind = lottery_type;
    this.rule = ConfigManager.cfg_lottery_wishCache.get(lottery_type) ?? null;
    if (!this.rule) {
      this.close();
      return;
    }
    const count = ColorUtil.GetColorHtml(`${this.rule.num}${HtmlUtil.Space()}`, textColor.number);
    this.htmlDesc.innerHTML = this.rule.desc.replace('num', count);
    this.nation = LotteryDataCenter.nationOf(lottery_type);
    if (this.nation === allNations) nationTabs(this, this.nationBox, this.showNation.bind(this));
    else this.leaveOutTabs();
    this.takeOver(lottery_type);
    LotteryDataCenter.instance.m_lottery_wish_info_tos(lottery_type);
  }

  /** The heroes of a single nation begin where the tabs would be. */
  private leaveOutTabs(): void {
    const room = this.paper.top! - this.nationBox.top!;
    for (const part of [this.paper, this.heroListBox]) part.top! -= room;
  }

  /**
   * The server has told the list: as the dialog opens, after a cut line, or on a new day. A player who has begun to
   * choose goes on with his choice, unless the list has other heroes now.
   */
  private takeOver(lotteryType: number): void {
    if (lotteryType !== this.kind) return;
    const told = LotteryDataCenter.instance.getWishHeroList2(lotteryType);
    const isChoosing = this.unsaved !== null && heroesOf(told) === heroesOf(this.old);
    const markOf = (hero: number) => told.find(({ key }) => key === hero)?.val ?? 0;
    this.old = told;
    this.wishes = (isChoosing ? this.wishes : told).map(({ key }) => new p_kv({ key, val: markOf(key) }));
    this.Refresh();
    if (this.saved === heroesOf(told)) this.close();
  }

  private showNation(nation: number): void {
    this.nation = nation;
    this.Refresh();
    this.heroes.ScrollTo(0);
  }

  protected override Refresh(): void {
    const isOpenWish = LotteryDataCenter.instance.isOpenWish(this.kind);
    this.slots.parameter = { isOpenWish };
    this.slots.array = this.wishes;
    this.heroes.parameter = { wishes: this.wishes, keepsMet: this.keepsMet };
    this.heroes.array = wishableHeroes(this.nation);
  }

  // ---- choosing ----

  private get keepsMet(): boolean {
    return this.rule?.clean === 1;
  }

  private onSelectWishItem({ data }: UIListItemData): void {
    const wish: p_kv = data;
    if (wish.key > 0) this.take(wish);
    else TipsUtil.showTips('请选择下方的心愿武将');
  }

  private onSelectHeroItem({ data }: UIListItemData): void {
    const hero: Hero = data;
    if (!LotteryDataCenter.instance.isOpenWish(this.kind, true)) return;
    const wish = this.wishes.find(({ key }) => key === hero.type_id);
    if (isHeldBack(hero.type_id)) TipsUtil.showTips(`主将解锁倒计时：${timeTo(hero.type_id)}`);
    else if (wish) this.take(wish);
    else this.wishFor(hero.type_id);
  }

  private wishFor(heroType: number): void {
    const place = this.wishes.length === 1 ? this.wishes[0] : this.wishes.find(({ key }) => key <= 0);
    if (!place) TipsUtil.showTips('心愿单已满');
    else if (this.isKept(place)) TipsUtil.showTips('已招募的心愿武将当日无法移除');
    else this.put(place, heroType);
  }

  private take(wish: p_kv): void {
    if (this.isKept(wish)) TipsUtil.showTips('已招募的心愿武将当日无法移除');
    else this.put(wish, 0);
  }

  private isKept({ val }: p_kv): boolean {
    return val === 1 && this.keepsMet;
  }

  private put(place: p_kv, heroType: number): void {
    place.key = heroType;
    place.val = 0;
    this.saved = null;
    this.Refresh();
  }

  // ---- saving ----

  override get unsaved(): Savable | null {
    const { kind, wishes, old } = this;
    const isChanged = this.saved === null && wishes.some(({ key }, place) => key !== old[place]?.key);
    return isChanged ? { question, save: () => save(kind, wishes) } : null;
  }
}

/** The heroes of a list, whatever their order: the server moves those that were drawn to its end. */
const heroesOf = (wishes: readonly p_kv[]) =>
  wishes
    .map(({ key }) => key)
    .sort()
    .join();

function save(lotteryType: number, wishes: readonly p_kv[]): void {
  const heroTypes = wishes.map(({ key }) => key).filter((key) => key > 0);
  LotteryDataCenter.instance.m_lottery_wish_tos(lotteryType, heroTypes);
  askBesides(() => LotteryDataCenter.instance.m_lottery_wish_info_tos(lotteryType));
}

function wishableHeroes(nation: number): Hero[] {
  return [...ConfigManager.cfg_hero_baseCache.values()]
    .filter((hero) => hero.is_hero === 1 && hero.is_wish === 1 && hero.open_day <= roleState.serverOpenedDay)
    .filter((hero) => nation === allNations || hero.nation === nation)
    .sort((a, b) => a.init_star - b.init_star);
}

const timeTo = (heroType: number) => DateUtil.GetDHMS(secondsUntil(getUnLockHeroTime(heroType)));
