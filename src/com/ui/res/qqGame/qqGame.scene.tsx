/*
 * Two pages of privileges, built alike: a poster, tabs, and a viewBox below that takes the content
 * of the chosen tab. The views therefore have no size of their own but fill the box, and since
 * that box runs from edge to edge, they bring their own margins of 22.
 */
import {
  Box,
  ClaimedStamp,
  fill,
  Image,
  Label,
  NightBox,
  Page,
  PaperList,
  PaperPanel,
  RichText,
  RowBox,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** For subscribers: what they get, and the way to subscribe. */
export const QQGameBlueDiamonPanel = (
  <Page title="贵族特权" poster={{ skin: 'res/ui/qqGame/bg_3.png' }}>
    <Image name="imgState" left={40} top={318} />
    <Label name="linkTxt" style="picture" text="了解更多特权" underline mouseEnabled right={34} top={262} />
    <TextButton name="btnYear" width={170} label="年费贵族" right={212} top={300} />
    <TextButton name="btnOpen" tone="yellow" width={170} right={30} top={300} />
    <Box name="tabBox" left={36} top={388} width={660} height={60} />
    <Box name="viewBox" left={0} right={0} top={444} bottom={130} />
  </Page>
);

/** For those who come from the game hall. */
export const QQGamePanel = (
  <Page title="大厅特权" poster={{ skin: 'res/ui/qqGame/bg_5.png' }}>
    <Box name="tabBox" left={36} top={388} width={660} height={60} />
    <Box name="viewBox" left={0} right={0} top={444} bottom={216} />
    <NightBox left={22} right={22} bottom={124} height={84}>
      <RichText name="supportTxt" style="night" fontSize={18} leading={6} left={20} right={20} top={14} height={60} />
    </NightBox>
  </Page>
);

/**
 * A row that tells of one gift. Places count from 0 with a step of 152, so the rows start at 20,
 * 172 and 324, and a height of 144 leaves 8 between them.
 */
const Privilege = ({ place, title, text, button }: { place: number; title: string; text: string; button: string }) => (
  <RowBox left={40} right={40} top={20 + place * 152} height={144}>
    <Label style="heading" text={title} left={26} top={30} />
    <Label style="body" text={text} left={26} top={80} />
    <TextButton name={button} size="small" label="查 看" right={22} centerY={0} />
  </RowBox>
);

/**
 * The button names differ per row, as they are what tells the three gifts apart.
 */
export const QQGameBlueIntroView = (
  <View {...fill}>
    <PaperPanel left={22} right={22} top={0} bottom={0} />
    <Privilege place={0} title="新手礼包" text="开通贵族即可领取一次" button="btnGift" />
    <Privilege place={1} title="每日礼包" text="等级越高，每日礼包越丰厚" button="btnDay" />
    <Privilege place={2} title="等级礼包" text="主公升级，贵族另有好礼" button="btnLv" />
  </View>
);

/**
 * Title and button have no text here, so one layout can serve several gifts.
 */
export const QQGiftView = (
  <View {...fill}>
    <PaperPanel left={22} right={22} top={0} height={440} />
    <Label name="titleTxt" style="heading" centerX={0} top={30} />
    <Box name="listBox" left={60} right={60} top={84} height={220} />
    <TextButton name="btn" tone="yellow" size="large" centerX={0} top={334} />
  </View>
);

/**
 * Its list is 676 wide and leaves 18 on both sides of a 640 wide row.
 */
export const QQGiftListView = (
  <View {...fill}>
    <PaperList name="listBox" left={22} right={22} top={0} bottom={0} />
  </View>
);

/**
 * The title starts at 22 like the first badge. A row with badges needs it further right, past 52
 * for one and past 86 for both.
 */
export const QQGiftItem = (
  <View width={640} height={140}>
    <RowGround />
    <Image name="imgBadge" size={30} left={22} top={12} />
    <Image name="imgYear" size={30} left={56} top={12} />
    <Label name="titleTxt" style="strong" left={22} top={14} />
    <Box name="goodsBox" left={22} width={440} height={84} top={48} />
    <TextButton name="btn" tone="yellow" size="small" label="领 取" right={18} centerY={0} />
    <ClaimedStamp name="imgFetched" right={24} centerY={0} />
  </View>
);
