import { beforeEach } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { forgetRole } from '#core/perRole';
import { provideRoleState } from '#core/roleState';
import { UIUtil } from '#ui/UIUtil';

declare global {
  /** How the client is configured before any test has touched it. */
  var usualConfig: Partial<typeof GlobalConfig> | undefined;
}
globalThis.usualConfig ??= { ...GlobalConfig };

// Tests of one worker share the client: none of them meets the role or the window of the one before.
beforeEach(() => {
  Object.assign(GlobalConfig, globalThis.usualConfig);
  UIUtil.isHideAllUi = false;
  forgetRole();
  provideRoleState();
});
