/*
 * Lays out a hero's skins: the page to look through them, a cell for the row, the announcement of
 * a new one and a popup that offers one for a price. On the page changebtn and goBtn share one
 * place and both start hidden, so the chosen skin decides which is shown. taskbox is 188 high,
 * exactly as high as a cell. Most parts hang from the foot of the page, so they keep their
 * distances to one another when its height changes.
 */
import {
  Box,
  Button,
  CloseHint,
  fill,
  Image,
  Label,
  NightPanel,
  Page,
  PaperPanel,
  PayButton,
  Popup,
  RichText,
  Screen,
  TextButton,
  View,
} from '../kit.tsx';

/** The hero in the chosen skin, as a portrait and as he fights; what it gives; and all his skins in a row. */
export const HeroSkinDialog = (
  <Page title="武将时装">
    <Box name="heroImg" centerX={20} bottom={508} />
    {/* In the only corner that neither cloaks nor panels reach */}
    <NightPanel left={22} top={104} width={168} height={180} />
    <Box name="showhero" left={106} top={266} scaleX={0.84} scaleY={0.84} />
    <Button name="leftBtn" skin="common/btn_left.png" left={14} bottom={760} />
    <Button name="rightBtn" skin="common/btn_right.png" right={14} bottom={760} />
    <NightPanel left={22} right={22} bottom={366} height={150} />
    <Label name="skinNameTxt" style="name" color="yellow" centerX={0} bottom={472} />
    <Label name="infotxt" style="night" maxWidth={636} centerX={0} bottom={434} />
    <RichText name="desctxt" style="night" width={620} align="center" centerX={0} bottom={384} />
    <Label name="cdTime" style="picture" right={40} bottom={480} />
    <Box name="taskbox" left={0} right={0} bottom={144} height={188} />
    <Button name="skinLeftBtn" skin="common/btn_left.png" left={120} bottom={48} />
    <Button name="skinRightBtn" skin="common/btn_right.png" right={120} bottom={48} />
    <TextButton name="changebtn" tone="yellow" size="large" label="更 换" centerX={0} bottom={36} visible={false} />
    <TextButton name="goBtn" tone="yellow" size="large" label="解 锁" centerX={0} bottom={36} visible={false} />
  </Page>
);

/**
 * The order matters: the half-clear mask lies over the portrait, while the signs and texts come
 * after it and stay bright. Mask, worn sign and new sign all start visible, so whoever fills a
 * cell has to set each of them, also to hidden; otherwise a plain skin would look masked, worn and
 * new at once.
 */
export const HeroSkinItem = (
  <View width={140} height={188}>
    <NightPanel {...fill} />
    <Image name="rolepic" width={129} height={172} left={6} top={8} />
    <Image name="maskpic" skin="common/guide_mask_bg.png" alpha={0.5} left={6} right={6} top={8} bottom={8} />
    <Image name="apparelpic" skin="heroSkin/worn.png" left={6} top={6} />
    <Image name="newIcon" skin="heroSkin/new.png" right={2} top={2} />
    <Label name="openDescTxt" style="picture" fontSize={15} maxWidth={128} align="center" centerX={0} bottom={36} />
    <Label name="nameTxt" style="picture" fontSize={20} maxWidth={128} centerX={0} bottom={10} />
  </View>
);

/** A new skin: a tap anywhere goes on. */
export const HeroSkinActiviteDialog = (
  <Screen>
    <Image skin="heroSkin/light.png" width={720} height={900} centerX={0} centerY={-160} />
    <Label style="title" text="获得新时装" centerX={0} centerY={-400} />
    <Box name="heroImg" centerX={0} centerY={204} />
    <NightPanel left={60} right={60} centerY={310} height={230} />
    <Label name="nameTxt" style="name" color="yellow" centerX={0} centerY={230} />
    <Label
      name="attrTxt"
      style="night"
      leading={10}
      align="center"
      valign="middle"
      wordWrap
      width={560}
      height={110}
      centerX={0}
      centerY={310}
    />
    <Label name="cdTime" style="picture" centerX={0} centerY={396} />
    <CloseHint centerX={0} centerY={480} />
  </Screen>
);

/**
 * Three pictures of 300 by 400 lie on the same spot: the land, the hero, then the frame, which has
 * to come last to cover the hero's edges. They end at 96 + 400 = 496, while the paper starts at
 * 484 and so covers their lowest 12. All three need the same size and place; moving one alone
 * would break the portrait apart.
 */
export const HeroSkinTipDialog = (
  <Popup title="武将时装" width={520} height={720}>
    {/* What stands around the hero ends at the frame. */}
    <Image skin="res/ui/heroSkin/offer_land.png" width={300} height={400} centerX={0} top={96} />
    <Image name="imgRole" width={300} height={400} centerX={0} top={96} />
    <Image skin="res/ui/heroSkin/offer_frame.png" width={300} height={400} centerX={0} top={96} />
    <PaperPanel left={30} right={30} top={484} height={112} />
    <Label name="lbName" style="name" centerX={0} top={494} />
    <Label name="lbForAll" style="note" text="全体武将" centerX={0} top={532} />
    <Label name="lbAttrs" style="note" maxWidth={420} centerX={0} top={560} />
    <PayButton name="btn" icon="imgBtnIcon" centerX={0} bottom={30} />
    <Label name="lbZhekou" style="picture" color="yellow" right={70} bottom={96} />
  </Popup>
);
