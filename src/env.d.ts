/// <reference types="vite/client" />

/** The settings of the file `.env`. */
interface ImportMetaEnv
  extends Readonly<
    Record<
      | 'VITE_CONTENT_URL'
      | 'VITE_TEST_CONTENT_URLS'
      | 'VITE_UPDATE_URL'
      | 'VITE_PLATFORM'
      | 'VITE_AGREEMENT_URL'
      | 'VITE_DIRECT_GAME_HOSTS'
      | 'VITE_GAME_HOST_ENDING'
      | 'VITE_CENTRAL_GAME_HOST'
      | 'VITE_LOGIN_VERIFY_URL'
      | 'VITE_IP_LOOKUP_HOST'
      | 'VITE_RINTA_API_HOST'
      | 'VITE_RINTA_MAIN_HOST'
      | 'VITE_SUBSCRIBE_TEMPLATES'
      | 'VITE_GAME_VERSION'
      | 'VITE_LIB_VERSION',
      string
    >
  > {}
