/*
 * Fills a row of the ranking list from its entry. The score in `sort_val` serves twice: it is
 * printed as it is, and it decides the grade whose emblem and name are shown. The entry is kept so
 * that a click on the head can open that player's details.
 */
import { GameValues } from '#core/GameValues';
import { StringUtil } from '#core/util/StringUtil';
import { showPlace } from '#modules/people/rank/places';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { openInfoOf } from '#modules/people/role/openInfoOf';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { RandomPvPRankItemUI } from '#res/randomPvP/RandomPvPRankItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { showGrade } from '../grades.ts';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';

/** A player with the grade that his score has brought him. */
export class RandomPvPRankItem extends RandomPvPRankItemUI {
  private info!: RankItemVO;

  protected override addClick(): void {
    this.addOnClick(this, this.headItem, () => openInfoOf(this.info.role_id, this.info.server_key));
  }

  UpdateItem({ data: info, parameter }: UIListItemData<RankItemVO, { is_show_server_id: boolean }>): void {
    const grade = RandomPvPDataCenter.instance.getCfgRandomPvPByScore(info.sort_val);
    this.info = info;
    showPlace(this, info.order_id);
    this.headItem.UpdateRoleInfo(info.role_head, info.role_headFrame, info.role_level, info.role_vip);
    // The server number is appended only if the list asks for it, as the zone's list does, where
    // players come from several servers.
    const server = parameter.is_show_server_id ? `[S${info.itemData.entity_info.server_id}]` : '';
    this.txtName.text = info.role_name + server;
    CommonPrefixItem.showFor(this.txtName, info);
    // `||` and not `??`, so that an empty legion name also gives way to the word for none.
    this.txtFamilyName.text = `【军团】${info.secnd_name || '无'}`;
    this.txtPower.text = `战力：${StringUtil.powerFormat(info.role_power)}`;
    // Without a grade for the score the emblem is hidden and the name emptied, which clears what
    // the row showed before.
    this.icGrade.visible = grade !== undefined;
    showGrade(grade, this.icGrade);
    this.posTxt.text = grade ? GameValues.getRandomPvPGradeName(grade.id) : '';
    this.posTxt2.text = String(info.sort_val);
  }
}
