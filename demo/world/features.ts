import type { Feature } from '../server/World.ts';
import { arena } from './arena.ts';
import { attributes } from './attributes.ts';
import { bag } from './bag.ts';
import { bookMissions } from './bookMissions.ts';
import { broadcast } from './broadcast.ts';
import { campaign } from './campaign.ts';
import { chat } from './chat.ts';
import { dailyCopies } from './dailyCopies.ts';
import { equip } from './equip.ts';
import { failedShop } from './failedShop.ts';
import { family } from './family.ts';
import { familyTask } from './familyTask.ts';
import { fighters } from './fighters.ts';
import { fights } from './fights.ts';
import { firstPay } from './firstPay.ts';
import { forge } from './forge.ts';
import { friend } from './friend.ts';
import { group } from './group.ts';
import { growth } from './growth.ts';
import { guide } from './guide.ts';
import { halos } from './halos.ts';
import { help } from './help.ts';
import { heroes } from './heroes.ts';
import { heroGrowth } from './heroGrowth.ts';
import { heroSouls } from './heroSouls.ts';
import { items } from './items.ts';
import { letter } from './letter.ts';
import { lineUp } from './lineUp.ts';
import { login } from './login.ts';
import { lottery } from './lottery.ts';
import { mainScreen } from './mainScreen.ts';
import { missions } from './missions.ts';
import { monthFunds } from './monthFunds.ts';
import { onlineRewards } from './onlineRewards.ts';
import { neighbours } from './others.ts';
import { packs } from './packs.ts';
import { payment } from './payment.ts';
import { plot } from './plot.ts';
import { profile } from './profile.ts';
import { rank } from './rank.ts';
import { ride } from './ride.ts';
import { settings } from './settings.ts';
import { sevenGoals } from './sevenGoals.ts';
import { shop } from './shop.ts';
import { sounds } from './sounds.ts';
import { taxes } from './taxes.ts';
import { treasure } from './treasure.ts';
import { trial } from './trial.ts';
import { welfare } from './welfare.ts';
import { words } from './words.ts';

/** Everything that the demo world can do. A new feature is a file beside this one and a line here. */
export const features: readonly Feature[] = [
  login,
  settings,
  sounds,
  profile,
  mainScreen,
  attributes,
  items,
  bag,
  heroes,
  heroGrowth,
  heroSouls,
  lineUp,
  halos,
  campaign,
  fighters,
  fights,
  arena,
  trial,
  equip,
  forge,
  ride,
  growth,
  dailyCopies,
  guide,
  plot,
  lottery,
  shop,
  failedShop,
  help,
  neighbours,
  missions,
  sevenGoals,
  bookMissions,
  onlineRewards,
  taxes,
  letter,
  rank,
  friend,
  chat,
  family,
  familyTask,
  payment,
  packs,
  firstPay,
  welfare,
  monthFunds,
  treasure,
  broadcast,
  group,
  words,
];
