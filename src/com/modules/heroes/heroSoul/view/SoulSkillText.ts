import { SoulSkillTextUI } from '#res/heroSoul/SoulSkillTextUI';

const belowText = 20;

/** What a skill does, under its name. */
export class SoulSkillText extends SoulSkillTextUI {
  show(name: string, description: string): void {
    this.nameTxt.text = name;
    this.descTxt.innerHTML = description;
    this.height = this.descTxt.y + this.descTxt.height + belowText;
  }
}

/** Sheets side by side are as high as the one that says most. Returns how high that is. */
export function alignSkillTexts(...texts: readonly SoulSkillText[]): number {
  const height = Math.max(...texts.map((text) => text.height));
  for (const text of texts) text.height = height;
  return height;
}
