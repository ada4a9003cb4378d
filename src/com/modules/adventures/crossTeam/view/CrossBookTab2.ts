/*
 * Shows the page of the book about a boss's description and its two skills. The browser chooses
 * the boss and calls `showBoss` for each one shown.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { CrossBook2UI } from '#res/crossTeam/CrossBook2UI';
import { BossStatus, CrossTeamDataCenter, type TeamBoss } from '../CrossTeamDataCenter.ts';
import { BossBrowser } from './BossBrowser.ts';

/** What each boss can do. */
export class CrossBookTab2 extends CrossBook2UI {
  private browser!: BossBrowser;

  protected override initUI(): void {
    this.browser = new BossBrowser(this, (boss) => this.showBoss(boss));
    // Safe only after the assignment above, since `showBoss` reads `this.browser`.
    this.browser.show();
  }

  private showBoss(boss: TeamBoss): void {
    this.browser.isGray = CrossTeamDataCenter.instance.getBossStatus(boss.boss_id) === BossStatus.Locked;
    this.descTxt.text = boss.desc;
    // The order matters: the normal skill fills the first row below, the anger skill the second.
    const skills = [boss.normal_skill, boss.anger_skill].map((id) => ConfigManager.cfg_skillCache.get(id));
    for (const [index, skill] of skills.entries()) {
      const [icon, name, desc] = [
        [this.skill1, this.skillName1, this.skillDesc1] as const,
        [this.skill2, this.skillName2, this.skillDesc2] as const,
      ][index];
      icon.isOnlyShowSimpleDesc = true;
      // Emptied first, so that a skill missing from the configuration doesn't leave the previous
      // boss's icon behind.
      icon.Clean();
      if (skill) icon.setItemData(skill);
      name.text = skill?.name ?? '';
      desc.text = skill?.skill_desc ?? '';
    }
  }
}
