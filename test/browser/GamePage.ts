import type { Page, Worker } from 'playwright-core';
import { openPage } from './chromium.ts';

type Screen = Parameters<typeof openPage>[1];

interface Place {
  x: number;
  y: number;
}

const longestWaitMs = 120_000;
const lookAgainMs = 50;
const greetings = ['#LetterDetailDialog', '#HeroActTipsAdDialog', '#CsgdWarABDialog'];

/**
 * The built client in a browser, used as players use it: by what stands on the stage. Controls are found by their text or
 * their picture, or by the name of their class with a "#" before it.
 */
export class GamePage {
  /** Everything that went wrong in the page. */
  readonly errors: string[] = [];
  readonly page: Page;
  /** Where the client runs. */
  private readonly client: Page | Worker;

  private constructor(page: Page, client: Page | Worker = page) {
    this.page = page;
    this.client = client;
    page.on('pageerror', (error) => this.errors.push(String(error)));
  }

  /** `prepare` may put itself between the page and its servers. */
  static async open(url: string, screen?: Screen, prepare?: (page: Page) => Promise<unknown>): Promise<GamePage> {
    const page = await openPage('about:blank', screen);
    const game = new GamePage(page);
    await page.addInitScript(helpers);
    await prepare?.(page);
    await page.goto(url);
    return game;
  }

  /**
   * The built package in a mini-game host of our own, which may have globals for it. The site has to be one that serves the
   * project's sources.
   */
  static async openMiniGame(site: string, globals = {}, screen: Screen = { width: 360, height: 640, pixelRatio: 2 }) {
    const page = await openPage('about:blank', screen);
    const started = page.waitForEvent('worker');
    await page.goto(`${site}test/browser/miniGame.html`);
    const host = await started;
    await host.evaluate(`Object.assign(globalThis, ${JSON.stringify(globals)}); ${helpers}`);
    return new GamePage(page, host);
  }

  /** Waits until it stands on the stage, perhaps below a dialog; returns where. */
  async see(control: string): Promise<Place> {
    const end = Date.now() + longestWaitMs;
    while (Date.now() < end) {
      const place = await this.placeOf(control);
      if (place) return place;
      await this.page.waitForTimeout(lookAgainMs);
    }
    throw new Error(`"${control}" doesn't come`);
  }

  async sees(control: string): Promise<boolean> {
    return (await this.placeOf(control)) !== null;
  }

  private placeOf(control: string): Promise<Place | null> {
    const { client } = this;
    const code = `placeOf(${JSON.stringify(control)})`;
    return 'goto' in client ? client.evaluate(code) : client.evaluate(code);
  }

  async tapOn(control: string): Promise<void> {
    await this.tapAt(await this.see(control));
  }

  /** Taps as a player does who is greeted in the city: again, when nothing has come of it and the control is still there. */
  async tapUntil(control: string, goal: string): Promise<void> {
    await this.see(control);
    const end = Date.now() + longestWaitMs;
    while (Date.now() < end) {
      await this.closeGreetings();
      await this.tryToTap(control);
      // Words fly past in half a second. A second tap right after the first would count as a slip.
      for (let look = 0; look < 20; look++) {
        if (await this.sees(goal)) return;
        await this.page.waitForTimeout(lookAgainMs);
      }
    }
    throw new Error(`Taps on "${control}" don't bring "${goal}"`);
  }

  /** A letter and the events of the day greet the player one after the other, the next ones perhaps late. He taps beside them. */
  private async closeGreetings(): Promise<void> {
    for (const greeting of greetings) {
      while (await this.sees(greeting)) {
        await this.page.mouse.click(20, 600);
        await this.page.waitForTimeout(300);
      }
    }
  }

  /** Taps it only if it stands there at this moment. */
  private async tryToTap(control: string): Promise<void> {
    const place = await this.placeOf(control);
    if (place) await this.tapAt(place);
  }

  private async tapAt({ x, y }: Place): Promise<void> {
    await this.page.mouse.click(x, y);
    // What it changes is drawn in the next frames.
    await this.page.waitForTimeout(100);
  }

  /** From the first dialogs of a new player to the press of the login button. */
  async logIn(account: string): Promise<void> {
    await this.fillInLogin(account);
    await this.tapOn('进入游戏');
  }

  /** Leaves only the button to be pressed. Whoever comes again finds it like this. */
  async fillInLogin(account: string): Promise<void> {
    await this.see('进入游戏');
    // Agreements and notice open by themselves, each as soon as it has come: on a busy machine perhaps over the field.
    do {
      await this.page.waitForTimeout(500);
      while (await this.sees('确 定')) await this.tapOn('确 定');
      // The field lies where the button was: a tap right after that one would count as a slip.
      await this.page.waitForTimeout(1000);
      await this.tapOn('#TextInput');
      await this.page.keyboard.press('Control+A');
      await this.page.keyboard.type(account);
    } while (!(await this.sees(account)));
    await this.tapOn('#CheckBox');
  }

  close(): Promise<void> {
    return this.page.close();
  }
}

/** Runs beside the client, where the engine's script has left its modules. In mini-games the canvas is the screen. */
const helpers = `
  globalThis.placeOf = (control) => {
    const stage = globalThis.vela?.Engine.engine.stage;
    const node = stage && findNode(stage, control);
    if (!node) return null;
    const { Point } = vela['geom/Point'];
    const middle = node.localToGlobal(new Point(node.width / 2, node.height / 2));
    const canvas = globalThis.document
      ? document.querySelector('canvas').getBoundingClientRect()
      : { left: 0, top: 0, width: wx.getSystemInfoSync().windowWidth };
    const scale = canvas.width / stage.width;
    return { x: canvas.left + middle.x * scale, y: canvas.top + middle.y * scale };
  };

  function findNode(node, control) {
    for (const child of [...node.children].reverse()) {
      const found = child.visible && findNode(child, control);
      if (found) return found;
    }
    const { label, text, prompt, skin, innerHTML, constructor } = node;
    const marked = innerHTML?.replace(/<[^>]*>/g, '');
    return [label, text, prompt, skin, marked, '#' + constructor.name].includes(control) ? node : null;
  }
`;
