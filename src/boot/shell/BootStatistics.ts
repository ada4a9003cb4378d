import { finishKey } from '#core/host/BootShell';
import type { HostValues } from './hostValues.ts';
import { nativeParameter } from './ScriptAddresses.ts';

/** Tells the operator how far new players get while the scripts load. */
export class BootStatistics {
  private readonly values: HostValues;

  constructor(values: HostValues) {
    this.values = values;
  }

  /** Never stands in the way of the load: whatever goes wrong here is only logged. */
  reportStat(address: string, step: 'start' | 'finish'): void {
    try {
      const script = scriptOf(address);
      if (script && this.isWanted()) this.send(`${step}_${script}`);
    } catch (error) {
      console.warn('The start can not be reported', error);
    }
  }

  private isWanted(): boolean {
    return this.values.getOpenStat() !== 'false' && localStorage.getItem(finishKey) !== 'true';
  }

  private send(state: string): void {
    this.askApp();
    const { getDeviceCPID, getPlatName, getStatUrl } = this.values;
    const platform = getPlatName();
    const body = `device_cpid=${getDeviceCPID()}&platform_id=${platform}&channel_name=${platform}&state=${state}`;
    const headers = { 'Content-type': 'application/x-www-form-urlencoded' };
    // Browsers call a request cancelled whose answer nobody reads.
    fetch(`${getStatUrl()}stat/beforeReg`, { method: 'POST', headers, body })
      .then((answer) => answer.text())
      .catch(() => {});
  }

  /** The app knows its device. Answers that come late count for the next report. */
  private askApp(): void {
    const native = globalThis.nativeRuntime;
    if (!native) return;
    const { setDeviceCPID, setStatUrl, setPlatName } = this.values;
    if (native.os === 'android') {
      const update = native.createClass('m3.AutoUpdate');
      const ask = (name: string, set: (value: string) => void) => {
        const answer = update.call('getProperty', name);
        if (answer) set(answer);
      };
      ask('devicecpid', setDeviceCPID);
      ask('staturl', setStatUrl);
      ask('gameplatform', setPlatName);
      return;
    }
    const bridge = native.createClass('F8LuaObjectCBridg');
    bridge.callWithBack(setDeviceCPID, 'getDeviceCPID');
    bridge.callWithBack(setStatUrl, 'getStatURL');
    const platform = nativeParameter(native, 'gameplatform');
    if (platform) setPlatName(platform);
  }
}

/** Only the two scripts that take their time are reported. */
function scriptOf(address: string): string | null {
  if (address.includes('vela.')) return 'velajs';
  return address.includes('js/bundle.') ? 'bundlejs' : null;
}
