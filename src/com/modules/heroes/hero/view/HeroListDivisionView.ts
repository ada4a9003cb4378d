import { HeroListDivisionViewUI } from '#res/hero/HeroListDivisionViewUI';

/** The row between the player's heroes and the others. */
export class HeroListDivisionView extends HeroListDivisionViewUI {
  setDataSource(): void {}
}
