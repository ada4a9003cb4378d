/*
 * Builds a complete shell out of neutral defaults, with `changes` spread in last so that a member
 * given by a test replaces its default.
 */
import type { BootShell } from '#core/host/BootShell';

/** The shell of a page that has set nothing but what a test changes. */
export function fakeBootShell(changes: Partial<BootShell> = {}): BootShell {
  // Belongs to one shell, so two fakes never share it. It links setXmlParam to getXmlParam; a test
  // that replaces just one of them breaks that link.
  let xmlParam: string | null = null;
  return {
    isDebug: () => false,
    isUserMode: () => true,
    getpctype: () => 0,
    isForceNoSdk: () => false,
    getUpdateUrl: () => '',
    getPlatName: () => '',
    getCdnUrl: () => '',
    getGameVersion: () => '',
    getLibVersion: () => '',
    getAppLibVersion: () => '',
    getAppChildVersion: () => '-1',
    getUserInfo: () => null,
    getSdkInstance: () => null,
    getJsonPhpParam: () => null,
    getenableguide: () => true,
    getDeviceCPID: () => '',
    getmatrixy: () => 0,
    getVal: () => undefined,
    getLogUrl: () => '',
    setLogUrl() {},
    getXmlParam: () => xmlParam,
    setXmlParam(text) {
      xmlParam = text;
    },
    getconfigurlTest: () => '',
    getNextScriptlist: () => [],
    setglobalobj() {},
    enableTimer() {},
    userMode() {},
    ...changes,
  };
}
