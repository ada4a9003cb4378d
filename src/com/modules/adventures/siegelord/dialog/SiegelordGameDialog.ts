import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { Image } from '#engine/ui/Image';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SiegelordGameDialogUI } from '#res/siegelord/SiegelordGameDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SiegelordOwner } from '../SiegelordCityCfgVo.ts';
import { SiegelordDataCenter } from '../SiegelordDataCenter.ts';
import { SiegelordLevelItem } from '../view/SiegelordLevelItem.ts';
import type { SiegelordResult } from './SiegelordResultDialog.ts';

/** Where the levels stand: each one further to the right, up and down by turns. `rows` are shares of the height. */
const way = { left: 50, step: 190, rows: [0.04, 0.38, 0.7, 0.38] };
/** The place of the city in the picture of a level, where the ways begin and end. */
const toCity = { x: 95, y: 115 };

/** Islands lie where the way is far: below the upper levels, above the lower ones. Their places are shares of the height. */
const sights = { count: 3, width: 360, rows: [0.58, 0] };

/** The levels of the siege game on their way over the sea. */
export class SiegelordGameDialog extends SiegelordGameDialogUI {
  private levels: SiegelordLevelItem[] = [];
  /** The lines between the levels. */
  private ways!: Image[];
  private sights!: Image[];
  private rewards!: UIGoodsListViewH;
  /** The chosen level when the map was drawn last. */
  private shownLevel = 0;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('siegelord', 'sea.jpg');
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem);
    const { levels } = SiegelordDataCenter;
    this.levels = levels.map((level) => new SiegelordLevelItem(level));
    this.sights = levels
      .filter((_, index) => index % 2 === 0)
      .map((_, index) => this.levelPanel.addChild(new Image(`siegelord/sight_${1 + (index % sights.count)}.png`)));
    this.ways = levels.slice(1).map(() => this.levelPanel.addChild(new Image('siegelord/way.png')));
    for (const item of this.levels) {
      this.levelPanel.addChild(item);
      this.addOnClick(this, item, () => this.pick(item.level));
      this.addOnClick(this, item.rewardClick, () => this.takeGift(item.level));
    }
    // The lines that lead out of the screen show that there is more: no arrow is needed.
    this.levelPanel.hScrollBar.isMarked = false;
    this.placeLevels();
  }

  private placeLevels(): void {
    const { levels, levelPanel } = this;
    for (const [index, item] of levels.entries()) {
      item.pos(way.left + index * way.step, way.rows[index % way.rows.length] * levelPanel.height);
    }
    for (const [index, sight] of this.sights.entries()) {
      const { x, width } = levels[2 * index];
      sight.pos(
        Math.max(0, x + (width - sights.width) / 2),
        sights.rows[index % sights.rows.length] * levelPanel.height,
      );
    }
    for (const [index, line] of this.ways.entries()) layWay(line, levels[index], levels[index + 1]);
    levelPanel.refresh();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.challengeBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_SIEGELORD_SCENE_DIALOG, SiegelordDataCenter.instance.selLevel);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.OPEN_SIEGELORD_RESULT_DIALOG, this, this.onResult);
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.placeLevels);
  }

  protected override Refresh(): void {
    const siege = SiegelordDataCenter.instance;
    for (const item of this.levels) item.show();
    const { selLevel: level } = siege;
    const row = ConfigManager.cfg_siegelord_level_rewardCache.get(level);
    if (!row) return;
    this.levelLabel.text = `第${StringUtil.numberToCN(level)}关`;
    this.stateLabel.text = siege.isPassLevel(level) ? '已通关，可再次挑战' : '尚未通关';
    this.goodsItem.SetData(GoodsVO.parseRewards(row, 'lv_reward_')[0]);
    this.goodsItem.setReward(siege.isFetchedLvReward(level));
    const rewards = GoodsVO.parseRewards(row);
    for (const vo of rewards) vo.isShowReward = siege.isPassLevel(level);
    this.rewards.array = rewards;
    // Scrolls only to another level: a player who takes gifts of earlier ones stays where he is.
    if (level !== this.shownLevel) this.lookAt(this.levels.find((item) => item.level === level)!);
    this.shownLevel = level;
  }

  /** Scrolls to a level, unless the whole of it is in sight. */
  private lookAt({ x, width }: SiegelordLevelItem): void {
    const { hScrollBar, width: shown } = this.levelPanel;
    if (x < hScrollBar.value || x + width > hScrollBar.value + shown) hScrollBar.value = x + (width - shown) / 2;
  }

  private pick(level: number): void {
    if (!SiegelordDataCenter.instance.isCanChallenge(level)) {
      TipsUtil.showTips('请先通关上一关');
      return;
    }
    SiegelordDataCenter.instance.setSelLevel(level);
    this.Refresh();
  }

  /** Takes the gift of a level. If there is none to take, the tap chooses the level. */
  private takeGift(level: number): void {
    if (SiegelordDataCenter.instance.isCanFetchLvReward(level)) SiegelordDataCenter.instance.fetchGift(level);
    else this.pick(level);
  }

  /** Chooses the next level. After a first victory it opens only with the server's answer. */
  private onResult({ type, gameLevel }: SiegelordResult): void {
    if (type !== SiegelordOwner.PLAYER) return;
    const siege = SiegelordDataCenter.instance;
    siege.setSelLevel(siege.isCanChallenge(gameLevel + 1) ? gameLevel + 1 : 0);
    this.Refresh();
  }

  protected override onClose(): void {
    SiegelordDataCenter.instance.setSelLevel(0);
  }
}

function layWay(line: Image, from: SiegelordLevelItem, to: SiegelordLevelItem): void {
  const [width, height] = [to.x - from.x, to.y - from.y];
  line.anchor(0, 0.5);
  line.pos(from.x + toCity.x, from.y + toCity.y);
  line.rotation = (Math.atan2(height, width) * 180) / Math.PI;
  line.width = Math.hypot(width, height);
}
