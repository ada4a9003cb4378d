import type { p_hero } from '#core/net/sharedRecords';
import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { BaseView } from '#ui/dialogs/BaseView';
import { Carousel } from '../Carousel.ts';
import { HeroInheritHeroItem } from './HeroInheritHeroItem.ts';

const spaceX = -100;
/** So small that the outer ones don’t touch each other: the ground would shine through between their corners. */
const sideScale = 0.5;

/** Heroes to turn through; the one in the middle is chosen. */
export class HeroCarousel {
  private readonly row: Carousel<HeroInheritHeroItem, p_hero>;

  constructor(
    screen: BaseDialog | BaseView,
    box: Box,
    left: Button,
    right: Button,
    onChoose: (hero: p_hero | null) => void,
    isRound = false,
  ) {
    this.row = new Carousel(screen, box, HeroInheritHeroItem, { left, right, spaceX, sideScale, isRound }, onChoose);
  }

  /** Shows these heroes, with the chosen one in the middle if he is among them, and calls `onChoose` at once. */
  show(heroes: readonly p_hero[], chosenId = 0): void {
    this.row.show(
      heroes,
      heroes.findIndex(({ hero_id }) => hero_id === chosenId),
    );
  }
}
