import type { Page } from 'playwright-core';
import { openPage } from './chromium.ts';

type Screen = Parameters<typeof openPage>[1];

const longestWaitMs = 60_000;

/**
 * The built client in a browser, used as players use it: by what stands on the stage. Controls are found by their text, or
 * by the name of their class with a "#" before it.
 */
export class GamePage {
  /** Everything that went wrong in the page. */
  readonly errors: string[] = [];
  readonly page: Page;

  private constructor(page: Page) {
    this.page = page;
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

  /** Waits until it stands on the stage and can be pressed, or at least be seen. */
  async see(control: string): Promise<void> {
    await this.page.waitForFunction(`placeOf(${JSON.stringify(control)})`, null, { timeout: longestWaitMs });
  }

  sees(control: string): Promise<boolean> {
    return this.page.evaluate(`placeOf(${JSON.stringify(control)}) !== null`);
  }

  async tapOn(control: string): Promise<void> {
    await this.see(control);
    const { x, y } = await this.page.evaluate<{ x: number; y: number }>(`placeOf(${JSON.stringify(control)})`);
    await this.page.mouse.click(x, y);
    // What it changes is drawn in the next frames.
    await this.page.waitForTimeout(100);
  }

  /** From the first dialogs of a new player to the press of the login button. */
  async logIn(account: string): Promise<void> {
    await this.see('进入游戏');
    // Agreements and notice open by themselves, each as soon as it has come.
    await this.page.waitForTimeout(500);
    while (await this.sees('确 定')) await this.tapOn('确 定');
    await this.tapOn('#TextInput');
    await this.page.keyboard.press('Control+A');
    await this.page.keyboard.type(account);
    await this.tapOn('#CheckBox');
    await this.tapOn('进入游戏');
  }

  close(): Promise<void> {
    return this.page.close();
  }
}

/** Runs in the page, where the engine's script has left its modules. */
const helpers = `
  globalThis.placeOf = (control) => {
    const stage = globalThis.vela?.Engine.engine.stage;
    const node = stage && findNode(stage, control);
    if (!node) return null;
    const { Point } = vela['geom/Point'];
    const middle = node.localToGlobal(new Point(node.width / 2, node.height / 2));
    const canvas = document.querySelector('canvas').getBoundingClientRect();
    const scale = canvas.width / stage.width;
    return { x: canvas.left + middle.x * scale, y: canvas.top + middle.y * scale };
  };

  function findNode(node, control) {
    for (const child of [...node.children].reverse()) {
      const found = child.visible && findNode(child, control);
      if (found) return found;
    }
    const { label, text, prompt, constructor } = node;
    return [label, text, prompt, '#' + constructor.name].includes(control) ? node : null;
  }
`;
