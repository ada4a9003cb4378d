import { HeroActNationDialogUI } from '#res/heroAct/HeroActNationDialogUI';

type Choice = (nation: number) => void;

/** Asks for a nation. Whoever closes it without an answer has chosen 0. */
export class HeroActNationDialog extends HeroActNationDialogUI {
  private choose!: Choice;
  private chosen = 0;

  protected override addClick(): void {
    for (const [index, box] of [this.nation1, this.nation2, this.nation3, this.nation4].entries()) {
      this.addOnClick(this, box, () => {
        this.chosen = index + 1;
        this.close();
      });
    }
  }

  override onOpen(choose: Choice): void {
    this.choose = choose;
  }

  protected override onClose(): void {
    this.choose?.(this.chosen);
  }
}
