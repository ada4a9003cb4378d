import { loader } from '#engine/io/Loader';
import type { XmlDocument } from '#engine/io/XmlDocument';
import { GlobalConfig } from '../GlobalConfig.ts';

/** What each parameter of an installed app or of the version endpoint sets, by the name that it has there. */
const setters = {
  appsize: setNumber((size) => {
    GlobalConfig.appsize = size;
  }),
  cdnurl(text: string) {
    GlobalConfig.cdnURL = text;
  },
  cfg_sdk_platform_desc_banhao(text: string) {
    GlobalConfig.cfg_sdk_platform_desc_banhao = text;
  },
  cfg_sdk_platform_desc_desc(text: string) {
    GlobalConfig.cfg_sdk_platform_desc_desc = text;
  },
  common_ui(text: string) {
    GlobalConfig.common_ui = text;
  },
  devicecpid(text: string) {
    GlobalConfig.device_cpid = text;
  },
  gameplatform(text: string) {
    GlobalConfig.PlatName = text;
  },
  guajiindex: setNumber((variant) => {
    GlobalConfig.guajiindex = variant;
  }),
  issimu(text: string) {
    GlobalConfig.IsSimu = text === 'true';
  },
  login_bg_type: setNumber((type) => {
    GlobalConfig.login_bg_type = type;
  }),
  notice_pop(text: string) {
    GlobalConfig.notice_pop = text === 'true';
  },
  privacy_checked(text: string) {
    GlobalConfig.privacy_checked = text === 'true';
  },
  privacy_pop(text: string) {
    GlobalConfig.privacy_pop = text === 'true';
  },
  reviewstatus(text: string) {
    GlobalConfig.reviewstatus = text;
  },
  serverinfo(text: string) {
    GlobalConfig.UpdateUrl = text;
  },
  simu_serverlists(text: string) {
    GlobalConfig.SimuPlatName = text;
  },
  staistics(text: string) {
    loader.gathersStatistics ||= text === 'true';
  },
  version(text: string) {
    GlobalConfig.gameVersion = text;
  },
  wiversion(text: string) {
    GlobalConfig.libVersion = text;
  },
};

export type ParameterName = keyof typeof setters;

/** A text that isn't a number leaves what was. */
function setNumber(set: (value: number) => void): (text: string) => void {
  return (text) => {
    const value = Number(text);
    if (!Number.isNaN(value)) set(value);
  };
}

/** Sets what the source has; a parameter that it lacks stays as it was. */
export function applyParameters(
  names: readonly ParameterName[],
  read: (name: ParameterName) => string | null | undefined,
): void {
  for (const name of names) {
    const text = read(name);
    if (text) setters[name](text);
  }
}

/** Documents yield to pages and apps in what these have chosen. */
export function applyDocument(names: readonly ParameterName[], document: XmlDocument): void {
  const chosen: Partial<Record<ParameterName, boolean>> = {
    guajiindex: GlobalConfig.guajiindex > 0,
    common_ui: GlobalConfig.common_ui !== '',
  };
  applyParameters(names, (name) => (chosen[name] ? null : document.text(name)));
}
