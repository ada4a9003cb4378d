import { vi } from 'vitest';
import { engine } from '#engine/Engine';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { BaseDialog } from '#ui/BaseDialog';
import { UILabel } from '#ui/UILabel';
import { copyOf } from './changed.ts';
import type { DemoGame, useDemoWorld } from './demoGame.ts';
import { arrive } from './fakeContent.ts';
import { dialogPages, type Page, PageOpener, textsOf } from './openPages.ts';
import { signsIn } from './visible.ts';

const dialogs = dialogPages();

const namesOf = (opened: readonly BaseDialog[]) => String(opened.map(({ name }) => name));
const tellingOf = (opened: readonly BaseDialog[]) => [...textsOf(opened), ...opened.flatMap(signsIn)];
/** Lists keep their order while the player looks at them. */
const sorted = (texts: readonly string[]) => [...texts].sort();

/** What a player has open while something changes, beside what he would see if he opened it now. */
export class Onlooker {
  readonly game: DemoGame;
  readonly opener: PageOpener;
  readonly pages: readonly Page[];

  constructor(demo: ReturnType<typeof useDemoWorld>) {
    vi.useFakeTimers({ toFake: ['Date'], now: engine.clock.now() });
    this.game = demo.enter();
    this.game.server.delivery = 'frames';
    // The server's role is another object than the client's.
    DataCenter.roleChoseInfo = copyOf(DataCenter.roleChoseInfo!);
    DataCenter.user = DataCenter.roleChoseInfo.role_details;
    this.opener = new PageOpener(this.game);
    this.pages = dialogs.flatMap((page) => this.opener.pagesOf(page));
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
    return opened;
  }

  /** All that a page says now. */
  read(page: Page, data: unknown): string {
    const texts = String(sorted(textsOf(this.open(page, data))));
    this.opener.close();
    return texts;
  }

  /** The same, for all pages. */
  async allOld(change: (game: DemoGame) => void): Promise<string[]> {
    const found = this.pages.flatMap((page) => this.oldOn(page, this.opener.dataFor(page.event), change));
    await arrive(this.game.stage);
    return found;
  }

  /** What an open page still shows after a change, if one opened now doesn't. */
  oldOn(page: Page, data: unknown, change: (game: DemoGame) => void): string[] {
    const opened = this.open(page, data);
    const name = namesOf(opened);
    change(this.game);
    this.opener.settle();
    const isOpen = opened.every(({ destroyed }) => !destroyed);
    const stayed = sorted(tellingOf(opened));
    this.opener.close();
    const anew = this.open(page, data);
    this.opener.settle();
    const wanted = sorted(tellingOf(anew));
    // What has closed by itself, or doesn't open any more, has nothing to show.
    const isSame = !isOpen || namesOf(anew) !== name || String(stayed) === String(wanted);
    this.opener.close();
    if (isSame) return [];
    const [old] = stayed.filter((one) => !wanted.includes(one));
    const [missing] = wanted.filter((one) => !stayed.includes(one));
    return [`${page.name} shows ${old ?? `${stayed.length} things`} instead of ${missing ?? wanted.length}`];
  }
}
