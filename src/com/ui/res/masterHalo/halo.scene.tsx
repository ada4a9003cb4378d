/*
 * Lays out the dialog for the halos of a line-up, its two pages and a row for each page. The
 * dialog offers tabBox and viewBox without children, and both pages are tied to all four edges of
 * the area that holds them. The two kinds of row begin with the same Halo parts, so their common
 * names are alike.
 */
import {
  Box,
  Costs,
  embedded,
  fill,
  growing,
  Image,
  Label,
  ListArea,
  Popup,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Stands at 24 and ends at 134, which leaves 6 to needTxt at 140.
 */
const ChipCost = embedded('HeroDebrisExpendItem', { width: 110, height: 140 });
/**
 * Shared by both pages. The upgrade page splits its height from below: 224 for costBox, then 12
 * free, then the list.
 */
const page = { width: 588, height: 868, left: 0, right: 0, top: 0, bottom: 0 };

/** What a line-up gains by many heroes of one nation or colour, and how that grows. */
export const MasterHaloHuanDialog = (
  <Popup title="国家光环" height={1060}>
    <Box name="tabBox" left={40} top={96} width={400} height={60} />
    <Box name="viewBox" left={26} right={26} top={166} bottom={44} />
  </Popup>
);

/** The halos of a line-up. */
export const MasterHaloOverview = (
  <View {...page}>
    <Label name="activeTxt" text="当前阵容尚未激活任何光环" centerX={0} top={4} visible={false} />
    <ListArea name="listBox" {...fill} />
  </View>
);

/** Who lights a halo, and how strong it is. */
const Halo = () => (
  <>
    <RowGround name="bg" />
    <Image name="iconImg" size={52} left={22} top={14} />
    <Label name="lbLv" style="heading" left={90} top={18} />
    <Image name="activeimg" skin="masterHalo/img_active.png" right={18} top={16} visible={false} />
  </>
);

/**
 * Halo is a fragment, so its parts become direct children of this row and can be found there by
 * name. The steps wrap at 90 + 480 = 570, in line with the right edge of activeimg.
 */
export const MasterHaloHuanItem = (
  <View width={588} height={192}>
    <Halo />
    <RichText name="stepsTxt" style="note" left={90} top={56} width={480} leading={8} wordWrap {...growing} />
  </View>
);

/** Halos with what their next level gives, and what the chosen one takes for it. */
export const MasterHaloUpgrade = (
  <View {...page}>
    <ListArea name="listBox" left={0} right={0} top={0} bottom={236} />
    <Box name="costBox" left={0} right={0} bottom={0} height={224}>
      <ChipCost name="chipCost" left={24} top={10} />
      <RichText name="needTxt" style="note" left={140} right={140} top={6} leading={6} align="center" wordWrap />
      <Costs names={['expendItem1', 'expendItem2']} centerX={0} bottom={88} gap={8} />
      <TextButton name="goupbtn" tone="yellow" label="升 级" centerX={0} bottom={0} />
      <Label name="fullTxt" style="strong" text="已达到最高等级" centerX={0} bottom={18} visible={false} />
    </Box>
  </View>
);

/**
 * Present and next values are two columns of equal width, 90 to 290 and 356 to 556, with the arrow
 * between. They have no wrapping, so line breaks must come with the text.
 */
export const MasterHaloHuanUpItem = (
  <View width={588} height={128}>
    <Halo />
    <Label name="attr" style="note" left={90} top={56} width={200} leading={6} {...growing} />
    <Image name="upimg" skin="common/arrow.png" left={304} top={70} />
    <Label name="attr2" style="note" left={356} top={56} width={200} leading={6} {...growing} />
  </View>
);
