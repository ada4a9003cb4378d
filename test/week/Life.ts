import { readFileSync } from 'node:fs';
import { setImmediate } from 'node:timers/promises';
import { vi } from 'vitest';
import { encodePack } from '#core/config/encodePack';
import { GameServer } from '#demo/server/GameServer';
import { readTables } from '#demo/server/readTables';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { packFile } from '../../tools/generate/scenes.ts';
import { plainMap } from '../fakes/plainMap.ts';
import type { Device, GameClient } from './GameClient.ts';
import { differencesFrom } from './knowledge.ts';
import { Line } from './Line.ts';

const frameMs = 50;
/** In the background, clients get a frame a second. */
const restingFrameMs = 1000;
/** The server looks every five seconds whether a new day has begun. */
const settleMs = 7000;
const longestFightMs = 90_000;

interface Visit {
  readonly client: GameClient;
  line: Line;
}

/**
 * A player's life in the demo world, on a clock that runs as fast as it can. Math.random has to be the given one, too: then
 * the same seed brings the same life.
 */
export class Life {
  /** What went wrong, and what the player had done before. */
  readonly faults: string[] = [];
  private readonly steps: string[] = [];
  private readonly server: GameServer;
  private readonly device: Omit<Device, 'openSocket'>;
  private readonly random: () => number;
  private readonly account: string;
  /** The player's own, and for a while one to compare it with. */
  private readonly visits: Visit[] = [];
  private player!: ReturnType<GameClient['playerWith']>;
  /** Whether the server won't answer the next call. */
  private isDeaf = false;

  constructor(random: () => number, screen: Pick<Device, 'width' | 'height' | 'isDesktop'>, account = 'week') {
    this.account = account;
    this.random = random;
    const world = new World(features);
    const tables = world.tables();
    readTables(tables);
    this.server = new GameServer(world);
    const files = {
      'ui.json': JSON.parse(readFileSync(packFile, 'utf8')),
      'ccconfig.cc': encodePack(tables).slice().buffer,
      'map.json': plainMap(),
    };
    this.device = { ...screen, files, onFault: (error) => this.note(error) };
  }

  async begin(): Promise<void> {
    const { client } = await this.logIn();
    this.player = client.playerWith(this.random);
    await this.wait(settleMs);
  }

  private get own(): Visit {
    return this.visits[0];
  }

  /** Starts a client that shares nothing with the others. */
  private async logIn(): Promise<Visit> {
    vi.resetModules();
    const { GameClient: Client } = await import('./GameClient.ts');
    const callServer = () => new Line(this.server, (request) => this.note(new Error(`paid twice: ${request}`)));
    const visit = { line: callServer() } as { client: GameClient; line: Line };
    const openSocket = () => {
      visit.line = callServer();
      visit.line.isSilent = this.isDeaf;
      this.isDeaf = false;
      return visit.line;
    };
    visit.client = new Client({ ...this.device, openSocket }, this.account);
    await visit.client.whole;
    this.visits.push(visit);
    while (!visit.client.isInGame) await this.frame();
    return visit;
  }

  note(error: unknown): void {
    const text = error instanceof Error ? (error.stack ?? error.message) : String(error);
    this.faults.push(`${text}\n  after ${this.steps.slice(-5).join(' → ')}`);
  }

  private async frame(ms = frameMs): Promise<void> {
    vi.advanceTimersByTime(ms);
    // Files arrive.
    await setImmediate();
    for (const { client, line } of this.visits) {
      line.carry();
      client.frame();
    }
  }

  private async wait(ms: number, eachMs = frameMs): Promise<void> {
    const end = Date.now() + ms;
    while (Date.now() < end) await this.frame(eachMs);
  }

  /** The client is left alone until that time. */
  async restUntil(time: number): Promise<void> {
    this.player.forgetTries();
    await this.wait(time - Date.now(), restingFrameMs);
  }

  async play(taps: number): Promise<void> {
    for (let tap = 0; tap < taps; tap++) {
      this.steps.push(this.player.tap());
      await this.wait(300 + 1200 * this.random());
    }
  }

  /**
   * The line fails while something is on its way, in one of the ways in which lines do, and comes back. Then the client has
   * to know what one knows that has just logged in.
   */
  async fail(): Promise<void> {
    const fresh = await this.logIn();
    this.own.line.share(fresh.line);
    const failures = [this.cut, this.fallSilent, this.answerLate, this.ignoreLogin];
    const failure = failures[Math.floor(failures.length * this.random())];
    this.steps.push(this.player.tap());
    await this.wait(200 * this.random());
    this.steps.push(failure.name);
    await failure.call(this);
    const seen = await this.compareWith(fresh);
    if (seen.size === 0) return;
    // The server may just have told one of them alone. What still differs from the next one is a fault.
    for (const [path, difference] of await this.compareWith(await this.logIn())) {
      if (seen.has(path)) this.note(`${path} ${difference}`);
    }
  }

  private async cut(): Promise<void> {
    this.own.line.cut(Math.floor(3 * this.random()), Math.floor(2000 * this.random()));
    do await this.frame();
    while (!this.own.client.isInGame);
  }

  /** Nothing tells the client that the line is dead. */
  private async fallSilent(): Promise<void> {
    const { line } = this.own;
    line.isSilent = true;
    await this.tapInVain();
    while (this.own.line === line || !this.own.client.isInGame) await this.frame();
  }

  /** At last some of the answers are lost. */
  private async answerLate(): Promise<void> {
    this.own.line.delayMs = 3000 + 7000 * this.random();
    await this.tapInVain();
    await this.cut();
  }

  private async ignoreLogin(): Promise<void> {
    this.isDeaf = true;
    await this.cut();
  }

  private async tapInVain(): Promise<void> {
    for (let tap = 0; tap < 4; tap++) {
      this.player.tapAgain();
      await this.wait(1500);
    }
  }

  /** Follows the red points for so long. */
  async claim(ms: number): Promise<void> {
    const { client } = this.own;
    const claimer = client.claimer();
    for (const end = Date.now() + ms; Date.now() < end; await this.wait(1000)) {
      const step = claimer.tap();
      if (step) this.steps.push(step);
      else client.goHome();
    }
  }

  /** Fights for the next pass, and listens to whoever talks meanwhile. */
  async fight(): Promise<void> {
    const { client } = this.own;
    client.fight();
    for (const end = Date.now() + longestFightMs; Date.now() < end; await this.wait(3000)) client.listen();
    client.goHome();
  }

  /** What has lit the red points. */
  get reports(): readonly string[] {
    return this.own.client.reports;
  }

  /** The red points that can be seen at home. */
  async dotsAtHome(): Promise<readonly string[]> {
    this.own.client.goHome();
    await this.wait(settleMs);
    return this.own.client.dots;
  }

  private async compareWith(fresh: Visit): Promise<ReadonlyMap<string, string>> {
    this.own.line.share(fresh.line);
    await this.wait(settleMs);
    this.visits.pop();
    fresh.line.close();
    return differencesFrom(fresh.client.knowledge, this.own.client.knowledge);
  }

  /** What lives in the client when all screens are closed. */
  async leftAtHome(): Promise<GameClient['live']> {
    this.own.client.goHome();
    await this.wait(10_000);
    return { ...this.own.client.live };
  }
}
