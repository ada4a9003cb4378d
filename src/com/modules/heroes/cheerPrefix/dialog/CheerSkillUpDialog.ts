/*
 * Shows a tactic at its present and its next level, with the gains and the price, and lets the
 * player pay for the step. The button only sends a request; `Refresh` then draws whatever the data
 * center holds. Once the last level is reached, `Refresh` closes this dialog and opens
 * `CheerSkillFullDialog`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { onceHeard } from '#core/net/onceHeard';
import { CheerSkillUpDialogUI } from '#res/cheerPrefix/CheerSkillUpDialogUI';
import { UIList } from '#ui/lists/UIList';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { CheerPrefixDataCenter } from '../CheerPrefixDataCenter.ts';
import type { CheerPrefixSkillVo } from '../CheerPrefixSkillVo.ts';
import { gainsOf } from '../tacticGains.ts';
import { CheerPrefixSkillAttrItem } from '../view/CheerPrefixSkillAttrItem.ts';
import { CheerPrefixSkillItem } from '../view/CheerPrefixSkillItem.ts';

/** Raises a tactic as long as the points last. */
export class CheerSkillUpDialog extends CheerSkillUpDialogUI {
  /**
   * Serves only to name the page and the tactic. Its level may be outdated after a reset, so
   * `Refresh` looks up the present object.
   */
  private shown!: CheerPrefixSkillVo;
  /**
   * The tactic has reached its last level, and the dialog for such ones opens instead of this one: the player isn't
   * back on the page yet.
   */
  private isReplaced = false;
  private now!: CheerPrefixSkillItem;
  private next!: CheerPrefixSkillItem;
  private gains!: UIList<CheerPrefixSkillAttrItem>;

  protected override initUI(): void {
    this.now = this.nowBox.addChild(new CheerPrefixSkillItem());
    this.next = this.nextBox.addChild(new CheerPrefixSkillItem());
    this.gains = UIList.SetUIList(this, this.attrList, CheerPrefixSkillAttrItem);
    this.gains.SetSpace(0, 10);
    this.maxImg.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.backbtn, () => {
      CheerPrefixDataCenter.instance.m_prefix_skill_upgrade_tos(this.shown.type, this.shown.skillId);
      onceHeard(() => GameSoundManager.instance.musicIdPlay(MusicUtil.CHEER_SKILL_UPDATE));
    });
  }

  override onOpen(skill: CheerPrefixSkillVo): void {
    this.shown = skill;
    this.Refresh();
  }

  protected override onClose(): void {
    if (!this.isReplaced) this.dispatchEvent(ModuleCommand.CHEER_PREFIX_SKILL_UPGRADE_CLOSE);
  }

  protected override Refresh(): void {
    const skill = CheerPrefixDataCenter.instance.latest(this.shown);
    if (!skill) return;
    if (skill.isMax) {
      // Must be set before `close`, as `onClose` reads it. Otherwise newly opened tactics would
      // flash while the next dialog still covers the page.
      this.isReplaced = true;
      this.close();
      this.dispatchEvent(ModuleCommand.OPEN_CHEER_PREFIX_SKILL_FULL_DIALOG, skill);
      return;
    }
    const { cfg, lv, isOpen } = skill;
    this.titleTxt.text = cfg.name;
    this.now.showAlone(skill);
    // `at` makes a copy, so the real tactic keeps its level. The last level was ruled out above,
    // so a row for `lv + 1` exists: with a `max` of 5, `lv` is at most 4 here.
    this.next.showAlone(skill.at(lv + 1));
    this.gains.array = gainsOf(skill);
    this.tipstxt.text = isOpen ? '' : lockOf(skill);
    this.btnnumtxt.text = isOpen
      ? `消耗战法点：${cfg.cost_points}（剩余${CheerPrefixDataCenter.instance.curPoints}）`
      : '';
    this.backbtn.visible = isOpen;
    // The row of the present level holds the price of the next one, as in `canRise`. A price of 1
    // with 0 points left disables the button.
    this.backbtn.disabled = cfg.cost_points > CheerPrefixDataCenter.instance.curPoints;
  }
}

/**
 * Names the tactic that must grow first: with level 3 needed and 1 reached, the text ends in
 * （1/3）. A root needs no other tactic, so its lock is that of the whole page.
 */
function lockOf({ type, needSkillid, needLv }: CheerPrefixSkillVo): string {
  const before = CheerPrefixDataCenter.instance.getTypeVo(type)?.GetSkillLv(needSkillid);
  if (before) return `【${before.cfg.name}】达到${needLv}或以上（${before.lv}/${needLv}）`;
  return `所属【${ConfigManager.cfg_prefix_skill_openCache.get(type)?.name}】战法解锁`;
}
