/*
 * Builds request addresses from `GlobalConfig` and hands them to `ask` with a time limit and the
 * caller's callbacks. The configuration is read anew at each call, so it has to be filled in
 * before. Answers are passed on unparsed.
 */
import { GlobalConfig } from '#core/GlobalConfig';
import { engine } from '#engine/Engine';
import { ask } from '#engine/io/http';

const asText = { answer: 'text', timeoutMs: 4000 } as const;
const asBytes = { answer: 'buffer', timeoutMs: 8000 } as const;

type Answer<Content> = (content: Content) => void;

/**
 * Only values are encoded, so names have to be plain: `{ w: 'a b', v: 1 }` becomes "w=a%20b&v=1".
 */
function query(parameters: Record<string, string | number | boolean>): string {
  return Object.entries(parameters)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
}

/** What every request tells of this client. */
const client = () => ({
  channelnumber: 'all',
  device: GlobalConfig.deviceName,
  version: GlobalConfig.gameVersion,
  uuid: GlobalConfig.UUID,
  libver: GlobalConfig.libVersion,
  v: engine.clock.now(),
  applibver: GlobalConfig.applibVersion,
  appchild: GlobalConfig.appChildVersion,
});

/** The server that knows versions, notices, game servers and the roles of an account. */
export const updateServer = {
  versionParameters(onText: Answer<string>, onError: () => void): void {
    // Here `v` is a version, while in `client` it is the current time.
    const { UpdateUrl, PlatName, gameVersion: w, applibVersion: v, deviceName } = GlobalConfig;
    ask(`${UpdateUrl}/${PlatName}/${deviceName}/version.php?${query({ w, v })}`, asText, onText, onError);
  },

  notice(onText: Answer<string>, onError?: () => void): void {
    const { UpdateUrl, libVersion, PlatName: platform } = GlobalConfig;
    // Library version "12" asks for "B12.php".
    const file = libVersion === '' || libVersion === 'trunk' ? 'trunk' : `B${libVersion}`;
    const address = `${UpdateUrl}/notice2/${file}.php?${query({ platform, ...client() })}`;
    ask(address, asText, onText, onError);
  },

  serverList(onBody: Answer<ArrayBuffer>, onError: () => void): void {
    const { UpdateUrl, PlatName, ManulPlatName, SimuPlatName, IsSimu, appsize } = GlobalConfig;
    // With a manual platform, `PlatName` "all" leads to that platform and any other name to
    // "test". Without one `SimuPlatName` counts, even if `IsSimu` is off. The result goes into
    // both the path and the query.
    const platform = ManulPlatName ? (PlatName === 'all' ? ManulPlatName : 'test') : SimuPlatName;
    const forcetest = IsSimu || ManulPlatName !== '';
    const parameters = { platform, ...client(), forcetest, reviewindex: appsize };
    ask(`${UpdateUrl}/${platform}/serverlist3.php?${query(parameters)}`, asBytes, onBody, onError);
  },

  roleList(account: string, onBody: Answer<ArrayBuffer>, onError: () => void): void {
    const { UpdateUrl, PlatName: platform } = GlobalConfig;
    // Leaves out `client`, so the address holds no time and stays the same for an account.
    const address = `${UpdateUrl}/api/srvRoles.php?${query({ account, platform, sign: 'all' })}`;
    ask(address, asBytes, onBody, onError);
  },

  /** A page of the agreement server, such as "/privacy/". */
  agreement(path: string, onText: Answer<string>, onError: () => void): void {
    // The path is joined as it is, so it has to bring its own slashes.
    const address = `${GlobalConfig.agreementUrl}${path}?${query({ platform: GlobalConfig.PlatName })}`;
    ask(address, asText, onText, onError);
  },
};
