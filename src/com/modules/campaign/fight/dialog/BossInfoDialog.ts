import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { perRole } from '#core/perRole';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { type SkillCellLook, SkillItem } from '#modules/heroes/skill/SkillItem';
import { BossInfoDialogUI } from '#res/fight/BossInfoDialogUI';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { filesOfBoss } from '../filesOfBoss.ts';

const slideMs = 500;
const revealMs = 600;
const stretch = { afterMs: 200, ms: 100 };
/** How long the introduction stays, if the player meets the boss for the first time or knows him already. */
const staysMs = { new: 5000, known: 1600 };

/** The bosses that the player has met since the login. */
class MetBosses {
  readonly heroIds = new Set<number>();
}

/** Introduces the boss of a campaign pass before the fight with him. */
export class BossInfoDialog extends BossInfoDialogUI {
  private hero_id!: number;

  protected override initData(heroId: number): void {
    this.hero_id = heroId;
    this.resName = filesOfBoss(heroId);
  }

  protected override initUI(): void {
    this.isTopDialog = true;
    this.infoBox.visible = false;
    this.on(EventType.CLICK, this, () => this.close());
    // A player who reads about a skill isn't interrupted.
    this.skillBox.on(EventType.MOUSE_DOWN, this, () => this.timer.clear(this, this.close));
    // A tap just beside a skill doesn't close the introduction.
    this.skillBox.on(EventType.CLICK, this, (event: StageEvent) => event.stopPropagation());
  }

  override onOpen(): void {
    const hero = ConfigManager.cfg_hero_baseCache.get(this.hero_id);
    if (!hero) {
      this.close();
      return;
    }
    this.heroNameTxt.text = hero.name;
    this.txtHeroDesc.text = StringUtil.getJobTxt(hero.career);
    this.nationImg.skin = `bossInfo/nation_${hero.nation}.png`;
    this.colorIcon.skin = `bossInfo/color_${HeroDataCenter.getColorByHeroOrCfgHero(hero)}.png`;
    this.rareTypeicon.skin = `${UrlConfig.COMMON_PATH}hero_rare_type_${hero.rare_type}.png`;
    this.careerpic.skin = `${UrlConfig.COMMON_PATH}career_${hero.career}.png`;
    for (const voice of [hero.sound1, hero.sound2]) GameSoundManager.instance.playInTurn(voice);
    this.showSkills();
    this.enter();
    const { heroIds } = perRole(MetBosses);
    this.timer.once(heroIds.has(this.hero_id) ? staysMs.known : staysMs.new, this, this.close);
    heroIds.add(this.hero_id);
  }

  private showSkills(): void {
    const skills = UIList.SetUIList(this, this.skillBox, SkillItem, null, false);
    const look: SkillCellLook = {
      ...HeroDataCenter.instance.GetSkillParmameter2(this.hero_id, null, true),
      isShowName: true,
      isOnlyShowSimpleDesc: true,
      color: '#ffffff',
    };
    skills.SetSpace(17, 1);
    skills.parameter = look;
    skills.array = SkillDataCenter.ins.getHeroActiveSkills(this.hero_id);
  }

  /** Title and ground come from both sides; then the boss himself. */
  private enter(): void {
    const { imgTitle, backGround, width } = this;
    Tween.from(imgTitle, { x: -width - imgTitle.width, y: imgTitle.y + 200 }, slideMs, { ease: ease.quintOut });
    // The moving title stretches as it arrives.
    Tween.to(imgTitle, { scaleX: 1.1 }, stretch.ms, { delay: stretch.afterMs });
    Tween.to(imgTitle, { scaleX: 1 }, stretch.ms, { delay: stretch.afterMs + stretch.ms });
    Tween.from(backGround, { x: 2 * width, y: backGround.y - 200 }, slideMs, { ease: ease.quintOut });
    this.timer.once(revealMs, this, () => {
      this.infoBox.visible = true;
      const portrait = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.heroImg);
      GameUtil.getHeroSkinByTypeId2(this.hero_id, portrait);
    });
  }
}
