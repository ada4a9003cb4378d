/** Item cells, heads, skills and rewards with data of the demo world, to be tried by hand. */
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, type Table } from '#core/config/table';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { LayerManager } from '#core/LayerManager';
import { p_role_profile } from '#core/net/sharedRecords';
import { grids } from '#demo/art/palette';
import { Box } from '#engine/ui/Box';
import { List } from '#engine/ui/List';
import { VScrollBar } from '#engine/ui/ScrollBar';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { SkillItem } from '#modules/heroes/skill/SkillItem';
import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { CallType, GoodsPathButtonItem, GoodsPathButtonItemVo } from '#modules/shop/shop/GoodsPathButtonItem';
import { ImageUtil } from '#ui/controls/ImageUtil';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { BaseView } from '#ui/dialogs/BaseView';
import { UIList } from '#ui/lists/UIList';
import type { AnyItemView } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { Player, World } from '../server/World.ts';
import { features } from '../world/features.ts';
import { rosterOf } from '../world/heroes/heroes.ts';
import { bagOf } from '../world/items/items.ts';
import { wine } from '../world/items/itemTypes.ts';
import { picture, text } from './look.ts';
import { startPage } from './startPage.ts';

/**
 * Everything below waits for the stage, as the background, the tab bar and the box for the pages
 * are all added to it.
 */
const stage = await startPage();
LayerManager.init();
// The tables are filled before the tabs are set up at the end, because the pages take heroes,
// skills and goods from the game's own data classes.
for (const [table, rows] of new World(features).rows()) fillTable(table as Table, rows);

/**
 * Index 0 puts the panel behind whatever the stage already holds or gets later.
 */
const ground = stage.addChildAt(picture('common/sub_bg.png', grids.paperPanel), 0);
ground.left = ground.right = 22;
ground.top = ground.bottom = 22;

/**
 * The bag and the hero page share this one player, so both show the state of the same account.
 */
const player = new Player('demo', 1001);

/** A list in a box of the page. */
function list<View extends AnyItemView>(
  page: BaseView,
  view: new () => View,
  [x, y, width, height]: number[],
  gap = 12,
) {
  const box = page.addChild(new List());
  box.addChild(new VScrollBar());
  box.pos(x, y).size(width, height);
  const made = UIList.SetUIList(page, box, view, () => {}, false);
  // One gap serves both directions. A caller that needs two different ones calls `SetSpace` again
  // on the returned list.
  made.SetSpace(gap, gap);
  // The list comes back without rows. Callers set `parameter` first, where they need it, and
  // `array` last, so that the settings are there when the rows arrive.
  return made;
}

/** Equipment with the marks of what the smithy has done to it. */
class ForgedItem extends GoodsItem {
  protected override initData(): void {
    super.initData();
    // Set after `super.initData()`, so that nothing the base class does there can overwrite it.
    this.isShowEquipInfo = true;
  }
}

class BagPage extends BaseView {
  protected override initUI(): void {
    list(this, ForgedItem, [0, 0, 640, 1010]).array = GoodsVO.GetGoodsList(bagOf(player).goods);
  }
}

// Six rows that share one icon. `HeroesPage` asks for the prefixes 3 to 5, so those ids have to
// stay in here.
fillTable(
  ConfigManager.cfg_prefix,
  [1, 2, 3, 4, 5, 6].map((id) => ({ id, icon: 'title', prefix_level: id })),
);

class HeroesPage extends BaseView {
  protected override initUI(): void {
    const heads = list(this, HeroHeadItem, [0, 0, 640, 300], 12);
    heads.SetSpace(12, 40);
    heads.parameter = { isShowName: true };
    const heroes = rosterOf(player);
    // Up to ten heroes of the player, then two entries of the configuration that needn't belong to
    // him. The cells thus get two kinds of data.
    heads.array = [...heroes.slice(0, 10), ...HeroDataCenter.baseCfgHeroArr.slice(3, 5)];

    const skills = list(this, SkillItem, [0, 320, 640, 130], 24);
    // Needs a roster with at least one hero, since `hero.type_id` is read right away.
    const [hero] = heroes;
    // The flags come after the spread, so they win over equal keys from `GetSkillParmameter2`.
    skills.parameter = {
      ...HeroDataCenter.instance.GetSkillParmameter2(hero.type_id, hero),
      isShowName: true,
      isShowLevel: true,
      isGrayWhenNotActive: true,
    };
    skills.array = heroes.slice(0, 2).flatMap(({ type_id }) => SkillDataCenter.ins.getHeroActiveSkills(type_id));

    const players = list(this, RoleHeadItem, [0, 480, 640, 140], 24);
    // The index spreads the values: levels 99, 69, 39 and 9, VIP levels 0, 4, 8 and 12, heads 1001
    // to 1004.
    players.array = ['青衫客', '云中鹤', '听雨楼主', '无名氏'].map(
      (role_name, index) =>
        new p_role_profile({ head: 1001 + index, level: 99 - 30 * index, vip_level: index * 4, role_name }),
    );
    // Three lines at the heights 660, 704 and 748, with the prefixes 3, 4 and 5. The fixed width
    // of 300 is what makes the alignments differ visibly.
    for (const [index, align] of (['left', 'center', 'right'] as const).entries()) {
      const name = this.addChild(text('heading', '青衫客'));
      name.width = 300;
      name.align = align;
      name.pos(160, 660 + 44 * index);
      CommonPrefixItem.newInstance(name, { prefix: 3 + index });
    }
  }
}

class RewardsPage extends BaseView {
  protected override initUI(): void {
    const row = {
      reward_1: '1001|888',
      reward_2: '12000102|5',
      reward_3: '60220101|1',
      reward_4: '30150101|50|cornerMark_1',
    };
    // Parsed once: both strips and the cells below get this same array, so a change to one of its
    // objects would reach all three.
    const rewards = GoodsVO.parseRewards(row);
    // An arrow function, so that `this` stays the page. It returns the view without rows, and the
    // caller fills it.
    const strip = (y: number, align: string, scale: number) => {
      const box = this.addChild(new Box());
      box.pos(0, y).size(620, 100);
      return UIGoodsListViewH.setListView(this, box, align, GoodsItem, scale);
    };
    strip(0, 'left', 1).array = rewards;
    strip(120, 'center', 0.86).array = rewards;

    const cells = list(this, CommonRewardItem, [0, 240, 640, 150], 4);
    cells.parameter = { show_fetch_state: 2 };
    cells.array = rewards;

    const offers = [
      { callType: CallType.Button, itemTypeId: wine, itemNum: 5, btnName: '获 取' },
      { callType: CallType.Button, itemTypeId: 12000105, itemNum: 1, btnName: '', desc: '征战获得' },
    ].map((offer) => new GoodsPathButtonItemVo(offer));
    list(this, GoodsPathButtonItem, [0, 420, 640, 160], 24).array = offers;

    const stars = list(this, HeroStarBigItem, [0, 600, 400, 40], 4);
    // Fills the star list itself, which is why no `array` is set here.
    HeroStarBigItem.setUiStarList(stars, 8);
    const gray = this.addChild(picture('res/goods/220101.png'));
    // This spot lies inside the area of the offers list, which spans 640 by 160 from (0, 420).
    // Added later, the picture is drawn in front of it.
    gray.pos(420, 420).size(96, 96);
    ImageUtil.setGrayMask(gray, true);
  }
}

const tabs = stage.addChild(new List());
tabs.pos(42, 40).size(640, 60);
const pages = stage.addChild(new Box());
// The lists in the pages are placed relative to this box. The tab bar ends at 100, which leaves 30
// above it.
pages.pos(42, 130).size(640, 1100);
const { BAG, ALL_HERO } = PanelEventConstants;
// The tabs get the page classes, not finished pages, so creating them is left to `UITab`.
UITab.SetUITab(stage, tabs, TabPageWItem, pages).array = [
  UITab.GetItemData(1, '背包', null, BagPage, '', BAG),
  UITab.GetItemData(2, '武将', null, HeroesPage, '', ALL_HERO),
  UITab.GetItemData(3, '奖励', null, RewardsPage),
];
// Uses the same key as the second tab, which ties the red point to the heroes.
RedPointMgr.ins.SetRedData(ALL_HERO, 2, 1);
