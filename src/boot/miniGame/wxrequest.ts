import { overHttps } from '#core/host/BootShell';
import { XmlDocument } from '#engine/io/XmlDocument';
import { inflate } from '#engine/io/zlib';
import type { Answers } from '#engine/platform/miniGame/MiniGameApi';
import { decoded } from '../decoded.ts';
import type { PageShell } from '../shell/createBootShell.ts';

/** What the start needs of the mini-game host. */
export interface StartingHost {
  getFileSystemManager(): { readFileSync(path: string): ArrayBuffer };
  request(options: VersionRequest): unknown;
  loadSubpackage(options: { name: string } & Answers<unknown>): unknown;
  /** Told at the start and each time the game comes back to the foreground. */
  onShow(listener: (options: { query?: { scene?: string; cname?: string } }) => void): void;
}

interface VersionRequest extends Answers<{ statusCode: number; data: string }> {
  url: string;
  data: Record<string, string>;
  header: Record<string, string>;
  dataType: 'text';
}

/** The first tries follow as in pages. As nothing else could wake the game, it goes on trying. */
const retry = { quickTries: 5, quickMs: 1000, slowMs: 10_000 };

/** Seven digits tell where the second of two JSON texts begins. */
const offsetLength = 7;

/**
 * Starts a mini-game: keeps what the package says, asks for the operator's parameters, and then has the host load the part
 * of the package that holds engine, preloader and main script.
 */
export function wxrequest(
  shell: PageShell,
  host: StartingHost,
  {
    applibversion,
    platname,
    wiversion,
    cdnurl = '',
  }: Record<'applibversion' | 'platname' | 'wiversion', string> & {
    cdnurl?: string;
  },
): void {
  readPackage(shell, host.getFileSystemManager().readFileSync('config.bin'));
  shell.setAppLibVersion(applibversion);
  const faultOf = faultFinder();
  const loadCore = () => untilDone((fail) => host.loadSubpackage({ name: 'core', fail }));
  untilDone((fail) =>
    host.request({
      url: `${overHttps(shell.getUpdateUrl())}/${platname}/android/version.php`,
      data: { v: applibversion, w: wiversion, ...(cdnurl && { cdnurl }) },
      header: { 'content-type': 'text/plain', charset: 'utf-8' },
      dataType: 'text',
      success({ statusCode, data }) {
        const fault = faultOf(statusCode, data);
        if (fault) {
          fail(fault);
          return;
        }
        // The main program looks for them when it starts.
        shell.setXmlParam(data);
        loadCore();
      },
      fail,
    }),
  );
  host.onShow(({ query = {} }) => {
    shell.setSceneId(decoded(query.scene ?? ''));
    shell.setCnameId(decoded(query.cname ?? ''));
  });
}

/**
 * Tells what is wrong with an answer, if anything. A server in trouble may send its complaints in the place of the
 * parameters, with 200. If they come damaged again and again, that is the operator's slip, which keeps nobody out of the
 * game.
 */
function faultFinder(): (statusCode: number, text: string) => string | null {
  let damagedAnswers = 0;
  return (statusCode, text) => {
    if (statusCode !== 200) return `answer ${statusCode}`;
    const document = new XmlDocument(text);
    if (document.error) damagedAnswers++;
    const isOperatorsSlip = damagedAnswers >= retry.quickTries && document.text('appsize') !== null;
    return isOperatorsSlip ? null : document.error;
  };
}

/** Repeats what the network may refuse, each time after a pause. */
function untilDone(attempt: (fail: (reason: unknown) => void) => void, tries = 1): void {
  attempt((reason) => {
    console.log('加载平台信息失败', reason);
    setTimeout(() => untilDone(attempt, tries + 1), tries < retry.quickTries ? retry.quickMs : retry.slowMs);
  });
}

/** Both texts are plain ASCII, and these hosts have no `TextDecoder`. */
function readPackage(shell: PageShell, body: ArrayBuffer): void {
  const text = Array.from(inflate(new Uint8Array(body)), (byte) => String.fromCharCode(byte)).join('');
  const offset = Number(text.slice(0, offsetLength));
  shell.setIncludeObj(JSON.parse(text.slice(offsetLength, offset)));
  shell.setPropertyObj(JSON.parse(text.slice(offset)));
}
