/*
 * Shows the posts of a legion at one of four affairs levels: the top post, the posts of both sides
 * and the condition for the level. Opening the page asks the server for the legion's posts, and
 * the answer's event leads to showPresent, which selects a level in the list. The list hands the
 * level to showLevel, which fills everything else. topPost is kept for the click that opens its
 * details.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarPositionInsUI } from '#res/war/WarPositionInsUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarDataCenter } from '../WarDataCenter.ts';
import { WarFamilyTitleVO } from '../WarFamilyTitleVO.ts';
import { showPost } from './showPost.ts';
import { WarPositionTitleItem } from './WarPositionTitleItem.ts';

const topId = 1;
/**
 * The sides are compared with the type of a post's config row in WarPositionView.
 */
const left = 1;
const right = 2;

/** The posts that the legion has, and those that more cities would bring. */
export class WarPositionIns extends WarPositionInsUI {
  private levels!: UIList<WarPositionTitleItem>;
  private topPost!: WarFamilyTitleVO | null;
  /** Index of the legion's affairs level, as last shown; -1 before it is known. */
  private present!: number;

  protected override initData(): void {
    this.topPost = null;
    this.present = -1;
  }

  protected override initUI(): void {
    this.levels = UIList.SetUIList(this, this.list, WarPositionTitleItem, this.showLevel, false);
    this.levels.SetSpace(22);
    // The level is always the index plus 1, and showPresent relies on this when it turns a level
    // into an index.
    this.levels.array = [1, 2, 3, 4];
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_FAMILY_TITLE_LIST, this, this.showPresent);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.gongItem, () => {
      if (this.topPost) this.dispatchEvent(ModuleCommand.OPEN_WAR_POSITION_INFO_DIALOG, this.topPost);
    });
  }

  override onOpen(): void {
    // Players without a legion have no posts to wait for, so the page is filled at once and
    // nothing is requested.
    const isMember = DataCenter.myFamilyId > 0;
    if (isMember) WarDataCenter.instance.m_war_family_title_list_tos_req();
    // Before the server has told of the legion's posts, all of them would look free.
    if (!isMember || WarDataCenter.instance.affairs_level > 0) this.showPresent();
  }

  /** Selects the legion's affairs level, also when it changes, unless the player has chosen another level to look at. */
  private showPresent(): void {
    const { levels, present: before } = this;
    // Level 3 gives index 2. Level 0 would give -1, so it is raised to 0 and the first level is
    // shown.
    this.present = Math.max(WarDataCenter.instance.affairs_level - 1, 0);
    // If index 1 was present and is still selected, a rise to level 3 moves the selection to 2. If
    // the player has gone to index 3, it stays there. The old value must be read before present is
    // overwritten, or this comparison would fail.
    levels.selectedIndex = levels.selectedIndex === before ? this.present : levels.selectedIndex;
  }

  private showLevel({ data: level }: UIListItemData<number>): void {
    // The top post has its own id and is looked up by it, whereas the two side views filter their
    // posts by side.
    const row = ConfigManager.getWarFamilyTitle(topId, level);
    this.topPost = row ? WarFamilyTitleVO.getVo(row) : null;
    if (this.topPost) showPost(this, this.topPost);
    this.leftBox.setType(left, level);
    this.rightBox.setType(right, level);
    this.showCondition(level);
    this.boby.visible = true;
  }

  private showCondition(level: number): void {
    const affairs = ConfigManager.cfg_war_family_affairsCache.get(level);
    if (!affairs) return;
    // The condition holds a city type first and then how many such cities must be held; a value
    // that is missing counts as 0.
    const [cityType = 0, count = 0] = numberList(affairs.condition);
    const kind = GameConst.GetWarsCityTypeName(cityType) ?? '';
    this.descTxt.text = `激活条件：占领${StringUtil.numberToCN(count)}座${kind}`;
    // Green marks the legion's exact level, not those below it. At affairs_level 0 no level is
    // green, although the first one is selected.
    const isPresent = level === WarDataCenter.instance.affairs_level;
    this.descTxt.color = isPresent ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_WHITE;
  }
}
