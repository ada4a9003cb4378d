import { decoded } from '../../decoded.ts';
import type { ESdkSupportFunc } from '../sdkNames.ts';
import { H5SdkBaseAdapter } from './H5SdkBaseAdapter.ts';

/** What the channel's page knows of the player. */
interface PlayerData {
  /** 1: follows the official account. */
  focus?: string | number;
  isInvite?: string | number;
  svip?: string | number;
  /** 0: hasn't added the service for the best payers. */
  svip_add?: string | number;
  /** The account that has invited the player. */
  fuid?: string;
  /** Encoded as in addresses. */
  svip_img?: string;
  qhchannel?: string;
}

interface ChannelPage {
  follow(): void;
  share(): void;
  addSVIP(): void;
  openSVIP(): void;
}

const page = globalThis as { KbMlSdk?: PlayerData; tbsdk?: ChannelPage };

/** This channel shows age and agreements on its own page. */
const channelWithAgreements = 'st123456';

const isSet = (value: unknown) => Boolean(value) && value !== '0';

/** Adds what this channel offers beside the game: following, inviting, a service for the best payers. */
export class H5SdkTolboAdapter extends H5SdkBaseAdapter {
  override checkSdkSupportFunc(funcName: ESdkSupportFunc): boolean {
    const player = page.KbMlSdk;
    if (!player) console.error('The page tells nothing of the player');
    else if (funcName === 'openFocusDialog') return !Number.isNaN(Number(player.focus));
    else if (funcName === 'openInviteDialog') return isSet(player.isInvite);
    else if (funcName === 'openSvipDialog') return isSet(player.svip);
    return false;
  }

  override callSdkFunc(funcName: ESdkSupportFunc): unknown {
    const { tbsdk: channel, KbMlSdk: player = {} } = page;
    if (!channel) {
      console.error('The page has no channel object');
      return null;
    }
    switch (funcName) {
      case 'openFocusDialog':
        return follow(channel, Number(player.focus));
      case 'openInviteDialog':
        channel.share();
        return null;
      case 'openSvipDialog':
        if (Number(player.svip_add ?? 1) === 0) channel.addSVIP();
        else channel.openSVIP();
        return null;
      case 'getInvitePlayer':
        return player.fuid || null;
      case 'getSvipIconUrl':
        return decoded(player.svip_img ?? '');
      case 'notShowAgeTip':
      case 'notShowUserAgree':
        return hasOwnAgreements(player) || null;
      default:
        return null;
    }
  }
}

/** Returns whether the player follows already, and may have the reward. */
function follow(channel: ChannelPage, focus: number): boolean | null {
  if (Number.isNaN(focus)) return null;
  if (focus !== 1) channel.follow();
  return focus === 1;
}

function hasOwnAgreements({ qhchannel }: PlayerData): boolean {
  const asked = new URLSearchParams(globalThis.location?.search).get('qhchannel');
  return [asked, qhchannel].includes(channelWithAgreements);
}
