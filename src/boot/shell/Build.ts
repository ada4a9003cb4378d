/** How the client was built, and whom it asks. Pages and apps may set other values before the client starts. */
export interface Build {
  isDebug: boolean;
  /** Off: nothing comes from a cache. */
  isUserMode: boolean;
  /** Empty for the page's own server. */
  updateUrl: string;
  agreementUrl: string;
  /** How mini-games reach game servers; see the file `.env`. */
  directGameHosts: string;
  gameHostEnding: string;
  centralGameHost: string;
  /** Whom mini-games of some channels ask, by the names of the settings. */
  channelServices: Readonly<Record<string, string>>;
  platName: string;
  /** The folder of scripts and resources. */
  contentUrl: string;
  gameVersion: string;
  libVersion: string;
}

/** What players get. Each setting is written out, since the build puts its value in that place. */
export const release: Build = {
  isDebug: false,
  isUserMode: true,
  updateUrl: import.meta.env.VITE_UPDATE_URL,
  agreementUrl: import.meta.env.VITE_AGREEMENT_URL,
  directGameHosts: import.meta.env.VITE_DIRECT_GAME_HOSTS,
  gameHostEnding: import.meta.env.VITE_GAME_HOST_ENDING,
  centralGameHost: import.meta.env.VITE_CENTRAL_GAME_HOST,
  channelServices: {
    loginVerifyUrl: import.meta.env.VITE_LOGIN_VERIFY_URL,
    ip_lookup_host: import.meta.env.VITE_IP_LOOKUP_HOST,
    rinta_api_host: import.meta.env.VITE_RINTA_API_HOST,
    rinta_main_host: import.meta.env.VITE_RINTA_MAIN_HOST,
    wx_subscribe_templates: import.meta.env.VITE_SUBSCRIBE_TEMPLATES,
  },
  platName: import.meta.env.VITE_PLATFORM,
  contentUrl: import.meta.env.VITE_CONTENT_URL,
  gameVersion: import.meta.env.VITE_GAME_VERSION,
  libVersion: import.meta.env.VITE_LIB_VERSION,
};

export const development: Build = { ...release, isDebug: true, isUserMode: false };
