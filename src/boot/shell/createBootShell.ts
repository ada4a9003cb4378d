import { BootProgress } from './BootProgress.ts';
import { BootStatistics } from './BootStatistics.ts';
import type { Build } from './Build.ts';
import { type HostValues, hostValues } from './hostValues.ts';
import { keepScreenOn } from './keepScreenOn.ts';
import { isWeixin, openApp, openapk } from './openApp.ts';
import { ScriptAddresses } from './ScriptAddresses.ts';
import { ScriptLoader } from './ScriptLoader.ts';

/** The shell as pages and apps see it. */
export type PageShell = ReturnType<typeof createBootShell>;

/**
 * The first program of every host: it holds what the host tells the client, loads the other scripts and moves the
 * page's bar meanwhile. The page starts it in this order: the lists of scripts, `init`, the timer, the first list.
 */
export function createBootShell(build: Build) {
  const values: HostValues = hostValues(build);
  const progress = new BootProgress();
  const addresses = new ScriptAddresses(build.contentUrl, values.setmatrixy);
  const statistics = new BootStatistics(values);
  const loader = new ScriptLoader(addresses, progress, statistics);
  let first: string[] = [];
  let next: string[] = [];
  const load = loader.load.bind(loader);

  return {
    ...values,

    // Where the scripts lie.
    getCdnUrl: () => addresses.getCdnUrl(),
    setCdnUrl: (url: string) => addresses.setCdnUrl(url),
    getAbsUrl: () => addresses.getAbsUrl(),
    setAbsUrl: (url: string) => addresses.setAbsUrl(url),
    setNewEst: (isNewest: boolean) => addresses.setNewEst(isNewest),
    replaceurl: (url: string) => addresses.replaceurl(url),
    appcall: () => addresses.isAppAsked,
    setappcall(isAsked: boolean) {
      addresses.isAppAsked = isAsked;
    },

    // The scripts: the first list at once, the next one when the login dialog is there.
    getScriptlist: () => first,
    setScriptlist(urls: string[]) {
      first = urls;
    },
    getNextScriptlist: () => next,
    setNextScriptlist(urls: string[]) {
      next = urls;
    },
    userMode: load,
    developerMode: load,

    // The page's bar.
    init: () => progress.init(first.length || 2),
    enableTimer: (isOn: boolean) => progress.enableTimer(isOn),
    startPercent: () => progress.startPercent(),

    enableNoSleep: keepScreenOn,
    /** Hosts have taken from the package's own object what they need. */
    clearsomething: () => values.setPropertyObj(null),
    openApp,
    openapk,
    isWeixin,
  };
}
