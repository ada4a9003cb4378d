import { beforeEach } from 'vitest';
import { forgetRole } from '#core/perRole';
import { provideRoleState } from '#core/roleState';

// Tests of one worker share the client: none of them meets the role of the one before.
beforeEach(() => {
  forgetRole();
  provideRoleState();
});
