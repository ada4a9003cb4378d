/*
 * Ties commands and server messages of line-ups to the code that handles them. Commands go to one
 * shared `LineUpEditors` or open a registered dialog. Messages from the server end in
 * `HeroDataCenter`, which holds the line-ups; for the teams of a match, an event then tells the
 * screens. A new main line-up also changes which hero models stay loaded.
 */
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { firstTeamOf } from '../hero/HeroLineUps.ts';
import type { m_hero_set_lineup_toc } from '../hero/heroMessages.ts';
import { LineUpHeroInfoDialog } from './dialog/LineUpHeroInfoDialog.ts';
import { LineUpHeroListDialog } from './dialog/LineUpHeroListDialog.ts';
import { LineUpShowBuffDialog } from './dialog/LineUpShowBuffDialog.ts';
import { LineUpTuiJianDialog } from './dialog/LineUpTuiJianDialog.ts';
import { YuanjunDialog } from './dialog/YuanjunDialog.ts';
import { LineUpEditors } from './LineUpEditors.ts';
import type { m_complete_lineup_get_toc } from './lineUpMessages.ts';

/** Opens what players arrange their heroes in, and keeps the line-ups as the server tells them. */
export class LineUpController extends BaseController {
  protected override initModuleListeners(): void {
    // Only the four listeners below hold this object, so what one of them opens, the others can
    // close.
    const editors = new LineUpEditors();
    // The arrow keeps `editors` as the receiver. Passed bare, the method would run with the
    // controller as `this`.
    const open = (...order: Parameters<LineUpEditors['open']>) => editors.open(...order);
    this.addEventListener(ModuleCommand.OPEN_LINE_UP_DIALOG, this, open);
    this.addEventListener(ModuleCommand.CLOSE_LINE_UP_DIALOG, this, (lineUpType) => editors.closeSingle(lineUpType));
    this.addEventListener(ModuleCommand.OPEN_LINE_UP_MULTI_TYPE_VIEW, this, () => editors.openSeveral());
    this.addEventListener(ModuleCommand.CLOSE_LINE_UP_MULTI_TYPE_VIEW, this, () => editors.closeAll());

    const command = ModuleCommand;
    this.registerDialog(LineUpShowBuffDialog, command.OPEN_LINE_UP_BUFF_DIALOG);
    this.registerDialog(YuanjunDialog, command.OPEN_YUAN_JUN_DIALOG);
    this.registerDialog(LineUpTuiJianDialog, command.OPEN_LINE_UP_TUI_JIAN);
    this.registerDialog(LineUpHeroInfoDialog, command.OPEN_LINEUP_HERO_INFO_DIALOG);
    this.registerDialog(LineUpHeroListDialog, command.OPEN_LINE_UP_HERO_LIST_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_SET_LINEUP, this.onLineUps);
    this.addSocketListener(SocketCommand.HERO_DOWN_LINEUP, ({ hero_id }) =>
      this.dispatchEvent(ModuleCommand.HERO_DOWN_LINEUP, hero_id),
    );
    this.addSocketListener(SocketCommand.COMPLETE_LINEUP_GET, this.onTeams);
  }

  private onLineUps({ lineup_list }: m_hero_set_lineup_toc): void {
    for (const { type, hero_id_list } of lineup_list) {
      HeroDataCenter.instance.setLineUpListByType(hero_id_list, type);
      // A message may bring line-ups of several types; only the main one touches the models.
      if (type === HeroDataCenter.LINE_UP_FIGHT) keepModels(hero_id_list);
    }
  }

  /** Without all its teams, a match begins with empty ones. */
  private onTeams({ match_type, info }: m_complete_lineup_get_toc): void {
    const heroes = HeroDataCenter.instance;
    const rules = ConfigManager.cfg_lineup_numCache.get(match_type);
    if (!rules) return;
    if (info.length < rules.num) {
      // The ids run on from the first team of the match: with a `num` of 3, they are first, first
      // + 1 and first + 2.
      const teamIds = Array.from({ length: rules.num }, (_, index) => firstTeamOf(match_type) + index);
      heroes.setCompleteLineUpListByType(teamIds, match_type);
      this.dispatchEvent(ModuleCommand.UPDATE_COMPLETE_LINE_UP, match_type);
      return;
    }
    // Teams are stored before the list of their ids and before the event, so whoever listens finds
    // the new heroes already there.
    for (const { team_id, fighter_list } of info) heroes.setLineUpListByType(fighter_list, team_id);
    heroes.setCompleteLineUpListByType(
      info.map(({ team_id }) => team_id),
      match_type,
    );
    this.dispatchEvent(ModuleCommand.UPDATE_COMPLETE_LINE_UP, match_type);
  }
}

/** The heroes of the main line-up are seen all the time: their models stay loaded. */
function keepModels(heroIds: readonly number[]): void {
  const skeletons = SkeletonManager.ins;
  // Old locks go first; otherwise heroes who have left the line-up would keep their models loaded.
  // An empty line-up therefore ends with no lock.
  skeletons.clearAllLockGtemplet();
  for (const heroId of heroIds) {
    // An empty place holds 0. Ids without a hero fall back to type 0, and a type without
    // configuration is skipped.
    const type = ConfigManager.cfg_hero_baseCache.get(HeroDataCenter.instance.getHero(heroId)?.type_id ?? 0);
    if (type) skeletons.setTempletLock(skeletons.getSkUrlByCheckMode(type.skin, ESkeletonType.MODEL_ACTION), true);
  }
}
