import { vi } from 'vitest';
import { UILabel } from '#ui/controls/UILabel';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import type { DemoGame, useDemoWorld } from '../demoGame.ts';
import { arrive } from '../fakes/fakeContent.ts';
import { type Page, PageOpener, textsOf } from '../screens/openPages.ts';
import { signsIn } from '../screens/visible.ts';

/** What happens while the player has a screen open. */
export type Change = (game: DemoGame) => void;

const namesOf = (opened: readonly BaseDialog[]) => String(opened.map(({ name }) => name));
/** Lists keep their order while the player looks at them. */
const sorted = (texts: readonly string[]) => [...texts].sort();
const tellingOf = (opened: readonly BaseDialog[]) => sorted([...textsOf(opened), ...opened.flatMap(signsIn)]);

/** What a player has open while something changes, beside what he would see if he opened it now. */
export class Onlooker {
  readonly game: DemoGame;
  readonly opener: PageOpener;

  constructor(demo: ReturnType<typeof useDemoWorld>) {
    this.opener = PageOpener.enter(demo);
    this.game = this.opener.game;
    // What is said by chance is the same each time.
    vi.spyOn(Math, 'random').mockReturnValue(0.3);
    // Nor are numbers read while they roll.
    vi.spyOn(UILabel.prototype, 'setNumberLerp').mockImplementation(function (this: UILabel, text) {
      this.text = text;
    });
  }

  private open(page: Page, data: unknown): BaseDialog[] {
    const opened = this.opener.open(page, data);
    this.opener.settle();
    // The role's power may roll past in front of any page.
    return opened.filter((dialog) => !(dialog instanceof FlyFightingChangeDialog));
  }

  /** All that a page says now. */
  read(page: Page, data: unknown): string {
    const texts = String(sorted(textsOf(this.open(page, data))));
    this.opener.close();
    return texts;
  }

  /** What the pages of some dialogs still show after changes, if one opened now doesn't. */
  async allOld(dialogs: readonly Page[], changes: readonly Change[]): Promise<string[]> {
    const { opener } = this;
    const found = dialogs.flatMap((dialog) =>
      opener.pagesOf(dialog).flatMap((page) => this.oldOn(page, opener.dataFor(page.event), changes)),
    );
    await arrive(this.game.stage);
    return found;
  }

  /** The same for one page, after each of the changes. */
  oldOn(page: Page, data: unknown, changes: readonly Change[]): string[] {
    let open = this.open(page, data);
    const found = changes.flatMap((change, before) => {
      const name = namesOf(open);
      change(this.game);
      this.opener.settle();
      const isOpen = open.every(({ destroyed }) => !destroyed);
      const stayed = tellingOf(open);
      this.opener.close();
      open = this.open(page, data);
      // Until it is as old as the other was: some things move.
      for (let step = 0; step <= before; step++) this.opener.settle();
      const wanted = tellingOf(open);
      // What has closed by itself, or doesn't open any more, has nothing to show.
      if (!isOpen || namesOf(open) !== name || String(stayed) === String(wanted)) return [];
      const [old] = stayed.filter((one) => !wanted.includes(one));
      const [missing] = wanted.filter((one) => !stayed.includes(one));
      return [`${page.name} shows ${old ?? `${stayed.length} things`} instead of ${missing ?? wanted.length}`];
    });
    this.opener.close();
    return found;
  }
}
