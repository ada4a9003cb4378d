import { beforeEach } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { forgetRole } from '#core/perRole';
import { provideRoleState } from '#core/roleState';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { TipsUtil } from '#ui/TipsUtil';
import { UIUtil } from '#ui/UIUtil';

/** Classes with switches that screens turn, and windows with their sizes. */
const switches: readonly object[] = [GlobalConfig, UIUtil, TipsUtil, GuideConst];

declare global {
  /** How the switches stand before any test has touched them. */
  var usualSwitches: readonly object[] | undefined;
}
globalThis.usualSwitches ??= switches.map(plainValuesOf);

// Tests of one worker share the client: none of them meets the role, the window or the switches of the one before.
beforeEach(() => {
  switches.forEach((owner, index) => {
    Object.assign(owner, globalThis.usualSwitches![index]);
  });
  forgetRole();
  provideRoleState();
});

function plainValuesOf(owner: object): object {
  return Object.fromEntries(Object.entries(owner).filter(([, value]) => typeof value !== 'object'));
}
