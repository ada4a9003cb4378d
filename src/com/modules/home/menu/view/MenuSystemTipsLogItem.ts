/*
 * Fills a row of a list with the enemy's head and a sentence on how his challenge ended. The
 * list's parameter decides what the sentence closes with: the place in the arena, or points and
 * grade. describe() puts either into the same frame, and isWon() governs both its wording and the
 * colour of numbers.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import type { p_hint_show } from '#modules/start/icons/iconMessages';
import { MenuSystemTipsLogItemUI } from '#res/mainui/MenuSystemTipsLogItemUI';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const { ARENA_TYPE, RANDOM_PVP } = PanelEventConstants;

/** One challenge of the player's defence. */
export class MenuSystemTipsLogItem extends MenuSystemTipsLogItemUI {
  private head!: RoleHeadItem;

  protected override initUI(): void {
    this.head = this.hero.addChild(new RoleHeadItem());
  }

  UpdateItem({ data: log, parameter: system }: UIListItemData<p_hint_show, number>): void {
    const { head, head_frame, level, vip_level } = log.enemy;
    this.head.UpdateRoleInfo(head, head_frame, level, vip_level);
    if (system === ARENA_TYPE) this.descHtml.innerHTML = describe(log, arenaPlace(log));
    else if (system === RANDOM_PVP) this.descHtml.innerHTML = describe(log, grade(log));
  }
}

/**
 * Two results count as a victory, 1 and 3; any other value is a defeat.
 */
const isWon = ({ result }: p_hint_show) => result === 1 || result === 3;

/** A number in green after a victory, or in red. */
const colored = (log: p_hint_show, value: string | number) =>
  ColorUtil.GetColorHtml(value, isWon(log) ? ColorUtil.FONT_GREEN_2 : ColorUtil.FONT_RED);

function describe(log: p_hint_show, consequence: string): string {
  // Players choose their names: they must not become markup.
  const name = ColorUtil.GetColorHtml(HtmlUtil.escape(log.enemy.role_name), ColorUtil.FONT_GREEN_2);
  const [title, outcome] = isWon(log) ? ['战斗胜利', '获得胜利'] : ['战斗失败', '遗憾落败'];
  return `${title}<br/>${name}对你进行了挑战，你${outcome}，${consequence}。`;
}

/** What has become of the player's place in the arena. Rank 0 lies beyond the end of the list. */
function arenaPlace(log: p_hint_show): string {
  const { old_rank, new_rank } = log;
  // A smaller rank is better here: from 5 to 8 is a fall, and so is 5 to 0, which is shown as 未上榜.
  // Who had rank 0 before can't fall, and a rise from 5 to 3 reads as unchanged.
  const hasFallen = old_rank > 0 && (new_rank === 0 || new_rank > old_rank);
  return hasFallen ? `名次下降至${colored(log, new_rank || '未上榜')}` : '名次不变';
}

function grade(log: p_hint_show): string {
  const { add_score: score, old_rank, new_rank } = log;
  // Zero counts as a gain and reads +0, while a loss such as -5 brings its own sign.
  const points = `积分${colored(log, score >= 0 ? `+${score}` : score)}，`;
  if (new_rank === old_rank) return `${points}段位不变`;
  const name = colored(log, GameValues.getRandomPvPGradeName(new_rank));
  // Unlike in the arena, the higher number is the better grade.
  return `${points}${new_rank > old_rank ? '段位提升至' : '段位下降至'}${name}`;
}
