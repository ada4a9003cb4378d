import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { getCfgKingMatchScore, getWarCityRewards } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import type { p_war_city } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import { WarCityInfoViewUI } from '#res/worldScene/WarCityInfoViewUI';
import type { WarCityVO } from '../WarCityVO.ts';
import { WarState } from '../WarState.ts';

const { WARS_CITY_TYPE_BORN, WARS_CITY_TYPE_COLLECT, MATCH_TYPE_KING_WAR } = GameConst;
/** The row that tells what cities of a kind count in the war of the throne. */
const scoreKey = 12;
const margin = 14;
const gold = (value: string | number) => ColorUtil.GetColorHtml(value, textColor.marked);

/** Beside a city on the map: what it is, whose it is and what it brings. */
export class WarCityInfoView extends WarCityInfoViewUI {
  /** Until the server has sent the city's record, only what the tables say is shown. */
  setData(city: WarCityVO, record: p_war_city | null): void {
    const { cityNameTxt, typeNameTxt, flagicon, flagNameTxt, guardTxt, yieldTxt, content } = this;
    const row = city.cfgCity!;
    const isBorn = row.type === WARS_CITY_TYPE_BORN;
    cityNameTxt.text = row.name;
    const war = WarState.of(city.war_type);
    typeNameTxt.text = war.type.cityTypeCfg.get(row.type)?.name || (GameConst.GetWarsCityTypeName(row.type) ?? '');
    // A camp has no owner: it shows the first legion that began there.
    const legion = city.owner_id || (isBorn && war.bornIn(city.city_id)[0]) || 0;
    flagicon.skin = `worldMap/flag_bg${war.sideOf(legion)}.png`;
    flagNameTxt.text = legion > 0 ? (war.families.get(legion)?.family_name ?? '') : '无主之城';
    // At such places every legion may collect, so they have no flag.
    flagicon.visible = flagNameTxt.visible = row.type !== WARS_CITY_TYPE_COLLECT;
    guardTxt.visible = !isBorn && record !== null;
    const trial = city.isOfCampaign ? ConfigManager.cfg_fmlwar_fbCache.get(city.city_id) : undefined;
    const guards = (record?.defence_num ?? 0) + (record?.defence_role_num ?? 0);
    guardTxt.text = `守军 ${guards}　城防 ${trial?.npc_level ?? record?.level}级`;
    yieldTxt.innerHTML = isBorn ? legionsOf(city) : yieldOf(city);
    const { title = '', content: order = '', family_id: commander = 0 } = record?.notice ?? {};
    content.visible = !isBorn && Boolean(title || order);
    // Messages without a legion come from scouts: they are no orders.
    const heading = (commander > 0 ? '军令　' : '') + HtmlUtil.escape(title);
    content.innerHTML = `${gold(heading)}<br/>${HtmlUtil.escape(order)}`;
    this.height = this.infoBox.getBounds().height + 2 * margin;
  }
}

/** The names of the legions that began in a city. */
function legionsOf({ city_id, war_type }: WarCityVO): string {
  const war = WarState.of(war_type);
  const legions = war.bornIn(city_id).map((familyId) => war.families.get(familyId)!);
  const wins = war_type === MATCH_TYPE_KING_WAR && legions[0] ? [`胜利次数：${legions[0].win_cnt}`] : [];
  const server = war.type.isCrossServer && legions[0] ? [`服务器：S${legions[0].server_id}`] : [];
  const names = legions.map(({ family_name }) => `所属军团：${HtmlUtil.escape(family_name)}`);
  return (names.length > 0 ? [...names, ...wins, ...server] : ['所属军团：无']).join('<br/>');
}

/** What a city brings each hour. */
function yieldOf({ cfgCity, war_type, city_id, isOfCampaign }: WarCityVO): string {
  if (cfgCity!.type === WARS_CITY_TYPE_COLLECT) return '采集点没有占领收益<br/>各军团均可前往采集';
  if (isOfCampaign) return `占领可得<br/>${linesOf(ConfigManager.cfg_fmlwar_fbCache.get(city_id) ?? {})}`;
  if (war_type === MATCH_TYPE_KING_WAR) {
    const row = getCfgKingMatchScore(scoreKey, cfgCity!.type);
    if (!row) return '';
    return `击杀 ${gold(row.kill_score)}　占领 ${gold(row.occupy_role_score)}<br/>${gold(row.score)}积分 / 小时`;
  }
  const { isCrossServer, cityRewardCfg } = WarState.of(war_type).type;
  if (!isCrossServer) return linesOf(getWarCityRewards(cfgCity!.type) ?? {}, '/时');
  const row = cityRewardCfg.get(cfgCity!.type);
  return row ? `积分 ${gold(row.score)}/时<br/>${linesOf(row, '/时')}` : '';
}

const linesOf = (rewards: object, each = '') =>
  goodsCells(rewards)
    .map(({ typeId, num }) => `${ConfigManager.cfg_itemCache.get(typeId)?.name} ${gold(num)}${each}`)
    .join('<br/>');
