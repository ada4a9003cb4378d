import { Box, DropDown, Label, Page, PageHills, TextButton, View } from '../kit.tsx';

/** A full screen for one view. */
export const HeroActListDialog = (
  <Page title="武 将" head="hero">
    <Box name="viewBox" left={22} right={22} top={104} bottom={132} />
  </Page>
);

/** All heroes as cards, by nation and career. */
const Gallery = (
  <>
    <Box name="landBox" left={-22} right={-22} top={76} bottom={60} mouseThrough visible={false}>
      <PageHills top={0} bottom={0} />
    </Box>
    <Box name="nationBox" left={6} top={16} width={486} height={58} />
    <DropDown type="HeroCareerTypeSelectView" name="boxHeroCareer" width={158} right={4} top={20} />
    {/* Red points reach beyond the last column. */}
    <Box name="galleryBox" left={0} right={-12} top={76} bottom={64} />
    <Label name="numTxt" style="heading" left={12} bottom={8} />
  </>
);

/** The player's heroes, and what can be done with them. */
export const HeroActListView = (
  <View width={676} height={1044} top={0} bottom={0}>
    {Gallery}
    <TextButton name="btnYuanJun" size="small" width={112} label="援 军" right={364} bottom={0} />
    <TextButton name="btnInherit" size="small" width={112} label="继 承" right={244} bottom={0} />
    <TextButton name="recyclebtn" size="small" width={112} label="重 生" right={124} bottom={0} />
    <TextButton name="btnline" size="small" tone="yellow" width={112} label="布 阵" right={4} bottom={0} />
  </View>
);

/** Every hero there is. */
export const HeroListView = (
  <View width={676} height={1044} top={0} bottom={0}>
    {Gallery}
    <TextButton name="btn_1" size="small" label="缘 分" right={4} bottom={0} />
  </View>
);

/** Heroes and their chips. */
export const HeroDialog = (
  <Page title="图 鉴" head="hero">
    <Box name="viewBox" left={22} right={22} top={176} bottom={132} />
  </Page>
);
