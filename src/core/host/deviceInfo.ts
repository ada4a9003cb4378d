import { host } from '#engine/platform/host';
import { dialogs } from '#engine/ui/dialogs';
import { GlobalConfig } from '../GlobalConfig.ts';

/** The device as the login request describes it, for the operator's support. */
export function getDeviceInfo(): string {
  return JSON.stringify({
    ...systemInfo(),
    pixelRatio: host.pixelRatio,
    scalex: dialogs.dialogScaleX,
    scaley: dialogs.dialogScaleY,
    devicew: GlobalConfig.DeviceW,
    deviceh: GlobalConfig.DeviceH,
    bwith: host.browserWidth,
    bheight: host.browserHeight,
    bcwith: host.clientWidth,
    bcheight: host.clientHeight,
    hardwareinfo: GlobalConfig.isAppAndroid ? GlobalConfig.hardwareinfo : undefined,
  });
}

function systemInfo(): object {
  const { native } = host;
  if (!native) return { userAgent: host.userAgent };
  return {
    totalmem: native.memory.total,
    usedmem: native.memory.used,
    avalidmem: native.memory.available,
    networktype: native.networkType,
    runtimeversion: native.version,
    ostype: native.os,
    appversion: native.appVersion,
    applocalversion: native.appLocalVersion,
    deviceinfo: native.deviceInfo,
  };
}
