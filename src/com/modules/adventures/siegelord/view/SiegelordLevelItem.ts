/*
 * Draws one level of the siege map. What depends on the level alone is set once in initUI(), while
 * show() reads the player's progress from SiegelordDataCenter and can be called again whenever
 * that changes. The item holds no progress of its own.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { GlowFilter } from '#engine/display/Filter';
import { showClaimable } from '#modules/items/goods/claimableLight';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SiegelordLevelItemUI } from '#res/siegelord/SiegelordLevelItemUI';
import { SiegelordDataCenter } from '../SiegelordDataCenter.ts';

const chosen = [new GlowFilter('#ffff00', 12)];

/** A level on the map: its city, and the gift for passing it. */
export class SiegelordLevelItem extends SiegelordLevelItemUI {
  level!: number;

  protected override initData(level: number): void {
    this.level = level;
  }

  protected override initUI(): void {
    // The picture is that of the level's strongest city.
    const cities = [...(ConfigManager.cfg_siegelord_levelCache.get(this.level)?.values() ?? [])];
    const strongest = Math.max(...cities.map(({ city_type }) => city_type));
    this.cityImg.skin = `siegelord/${ConfigManager.cfg_siegelord_city_typeCache.get(strongest)?.model}.png`;
    // One character to a line, so that the name runs downwards: level 2 gives 第, 二 and 关.
    this.lvLabel.text = ['第', ...StringUtil.numberToCN(this.level), '关'].join('\n');
    // Has to follow the text, as the label's height grows with its lines.
    this.plate.height = 20 + this.lvLabel.height;
    const row = ConfigManager.cfg_siegelord_level_rewardCache.get(this.level)!;
    // Shows just the first of the level's rewards.
    this.goodsItem.SetData(GoodsVO.parseRewards(row, 'lv_reward_')[0]);
    this.goodsItem.mouseEnabled = false;
  }

  show(): void {
    const siege = SiegelordDataCenter.instance;
    const { level } = this;
    this.cityImg.gray = !siege.isCanChallenge(level);
    // Null takes the glow away again when another level is chosen.
    this.cityImg.filters = siege.selLevel === level ? chosen : null;
    this.flagImg.visible = siege.isPassLevel(level);
    this.goodsItem.setReward(siege.isFetchedLvReward(level));
    showClaimable(this.goodsItem, siege.isCanFetchLvReward(level));
    this.SetRedPoint(this.rewardClick, siege.isCanFetchLvReward(level), 56, -6);
  }
}
