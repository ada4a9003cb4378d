import {
  AddButton,
  Box,
  embedded,
  fill,
  Image,
  Label,
  NightBox,
  NightPanel,
  ProgressBar,
  RichText,
  Screen,
  Shade,
  sinking,
  TextButton,
  TopInsAuto,
  TurnButtons,
  View,
} from '../kit.tsx';

const LotteryDraws = embedded('LotteryDrawsView', { width: 676, height: 236 });
const LotteryScore = embedded('LotteryScoreView', { width: 440, height: 72 });
const LotteryWishes = embedded('LotteryWishesView', { width: 226, height: 206 });
const LotteryLinks = embedded('LotteryLinksView', { width: 124, height: 182 });
const DirectPay = embedded('GoodsPathButtonItem', { width: 128, height: 156 });

/** The tavern: a row of banners leads to the ways of recruiting, each a page of its own. */
export const LotteryDialog = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    {/* The main tab bar stays below. */}
    <Box name="viewBox" left={0} right={0} top={0} bottom={78} />
    <TopInsAuto name="topIns" title="酒 馆" top={0} />
    <Box name="tabBox" left={0} right={0} top={92} height={176} />
    <TurnButtons size={48} edge={2} top={156} />
  </Screen>
);

/** A way of recruiting. Its sides are free, so that neighbours, which overlap, show their whole banners. */
export const LotteryTabBarItem = (
  <View width={360} height={176} mouseThrough>
    <Image name="bgImg" width={300} height={176} centerX={0} />
    <Image name="imgTitle" scale={0.85} centerX={0} bottom={8} />
    <NightBox name="lockBg" left={30} right={30} bottom={0} height={44}>
      <RichText name="htmlLockDesc" style="night" width={290} height={28} align="center" centerX={0} top={8} />
    </NightBox>
  </View>
);

const Price = ({ icon, text, add, x }: { icon: string; text: string; add: string; x: number }) => (
  <Box x={x} y={44} width={232} height={48}>
    <Image name={icon} size={44} left={30} top={2} />
    <Label name={text} style="strong" left={82} top={10} />
    <AddButton name={add} size={44} right={14} top={2} />
  </Box>
);

/** One draw or ten: what they cost, what they must bring, and when the next one is free. */
export const LotteryDrawsView = (
  <View width={676} height={236}>
    <RichText name="htmlDesc" style="strong" color="onNight" width={676} height={32} align="center" top={0} />
    <Price icon="btn1Icon" text="btn1PriceTxt" add="btnAdd1" x={76} />
    <Price icon="btn2Icon" text="btn2PriceTxt" add="btnAdd2" x={368} />
    <TextButton name="btn1" size="large" label="招募1次" x={76} y={100} />
    <TextButton name="btn10" tone="yellow" size="large" label="招募10次" x={368} y={100} />
    <RichText name="txtTime" style="night" width={280} height={26} align="center" x={52} y={192} />
  </View>
);

/** Draws fill a box; the next one follows when it has been opened. */
export const LotteryScoreView = (
  <View width={440} height={72}>
    <Label style="picture" text="招募积分" left={0} top={4} />
    <ProgressBar name="progressUI" width={350} height={24} left={0} top={36} />
    <Box name="boxEff" size={72} right={0} top={0} mouseEnabled />
    <Image name="imgBox" skin="res/goods/box_9.png" size={72} right={0} top={0} mouseEnabled />
  </View>
);

/** The heroes that the player wishes for, and the way to change them. */
export const LotteryWishesView = (
  <View width={226} height={206}>
    <NightPanel {...fill} />
    <Label style="strong" color="marked" text="心愿单" left={16} top={14} />
    <TextButton name="btnReset" size="small" width={88} height={44} label="更 换" right={8} top={6} />
    <Box name="wishListBox" left={12} right={12} top={60} height={130} />
    <Label name="openingTxt" style="picture" fontSize={18} centerX={0} bottom={18} />
  </View>
);

/** What is worth knowing before a draw. */
export const LotteryLinksView = (
  <View width={124} height={182}>
    <TextButton name="btnHelp" size="small" label="奖励预览" top={0} />
    <TextButton name="btnShop" size="small" label="武将商店" top={66} />
    <TextButton name="btnUnlockHero" size="small" label="神将来访" top={132} />
  </View>
);

const Controls = ({ hasScore = false }: { hasScore?: boolean }) => (
  <>
    <NightPanel name="ground" left={-6} right={-6} bottom={-6} height={hasScore ? 352 : 270} />
    {hasScore ? <LotteryScore name="score" centerX={0} bottom={262} /> : null}
    <LotteryDraws name="draws" centerX={0} bottom={12} />
  </>
);

/** Normal and high recruitment. */
export const LotterySubNormalView = (
  <View width={720} height={1280} {...fill}>
    <Image name="roleImg" centerX={0} centerY={0} />
    <Box name="roleImg2" size={10} centerX={0} bottom={330} />
    <Image name="imgTitle" left={20} top={276} />
    <LotteryLinks name="links" left={16} top={346} />
    <LotteryWishes name="wishes" right={16} top={276} />
    <DirectPay name="offer" right={16} bottom={370} />
    <Controls hasScore />
  </View>
);

/** The camp of a nation. */
export const LotterySubNationView = (
  <View width={720} height={1280} {...fill}>
    <Image skin="res/ui/lottery/lottery_bg_2.png" centerX={0} centerY={0} />
    {/* The leader is drawn down to the knees: the cards hide where he ends. */}
    <Box name="roleImg2" size={10} centerX={0} bottom={545} />
    <Box name="campLight" size={10} centerX={0} bottom={486} />
    <Box name="boxHeros" left={0} right={0} height={250} bottom={366} />
    <LotteryLinks name="links" left={16} top={276} />
    <LotteryWishes name="wishes" right={16} top={276} />
    <DirectPay name="offer" right={16} top={488} />
    <Box name="bobyBox" left={0} right={0} bottom={0} height={352}>
      <Controls hasScore />
    </Box>
    <Label name="descTxt" style="title" color="onNightStrong" centerX={0} bottom={170} />
  </View>
);

/** A nation to recruit from. */
export const LotteryNationItem = (
  <View width={186} height={248}>
    <Image name="nationIcon" width={186} height={248} />
    <Shade name="nationMask" left={4} right={4} top={4} bottom={4} />
    <Image name="openIcon" skin="common/city_lock.png" centerX={0} centerY={0} />
    <Label name="desc" style="picture" centerX={0} bottom={30} />
  </View>
);

/** Above the main tab bar. Half of what the hall is higher shows more of the prizes. */
const inHall = (top: number) => sinking(top, 1 / 2, 1202);

/** War souls. */
export const LotterySubSoulView = (
  <View width={720} height={1280} {...fill}>
    <Image skin="res/ui/lottery/lottery_bg_3.png" centerX={0} centerY={0} />
    <Box name="effSpr" size={10} centerX={0} {...inHall(660)} />
    <NightPanel left={22} right={22} {...inHall(652)} bottom={280} />
    <Box name="listBox" left={40} right={40} {...inHall(666)} bottom={292} />
    <DirectPay name="offer" right={16} {...inHall(476)} />
    <Controls />
  </View>
);
