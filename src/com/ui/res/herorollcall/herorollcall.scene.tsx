/*
 * Lays out the page of a featured hero with his missions and packs, and the pop-up that lists the
 * packs. All that depends on a plan sits in planBox, which starts hidden, while the tab bar lies
 * outside it and so stays in sight before a plan is shown. planBox covers the whole page, and
 * mouseThrough lets touches on its bare parts reach what is beneath. The row items give the layout
 * for one mission or one pack each.
 */
import {
  Box,
  Button,
  ClaimedStamp,
  embedded,
  fill,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  PaperPanel,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The same size as the HeroRollCallFastBuyGiftItem view; keep the two in step. On the page it
 * spans 510 to 700, which leaves 16 before the paper at 716.
 */
const FastBuy = embedded('HeroRollCallFastBuyGiftItem', {
  width: 270,
  height: 190,
});

/** The hero of a plan at the left, what he is like and a pack at the right, and the missions of his stage. */
export const HeroRollCallTaskDialog = (
  <Page title="今日名将">
    <Box name="planBox" {...fill} mouseThrough visible={false}>
      <Box name="heroBox" left={0} width={440} top={170} height={540} mouseEnabled={false}>
        <Sprite name="heroImg" x={215} />
      </Box>
      <Image name="imgRare" height={44} left={440} top={186} />
      <Label name="txtName" style="picture" fontSize={34} left={540} top={186} />
      <Box name="starBox" left={440} top={244} width={260} height={36} />
      <Label name="txtLevel" style="picture" fontSize={22} left={440} top={296} />
      <Label name="txtPower" style="picture" fontSize={22} color="yellow" left={520} top={296} />
      <Image name="imgMissing" skin="heroRollCall/missing.png" left={24} top={190} visible={false} />
      <Button name="btnGift" size={110} left={580} top={340}>
        <Label style="picture" text="礼包" centerX={0} bottom={2} zOrder={1} mouseEnabled={false} />
      </Button>
      <NightBox name="timeBox" width={270} height={40} left={430} top={458} visible={false}>
        <Label name="txtTime" style="night" centerX={0} centerY={0} />
      </NightBox>
      <FastBuy name="fastBuy" left={430} top={510} />
      <PaperPanel left={22} right={22} top={716} bottom={24} />
      <Label name="txtStage" style="heading" left={48} top={736} />
      <ProgressBar name="stageBar" width={500} left={130} top={740} />
      <ListArea name="listBox" left={40} right={40} top={784} bottom={40} />
    </Box>
    <ListArea name="tabBox" horizontal left={22} right={22} top={104} height={58} />
  </Page>
);

/**
 * The height is used up closely: the rewards end at 42 + 80 = 122 and the small button, 50 high,
 * begins at 190 - 10 - 50 = 130. A taller reward row would run into the button.
 */
export const HeroRollCallFastBuyGiftItem = (
  <View width={270} height={190}>
    <NightPanel {...fill} />
    <Label style="night" text="超值礼包" left={16} top={10} />
    <Label name="txtLeft" style="night" right={16} top={10} />
    <ListArea name="rewardBox" horizontal left={12} right={12} top={42} height={80} />
    <TextButton name="btnBuy" tone="yellow" size="small" centerX={0} bottom={10} />
  </View>
);

/**
 * The claimed stamp lies over the button: it spans 490 to 610 and the button 496 to 620. It starts
 * hidden, so showing it for a fetched reward goes together with hiding btnGet. The button has no
 * words of its own, which lets them follow the state of the mission.
 */
export const HeroRollCallTaskItem = (
  <View width={640} height={126}>
    <RowGround />
    <Label name="txtDesc" style="strong" left={20} top={12} />
    <Box name="rewardBox" left={20} top={44} width={330} height={72} />
    <ProgressBar name="bar" width={200} left={410} top={18} />
    <TextButton name="btnGet" size="small" right={20} bottom={16} />
    <ClaimedStamp name="imgFetched" width={120} right={30} centerY={0} visible={false} />
  </View>
);

/** The packs of a plan below its banner. */
export const HeroRollCallGiftDialog = (
  <Popup title="名将礼包" height={900}>
    <Image name="imgBanner" width={588} height={252} centerX={0} top={96} />
    <Image name="imgIcon" size={90} left={44} top={250} />
    <ListArea name="listBox" left={26} right={26} top={364} bottom={40} />
  </Popup>
);

/**
 * Widths are set so that neighbours don't touch. The name may grow to 20 + 142 = 162 before the
 * description at 170. The rewards end at 410, and the button begins at 588 - 20 - 140 = 428; its
 * width of 140 replaces the 124 of a small button, because TextButton applies its own attributes
 * last.
 */
export const HeroRollCallGiftItem = (
  <View width={588} height={156}>
    <RowGround />
    <Label name="txtName" style="heading" left={20} top={12} maxWidth={142} />
    <RichText name="htmlDesc" width={260} fontSize={18} left={170} top={18} />
    <Label name="txtLeft" style="strong" right={24} top={16} />
    <ListArea name="rewardBox" horizontal left={20} top={58} width={390} height={84} />
    <TextButton name="btnBuy" tone="yellow" size="small" width={140} right={20} bottom={28} />
  </View>
);
