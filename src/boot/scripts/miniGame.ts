/** What a mini-game host runs first: the shell, which then lets the host load everything else from the package. */
import { miniGameHost } from '../miniGame/miniGameHost.ts';
import { type StartingHost, wxrequest } from '../miniGame/wxrequest.ts';
import { release } from '../shell/Build.ts';
import { createBootShell } from '../shell/createBootShell.ts';

const shell = createBootShell(release);
globalThis.BootShell = shell;
const { api } = miniGameHost()!;
shell.setglobalobj('wx', api);
wxrequest(shell, api as unknown as StartingHost, {
  applibversion: release.libVersion,
  platname: release.platName,
  wiversion: release.gameVersion,
});
