import { XmlDocument } from '#engine/io/XmlDocument';
import type { NativeClass, NativeRuntime } from '#engine/platform/NativeRuntime';
import { GlobalConfig } from '../GlobalConfig.ts';
import { applyDocument, applyParameters, type ParameterName } from './parameters.ts';

const androidNames: readonly ParameterName[] = [
  'cdnurl',
  'serverinfo',
  'gameplatform',
  'simu_serverlists',
  'issimu',
  'reviewstatus',
  'appsize',
  'staistics',
  'cfg_sdk_platform_desc_banhao',
  'cfg_sdk_platform_desc_desc',
  'guajiindex',
  'common_ui',
  'devicecpid',
];

const iosNames: readonly ParameterName[] = [
  'serverinfo',
  'cdnurl',
  'gameplatform',
  'reviewstatus',
  'guajiindex',
  'common_ui',
  'cfg_sdk_platform_desc_banhao',
  'cfg_sdk_platform_desc_desc',
  'staistics',
  'appsize',
  'simu_serverlists',
  'issimu',
];

/** Asks the app for Android, method by method. An empty answer leaves what was. */
export function readAndroidApp(native: NativeRuntime): void {
  const device = native.createClass('m3.GameUtils');
  const activity = native.createClass('m3.MainActivity');
  const update = native.createClass('m3.AutoUpdate');
  if (hasNotch(device.call('notchInfo'))) GlobalConfig.setNotch();
  GlobalConfig.UUID = device.call('getUUID') || GlobalConfig.UUID;
  GlobalConfig.hardwareinfo = ['getCpuArchitecture', 'getSystemModel', 'getDeviceBrand', 'getDeviceHardWare']
    .map((method) => device.call(method))
    .join('#');
  GlobalConfig.applibVersion = activity.call('getProperty', 'AppVersion') || GlobalConfig.applibVersion;
  GlobalConfig.appChildVersion = activity.call('getProperty', 'ChildVersion') || GlobalConfig.appChildVersion;
  GlobalConfig.IsDebug = String(activity.call('isDebug')) === 'true';
  applyParameters(androidNames, (name) => update.call('getProperty', name));
}

function hasNotch(answer: string): boolean {
  // What the app answers when the method failed is the name of an exception, not JSON.
  if (typeof answer !== 'string' || answer === '' || answer.includes('.lang.')) return false;
  try {
    return JSON.parse(answer)?.is === true;
  } catch {
    console.warn('The app tells of the notch in no known way:', answer);
    return false;
  }
}

/** Reads the document that came with the app for iOS, and asks the app for what only it knows. */
export function readIosApp(native: NativeRuntime): void {
  const bridge = native.createClass('F8LuaObjectCBridg');
  if (native.deviceId) GlobalConfig.UUID = native.deviceId;
  else askLater(bridge, 'getUUID', 'UUID');
  askLater(bridge, 'getDeviceCPID', 'device_cpid');
  GlobalConfig.applibVersion = native.appLibVersion;
  GlobalConfig.appChildVersion = native.appChildVersion || GlobalConfig.appChildVersion;
  if (native.versionXml) applyDocument(iosNames, new XmlDocument(native.versionXml));
}

/** The answer comes when it comes; until then what the page said holds. */
function askLater(bridge: NativeClass, method: string, field: 'UUID' | 'device_cpid'): void {
  bridge.callWithBack((answer) => {
    GlobalConfig[field] = answer || GlobalConfig[field];
  }, method);
}

const webViewNames: readonly ParameterName[] = [
  'serverinfo',
  'cdnurl',
  'gameplatform',
  'simu_serverlists',
  'reviewstatus',
  'wiversion',
  'version',
  'guajiindex',
  'common_ui',
  'cfg_sdk_platform_desc_banhao',
  'cfg_sdk_platform_desc_desc',
  'devicecpid',
  'appsize',
];

/** Reads what an app for iOS gives the page that it shows. */
export function readWebViewApp(text: string): void {
  let values: Record<string, unknown>;
  try {
    values = Object(JSON.parse(text));
  } catch (error) {
    console.error("The app's parameters are no JSON", error);
    return;
  }
  applyParameters(webViewNames, (name) => String(values[name] ?? ''));
  // These can only be switched on.
  GlobalConfig.IsSimu ||= String(values.issimu) === 'true';
  GlobalConfig.Iswkwebview ||= String(values.iosnativetype) === '2';
}
