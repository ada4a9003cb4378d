import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { LayerManager } from '#core/LayerManager';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { isFighting, isInSuspense, isReading, isTalking, isWatching, pageInFront } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { isPopUpShown } from '#ui/dialogs/comingUp/queue';
import { isResultOpen } from '#ui/dialogs/comingUp/results';
import { floatBy } from '#ui/dialogs/comingUp/whenFree';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { m_title_list_tos, m_title_load_tos, type p_title } from './titleMessages.ts';

/** The titles that the player owns, those for ever first. */
export class TitleDataCenter {
  // Kinds of changes
  static readonly UPDATE_TYPE_ADD = 1;
  static readonly UPDATE_TYPE_DEL = 2;

  static readonly news = [ModuleCommand.UPDATE_TITLE_VIEW];

  static get instance(): TitleDataCenter {
    return perRole(TitleDataCenter);
  }

  private titles: p_title[] = [];
  /** News about titles that wait until the player has time for them. */
  private untold: (() => void)[] = [];

  readonly m_title_list_tos = request(m_title_list_tos);
  /** Wears a title, or takes it off when it is worn already. */
  readonly m_title_load_tos = request(m_title_load_tos, 'title_id');

  geTitleList(): readonly p_title[] {
    return this.titles;
  }

  setTitleList(titles: readonly p_title[]): void {
    this.titles = [...titles].sort((a, b) => a.end_time - b.end_time);
  }

  updateTitle(updateType: number, title: p_title): void {
    if (updateType === TitleDataCenter.UPDATE_TYPE_ADD) this.win(title);
    else if (updateType === TitleDataCenter.UPDATE_TYPE_DEL) this.lose(title);
  }

  private lose({ id }: p_title): void {
    this.titles = this.titles.filter((title) => title.id !== id);
  }

  /** A new title, a higher level of one, or more time for it. */
  private win(title: p_title): void {
    const before = this.titles.find(({ id }) => id === title.id);
    this.lose(title);
    this.setTitleList([...this.titles, title]);
    // The news would lie over what the player follows, or over a window that stands in the same place.
    const isInTheWay = isElsewhere() || (isReading() && GameValues.isPlace(pageInFront()));
    if (isInTheWay) this.tellLater(() => celebrate(title, before));
    else celebrate(title, before);
  }

  /** News about titles are told in the order in which they have come. */
  get isTellingLater(): boolean {
    return this.untold.length > 0;
  }

  /**
   * Tells the player something when he has time for it, or else right before the power floats by that a title has
   * brought.
   */
  tellLater(tell: () => void): void {
    this.untold.push(tell);
    floatBy(this, this.tellInPeace);
  }

  /** News of titles float by where guides and the chat have their words: they wait until nobody speaks there. */
  private tellInPeace(): void {
    if (GuideMgr.ins.isGuideing || isTalking()) floatBy(this, this.tellInPeace);
    else this.tellAll();
  }

  tellAll(): void {
    for (const tell of this.untold.splice(0)) tell();
  }
}

/**
 * The player follows a fight, also one that is about to begin, a draw, a talk or a guide, or reads what has just come
 * up, such as a reward or how a siege has ended.
 */
export const isElsewhere = () =>
  isFighting() ||
  isWatching() ||
  LayerManager.currentMap !== null ||
  isInSuspense() ||
  isTalking() ||
  GuideMgr.ins.isGuideing ||
  isPopUpShown() ||
  isResultOpen();

/** What a title brings comes when the words about it have gone: together they would cover half the screen. */
const wordsStayMs = 2500;

/** Tells the player of a title, what a new or higher one brings him, and what for: others may have won it for him. */
function celebrate(title: p_title, before?: p_title): void {
  const isRaised = before !== undefined && before.level < title.level;
  const change = isRaised ? '升级成功！' : '使用成功！';
  TipsUtil.showTips(before ? change : '获得新称号！');
  const way = ConfigManager.getCfgTitle(title.id, title.level)?.get_path;
  if (!before && way) TipsUtil.showTips(way);
  const isGain = !before || isRaised;
  const origin = isGain ? UrlConfig.getRoleTitle({ key: title.id, val: title.level }, true) : '';
  const [now, then] = [isGain ? attributesOf(title) : [], isRaised ? attributesOf(before) : []];
  FlyTexts.showFlyAttr2(0, now, then, [], origin, wordsStayMs);
}

const attributesOf = ({ id, level }: p_title) =>
  FightAttrMgr.instance.parseAttrVo(ConfigManager.getCfgTitle(id, level));

tipsHooks.tellGains = () => TitleDataCenter.instance.tellAll();
