/*
 * Lists the player's own heroes together with the lent ones, and in potion mode also lets him heal
 * them all. The mode given to onOpen decides the title, the order of the list and whether the
 * potion's box is there. onOpen asks the server for fresh data but draws at once from the shared
 * data centers; Refresh repeats both halves, heroes and potions. Drinking takes a free use if
 * there is one, and otherwise a potion from the bag after a question.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import type { p_hero, p_maze_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { MazeHeroDialogUI } from '#res/maze/MazeHeroDialogUI';
import { UIButton } from '#ui/controls/UIButton';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RentHeroDataCenter } from '../../rentHero/RentHeroDataCenter.ts';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { MazeHeroItemSmall } from '../view/MazeHeroItemSmall.ts';

/**
 * An own hero is the record itself, while a lent one wraps it in a field called hero. heroOf tells
 * them apart by that field, so code that reads an id or a power has to go through it.
 */
type Entry = p_hero | p_maze_hero;

const { POTION } = MazeDataCenter;
const heroOf = (entry: Entry) => ('hero' in entry ? entry.hero : entry);
/**
 * Health in the maze is looked up by the hero's id and isn't read from the entry.
 */
const healthOf = (entry: Entry) => MazeDataCenter.instance.getHeroHp(heroOf(entry).hero_id);
const withPotion = 1;

/** All heroes who can fight in the maze. Opened with the potion, it shows first those with the least health. */
export class MazeHeroDialog extends MazeHeroDialogUI {
  private hasPotion = false;
  private heroes!: UIList<MazeHeroItemSmall>;

  protected override initData(): void {
    this.resName = [UrlConfig.MAZE, UrlConfig.LINE_UP_RES];
    this.isTopDialog = this.isShowBigBg = true;
  }

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.listBox, MazeHeroItemSmall, this.look, false);
    this.heroes.SetSpace(8, 16);
    this.imgCost.skin = GoodsVO.GetVoByTypeId(POTION).skin;
    this.labMore.innerHTML = '<a href="vip"><font color="#9fd0ff">增加免费次数</font></a>';
    this.labMore.visible = GlobalConfig.showRecharge;
    this.labMore.on(EventType.LINK, this, () => {
      TipsUtil.showVipDialog(PaymentDataCenter.MAZE_FREE_USE_ITEM, '已经是最高上限');
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ITEM_USE_SUCCEED, this, () => TipsUtil.showTips('使用成功'));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnUse, this.drink);
    this.addOnClick(this, this.btnAdd, () => {
      this.dispatchEvent(ModuleCommand.OPEN_GOODS_PATH_DIALOG, GoodsVO.GetVoByTypeId(POTION));
    });
  }

  override onOpen(mode: number): void {
    this.hasPotion = mode === withPotion;
    this.topIns.title = this.hasPotion ? '神秘药水' : '武 将';
    this.lblContent.text = this.hasPotion
      ? '消耗一瓶神秘药水，复活并且恢复以下武将全部血量：'
      : '显示玩家所拥有的与租赁的所有武将：';
    this.potionBox.visible = this.hasPotion;
    // Without the potion's box below them, the list and its paper reach further down.
    if (!this.hasPotion) this.paper.bottom = this.listBox.bottom = 24;
    // The player may come from a line-up, without having opened the maze today: asks for everybody's health and the
    // free potions.
    MazeDataCenter.instance.m_maze_info_tos_req();
    // Neither answer is waited for: the Refresh that follows draws what is known so far.
    MazeDataCenter.instance.m_maze_hero_tos_req();
    this.Refresh();
  }

  protected override Refresh(): void {
    this.showHeroes();
    this.showPotions();
  }

  private showHeroes(): void {
    const lent = MazeDataCenter.instance.maze_hero_list;
    // Sorting works in place, so the shared hero_list is copied first.
    const own = [...HeroDataCenter.instance.hero_list].sort((a, b) => b.power - a.power);
    const all: Entry[] = [...lent, ...own];
    // Where the health is equal, the difference is 0 and the greater power decides. Healths 0, 40,
    // 40 with powers 500, 300, 900 put the hero with 500 first, then 900, then 300.
    const byNeed = (a: Entry, b: Entry) => healthOf(a) - healthOf(b) || heroOf(b).power - heroOf(a).power;
    // Without the potion, the lent heroes stay in front in their given order, and the own ones
    // follow from strong to weak.
    this.heroes.array = this.hasPotion ? all.sort(byNeed) : all;
  }

  private look({ data }: UIListItemData<Entry>): void {
    // A tap opens the hero's details and is no choice, so the selection is cleared.
    this.heroes.SetIndex(-1);
    const { hero_id } = heroOf(data);
    // Details of a lent hero are requested from the server by id. For an own hero the entry is the
    // full record and goes along with the command.
    if (MazeDataCenter.instance.isMazeBorrowHero(hero_id)) RentHeroDataCenter.instance.m_rent_hero_look_tos(hero_id);
    else this.dispatchEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, data);
  }

  // ---- the potion ----

  private get potions(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(POTION);
  }

  private showPotions(): void {
    const isFree = MazeDataCenter.instance.free_use_times > 0;
    this.lblNum.text = `拥有：${this.potions}`;
    this.btnUse.label = isFree ? '免费使用' : '使 用';
    this.btnUse.skin = `common/btn${isFree ? 'Blue' : 'Yellow'}.png`;
    UIButton.ResetButtonLabel(this.btnUse);
    // With somebody hurt, one free use and no potions leave the button active, while no free use
    // and no potions grey it. With nobody hurt it is grey whatever the stock.
    this.btnUse.gray = !MazeDataCenter.instance.isAnybodyHurt || (!isFree && this.potions === 0);
  }

  /**
   * The order of the checks matters: a free use is taken before the stock is looked at, so it
   * works with no potions and without a question.
   */
  private drink(): void {
    const { instance: maze } = MazeDataCenter;
    if (!maze.isAnybodyHurt) TipsUtil.showTips('武将均未受伤，无需使用');
    else if (maze.free_use_times > 0) maze.m_maze_use_item_tos();
    else if (this.potions === 0) TipsUtil.showTips('神秘药水不足');
    else {
      const use = () => {
        // Looked up when the player confirms, not when he is asked, as the stock may have changed
        // meanwhile. If no stack is left and there is no free use, nothing is sent.
        const [stack] = GoodsManager.instance.GetGoodsByTypeId(POTION) ?? [];
        // The server may have granted a free potion since the question was asked.
        if (maze.free_use_times > 0) maze.m_maze_use_item_tos();
        else if (stack) this.dispatchEvent(ModuleCommand.REQUEST_USE_ITEM, [stack, 1]);
      };
      const text = '是否消耗一瓶神秘药水复活并恢复武将的全部血量';
      // The question closes when nobody is hurt any more, as after a free potion.
      TipsUtil.showDialog(this, text, '提示', use, { about: () => maze.isAnybodyHurt });
    }
  }
}
