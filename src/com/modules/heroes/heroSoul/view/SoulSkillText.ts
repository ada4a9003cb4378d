import { SoulSkillTextUI } from '#res/heroSoul/SoulSkillTextUI';

/** What a skill does, under its name. */
export class SoulSkillText extends SoulSkillTextUI {
  show(name: string, description: string): void {
    this.nameTxt.text = name;
    this.descTxt.innerHTML = description;
  }
}
