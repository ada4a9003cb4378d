import type { PageUser } from '#core/GlobalConfig';
import type { Build } from './Build.ts';

/** What the hosting page sets before the shell starts. Its values win over the shell's. */
interface PageGlobals {
  SERVER_CNF?: { PLAT_NAME?: string; STAT_URL?: string; OPEN_STAT?: string };
  DEVICE_CPID?: string;
}

const page = globalThis as PageGlobals;

type Held<Getter extends string, Setter extends string, Value> = Record<Getter, () => Value> &
  Record<Setter, (value: Value) => void>;

/** One value under the names by which pages and apps know it. `given` wins while it has something to say. */
function held<const Getter extends string, const Setter extends string, Value>(
  getter: Getter,
  setter: Setter,
  initial: Value,
  given: () => Value | undefined = () => undefined,
): Held<Getter, Setter, Value> {
  let current = initial;
  const get = () => given() || current;
  const set = (value: Value) => {
    current = value;
  };
  return { [getter]: get, [setter]: set } as Held<Getter, Setter, Value>;
}

/**
 * What the hosting page or app tells the client. It is written before the engine starts: both scripts of the client copy
 * it then and look no more. Some of it is kept for hosts alone.
 */
export function hostValues(build: Build) {
  const { agreementUrl, directGameHosts, gameHostEnding, centralGameHost, channelServices } = build;
  const addresses = { agreementUrl, directGameHosts, gameHostEnding, centralGameHost, ...channelServices };
  const values = new Map(Object.entries(addresses));
  const objects = new Map<string, unknown>();
  return {
    ...held('isDebug', 'setDebug', build.isDebug),
    ...held('isUserMode', 'setMode', build.isUserMode),
    ...held('isEnableDrawCell', 'setEnableDrawCell', false),

    ...held('getUpdateUrl', 'setUpdateUrl', build.updateUrl),
    ...held('getPlatName', 'setPlatName', build.platName, () => page.SERVER_CNF?.PLAT_NAME),
    ...held('getLogUrl', 'setLogUrl', ''),
    ...held('getconfigurlTest', 'setconfigurlTest', ''),

    ...held('getGameVersion', 'setGameVersion', build.gameVersion),
    ...held('getLibVersion', 'setLibVersion', build.libVersion),
    ...held('getPublishTime', 'setPublishTime', 0),
    ...held('getAppLibVersion', 'setAppLibVersion', ''),
    ...held('getAppChildVersion', 'setAppChildVersion', '-1'),

    ...held('getUserInfo', 'setUserInfo', null as { userdata?: PageUser } | null),
    ...held('getSdkInstance', 'setSdkInstance', null as unknown),
    ...held('getSdkGameInfo', 'setSdkGameInfo', null as unknown),
    ...held('isForceNoSdk', 'setIsForceNoSdk', false),
    ...held('getExtParam', 'setExtParam', null as unknown),
    ...held('getJsonPhpParam', 'setJsonPhpParam', null as unknown),
    ...held('getJsonJsParam', 'setJsonJsParam', null as unknown),
    ...held('getXmlParam', 'setXmlParam', null as string | null),

    ...held('getpctype', 'setpctype', 0),
    ...held('getMinModel', 'setMinModel', false),
    ...held('getIsVertical', 'setIsVertical', false),
    ...held('getmatrixy', 'setmatrixy', 0),
    ...held('getenableguide', 'setenableguide', true),

    ...held('getDeviceCPID', 'setDeviceCPID', '', () => page.DEVICE_CPID),
    ...held('getStatUrl', 'setStatUrl', '', () => page.SERVER_CNF?.STAT_URL),
    ...held('getOpenStat', 'setOpenStat', '', () => page.SERVER_CNF?.OPEN_STAT),

    // Mini-games: how the player came, and what the package brought.
    ...held('getSceneId', 'setSceneId', ''),
    ...held('getCnameId', 'setCnameId', ''),
    ...held('getIncludeObj', 'setIncludeObj', null as unknown),
    ...held('getPropertyObj', 'setPropertyObj', null as unknown),

    getVal: (key: string) => values.get(key),
    setVal: (key: string, value: string) => void values.set(key, value),
    getglobalobj: (key: string) => objects.get(key) ?? null,
    setglobalobj: (key: string, value: unknown) => void objects.set(key, value),
  };
}

export type HostValues = ReturnType<typeof hostValues>;
