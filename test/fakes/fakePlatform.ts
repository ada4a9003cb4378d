import { onTestFinished, vi } from 'vitest';
import { PModuleCommand } from '#boot/preload/PModuleCommand';
import type { SdkUser } from '#boot/sdk/SdkBaseAdapter';
import { SdkManager } from '#boot/sdk/SdkManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { SentryUtils } from '#core/log/SentryUtils';
import { engine } from '#engine/Engine';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import type { HostFacts, HttpCall, HttpTransfer } from '#engine/platform/HostAdapter';
import { host } from '#engine/platform/host';
import { DataCenter } from '#modules/start/login/DataCenter';
import { p_role, p_role_attr, p_role_base } from '#modules/start/login/loginMessages';
import { startStage, type TestStage } from '../testStage.ts';
import { fakeBootShell } from './fakeBootShell.ts';

export interface PlatformSetup {
  facts?: Partial<HostFacts>;
  sdkName?: string;
  /** What the channel has put on the page or into the package. Its methods only note their calls unless given. */
  sdk?: object;
  settings?: Readonly<Record<string, string>>;
  /** Answers of web servers, by a part of the address. */
  web?: Readonly<Record<string, unknown>>;
  globals?: object;
}

/**
 * Runs the client's way to platforms on a small host of the test's own. Everything that it calls there ends up in `calls`,
 * and what it writes into the log in `logged`.
 */
export class FakePlatform extends HeadlessAdapter {
  readonly calls: string[] = [];
  readonly requests: HttpCall[] = [];
  /** Whom the platform has signed in. */
  readonly users: SdkUser[] = [];
  readonly stage: TestStage = startStage();
  private readonly web: NonNullable<PlatformSetup['web']>;
  private readonly log = vi.fn();

  constructor({ facts, sdkName = '', sdk, settings = {}, web = {}, globals = {} }: PlatformSetup) {
    super();
    this.web = web;
    this.facts = { ...this.facts, ...facts };
    host.use(this);
    vi.stubGlobal('SdkManagerIns', undefined);
    vi.stubGlobal('BootShell', fakeBootShell({ getSdkInstance: () => sdk ?? null, getVal: (key) => settings[key] }));
    for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
    for (const channel of ['log', 'warn', 'error'] as const) vi.spyOn(console, channel).mockImplementation(this.log);
    const before = { ...GlobalConfig };
    const reportsBefore = { ...SentryUtils };
    Object.assign(GlobalConfig, { sdkName, mlAppId: 'app', IsDebug: true });
    engine.stage.on(PModuleCommand.LOGIN_SUCCESS, null, (user: SdkUser) => this.users.push(user));
    onTestFinished(() => {
      Object.assign(GlobalConfig, before);
      Object.assign(SentryUtils, reportsBefore);
      DataCenter.reset();
    });
  }

  get sdk(): SdkManager {
    return SdkManager.instance;
  }

  get logged(): string {
    return JSON.stringify(this.log.mock.calls);
  }

  /** A function of the platform's that only notes its calls. */
  noting(name: string): (...values: unknown[]) => void {
    return (...values) => this.note(name, ...values);
  }

  note(name: string, ...values: unknown[]): void {
    this.calls.push(
      [name, ...values.map((value) => (typeof value === 'string' ? value : JSON.stringify(value)))].join(' '),
    );
  }

  override request(call: HttpCall): HttpTransfer {
    this.requests.push(call);
    const [, answer] = Object.entries(this.web).find(([part]) => call.address.includes(part)) ?? [];
    const content = typeof answer === 'string' ? answer : JSON.stringify(answer);
    return { answer: Promise.resolve({ status: answer === undefined ? 404 : 200, content }), abort() {} };
  }

  override restart(): void {
    this.note('restart');
  }

  /** Lets a role into the game. */
  enterGame(): void {
    const base = new p_role_base({
      role_id: 7,
      server_id: 12,
      role_name: '子龙',
      account_name: 'lord',
      create_time: 5,
    });
    DataCenter.user = new p_role({ base, attr: new p_role_attr({ level: 9, vip_level: 2, gold: 300, power: 800 }) });
    DataCenter.serverTimeSeconds = 1000;
    vi.stubGlobal('BundleDataCenter', DataCenter);
  }
}
