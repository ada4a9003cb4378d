import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { WelfareWarMakesViewUI } from '#res/welfare/WelfareWarMakesViewUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { canTake, editionOf, isDone, makesProgress, WarMakesDataCenter } from '../WarMakesDataCenter.ts';
import type { p_fuli_token_info } from '../welfareMessages.ts';
import { chapterOf, WelfareWarMakesItem } from './WelfareWarMakesItem.ts';

/** The pass of a tab. `key` is the id of the tab, below which the tiers have their red points. */
export interface MakesPage {
  readonly type: number;
  readonly key: number;
}

/** Where the rewards begin below the bar of tiers. With a single tier there is no bar, and they begin in its place. */
const belowTiers = 504;
const progressText = [
  '',
  '通关对应主线章节可领取（当前第 {0}章）',
  '获得无双试炼星数可领取（当前 {0}星）',
  '主公达到对应等级可领取（当前{0}级）',
];

/** A war order: the bar of its tiers, and the rewards of the chosen one. */
export class WelfareWarMakesView extends WelfareWarMakesViewUI {
  private page!: MakesPage;
  private tiers!: UITab<TabPageWItem>;
  private rewards!: UIList<WelfareWarMakesItem>;
  /** The tier whose first waiting reward the list has scrolled to; 0 for none since the page has opened. */
  private ledIn!: number;

  protected override initData(): void {
    this.ledIn = 0;
  }

  protected override initUI(): void {
    this.tiers = UITab.SetUITab(this, this.tierBox, TabPageWItem, null, this.showTier, false);
    this.tiers.bindSlideSprite(this.btnLeft, this.btnRight);
    this.rewards = UIList.SetUIList(this, this.rewardBox, WelfareWarMakesItem);
    this.rewards.keepPlacesBy(({ row }) => row);
    this.rewards.SetSpace(0, 8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnExchange, this.buy);
    this.addOnClick(this, this.allBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_WAR_MAKES_ALL_DIALOG, { type: this.page.type });
    });
  }

  onParameter(page: MakesPage): void {
    this.page = page;
    this.groundImg.skin = UrlConfig.getResUIUrl('welfare', `war_${page.type}_bg1.png`);
  }

  override onOpen(): void {
    this.ledIn = 0;
    super.onOpen();
  }

  protected override Refresh(): void {
    const pass = WarMakesDataCenter.instance.getPass(this.page.type);
    if (!pass) return;
    const before = this.tiers.selectedIndex;
    const levels = openTiers(pass.list);
    this.tiers.array = levels.map((level) => systemTab(this.page.key, level, `${level}阶`));
    this.tierBox.visible = levels.length > 1;
    this.listBox.top = this.tierBox.visible ? belowTiers : this.tierBox.top;
    this.tiers.selectedIndex = before >= 0 && before < levels.length ? before : levels.length - 1;
    if (before < 0) this.tiers.ScrollTo(this.tiers.selectedIndex);
    // The red points of the icon and the tab don't count the rewards for the whole server.
    this.markButton(
      this.allBtn,
      pass.global_list.some(({ val }) => val === MissionStatus.Ready),
    );
    this.showProgress();
  }

  private showProgress(): void {
    const { type } = this.page;
    const reached = makesProgress(type);
    const shown = type === WarMakesDataCenter.WAR_MAKES_TYPE_1 ? chapterOf(reached) : reached;
    this.indexTxt.innerHTML = progressText[type].replace('{0}', ColorUtil.GetColorHtml(shown, ColorUtil.TOTAL_GREEN));
  }

  // ---- the chosen tier ----

  private get tier(): p_fuli_token_info | null {
    return WarMakesDataCenter.instance.getTier(this.page.type, this.tiers.selectData.childId);
  }

  private showTier(): void {
    const { tier } = this;
    if (!tier) return;
    this.rewards.array = WarMakesDataCenter.instance
      .getRewards(this.page.type, tier)
      .sort((a, b) => Number(isDone(a)) - Number(isDone(b)) || a.row.sort_id - b.row.sort_id);
    // Later the player stays where he is, also while he takes one after the other.
    if (this.ledIn !== tier.level) {
      this.ledIn = tier.level;
      this.rewards.ScrollTo(
        Math.max(
          0,
          [...this.rewards.array.values()].findIndex(({ data }) => canTake(data)),
        ),
      );
    }
    this.showEdition(tier);
  }

  private showEdition({ level, is_buy }: p_fuli_token_info): void {
    const edition = editionOf(this.page.type, level);
    this.btnExchange.gray = is_buy;
    this.btnExchange.label = is_buy ? '已购买' : `${edition?.price ?? 0}元购买`;
    this.goldTxt.text = `${this.goldOf(level)}`;
    this.beiTxt.text = `${edition?.scale ?? 1}倍`;
  }

  /** The gold that the deluxe edition brings, at once and with all its rewards. */
  private goldOf(level: number): number {
    const { type } = this.page;
    const rows = ConfigManager.cfg_fuli_tokenByLevelCache.get(`${type}_${level}`) ?? [];
    const gold = rows
      .flatMap((row) => GoodsVO.parseRewards(row, 'buy_reward_'))
      .filter(({ typeId }) => typeId === ItemConst.COST_GOLD)
      .reduce((sum, { num }) => sum + num, 0);
    return gold === 0 ? 0 : GameValues.gold(gold + (editionOf(type, level)?.gold ?? 0));
  }

  /**
   * Opens the deluxe edition of the tier. If the player hasn't bought that of an earlier tier, he is asked which one he
   * wants.
   */
  private buy(): void {
    const { tier } = this;
    if (!tier) return;
    if (tier.is_buy) {
      TipsUtil.showTips('您已经购买过了');
      return;
    }
    const { type } = this.page;
    const open = (level: number) => this.dispatchEvent(ModuleCommand.OPEN_WAR_MAKES_BUY_DIALOG, { type, level });
    const earlier = WarMakesDataCenter.instance
      .getPass(type)
      ?.list.find(({ level, is_buy }) => !is_buy && level < tier.level);
    if (!earlier) {
      open(tier.level);
      return;
    }
    const name = editionOf(type, earlier.level)?.name ?? '';
    const question = `您有低阶豪华版${name}未购买，是否要前往购买豪华版${name}`;
    // The editions of all tiers have the same name, so the buttons tell the tiers.
    TipsUtil.showDialog(this, question, '', () => open(earlier.level), {
      okName: `购买${earlier.level}阶`,
      cancelName: `购买${tier.level}阶`,
      cancelCall: () => open(tier.level),
      isCloseWhenClickEmpty: true,
    });
  }
}

/** The tiers that the player can see: those whose free rewards are all taken, and the next one. */
function openTiers(tiers: readonly p_fuli_token_info[]): number[] {
  const open: number[] = [];
  let done = 0;
  for (const { level, normal_list } of tiers) {
    if (normal_list.every(({ val }) => val === MissionStatus.Taken)) done = Math.max(done, level);
    if (level <= done + 1) open.push(level);
  }
  return open.sort((a, b) => a - b);
}
