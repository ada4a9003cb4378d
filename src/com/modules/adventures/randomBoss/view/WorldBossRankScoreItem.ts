import { textColor } from '#core/util/palette';
import { StringUtil } from '#core/util/StringUtil';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { WorldBossRankScoreItemUI } from '#res/randomBoss/WorldBossRankScoreItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** The colours of the first three places. */
const medals = ['#ffe793', '#89c1ff', '#e9c09f'];

const hurtText = (hurt: number) => StringUtil.numberToString(hurt, 1, 5);

/** A row of the ranking list: a player or a legion with the damage done to the world boss. */
export class WorldBossRankScoreItem extends WorldBossRankScoreItemUI {
  UpdateItem({ index, data: row }: UIListItemData<RankItemVO>): void {
    this.show(`${index + 1}.`, row.isFamily ? row.entity_name : row.role_name, hurtText(row.sort_val), medals[index]);
  }

  /** Shows the player's own place, or that of his legion. */
  setMyInfo(rank: string, name: string, hurt: number): void {
    this.show(rank, name, hurt > 0 ? hurtText(hurt) : '无伤害', textColor.goodOnNight);
  }

  private show(rank: string, name: string, hurt: string, color = '#ffffff'): void {
    this.lbRank.text = rank;
    this.lbName.text = name;
    this.lbHurt.text = hurt;
    for (const label of [this.lbRank, this.lbName, this.lbHurt]) label.color = color;
  }
}
