import { MainBattleLayer } from '#battle/MainBattleLayer';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkillType } from '#core/constants/ESkillType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { perRole } from '#core/perRole';
import { isOnTop } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { SkillItemVo } from '#modules/heroes/skill/SkillItemVo';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { FightScreen } from './FightScreen.ts';

/** The hint comes when the bubbles at the buttons have gone. */
const hintAfterMs = 6000;
const lookAgainMs = 1000;

/** Whether the player has read since the login that he can touch fighters. */
class TouchHint {
  isKnown = false;
}

/** Whoever touches a fighter reads what his great skill does, and in which rounds it comes. */
export class FighterTouch {
  private readonly screen: FightScreen;

  constructor(screen: FightScreen) {
    this.screen = screen;
    screen.on(EventType.CLICK, this, this.onClick);
  }

  start(): void {
    const isCampaign = this.screen.record.match_type === GameConst.MATCH_TYPE_MAIN_BATTLE;
    if (isCampaign && !SceneBaseMap.current?.isRepeated) this.screen.timer.once(hintAfterMs, this, this.hint);
  }

  /** Waits while a talk or another screen lies over the fighters. */
  private hint(): void {
    const hint = perRole(TouchHint);
    if (!isOnTop(this.screen)) {
      this.screen.timer.once(lookAgainMs, this, this.hint);
      return;
    }
    if (!hint.isKnown) TipsUtil.showTips('点击武将可查看其绝技');
    hint.isKnown = true;
  }

  private onClick({ target, stageX, stageY }: StageEvent): void {
    const skill_id = target === this.screen ? greatSkillAt(stageX, stageY) : undefined;
    if (skill_id === undefined) return;
    perRole(TouchHint).isKnown = true;
    this.screen.dispatchEvent(ModuleCommand.OPEN_SKILL_DETAIL_ONLY_SIMPLE_DESC_DIALOG, new SkillItemVo({ skill_id }));
  }
}

/** The great skill of the fighter at a point of the stage. */
export function greatSkillAt(x: number, y: number): number | undefined {
  const hero = MainBattleLayer.fighterAt(x, y)?.hero;
  const skills = SkillDataCenter.ins.getHeroActiveSkills(hero?.type_id ?? 0);
  return skills.find((skill) => ConfigManager.cfg_skillCache.get(skill)?.type === ESkillType.active_skill);
}
