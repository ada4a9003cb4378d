/*
 * Builds the draw for a rare hero, the small dialog for choosing a nation, and the cells and
 * ranking that go with them. The page starts as if no hero were chosen: the button to choose one
 * shows, while those for changing hero or nation are hidden around the same spot and have to be
 * switched together with it. rankBox is an empty place of 300 by 380, just the size of the ranking
 * view. The upper part is measured from the foot of the page, so the hero's area ends at 604, 8
 * above the pool, whose top is at 190 + 406 = 596.
 */
import {
  Amount,
  Box,
  Button,
  fill,
  GoodsCell,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  Popup,
  RichText,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The number makes the names as well as the label: times 5 gives btn5, imgCost5 and txtCost5, so
 * code that looks these parts up depends on it. The type admits only 1 and 5 because the label
 * knows just two cases; another number would still read as five draws. The fixed width of 232
 * keeps both columns equal however long the cost is, so the two buttons stay evenly placed about
 * the middle of the row.
 */
const Draw = ({ times, tone }: { times: 1 | 5; tone: 'blue' | 'yellow' }) => (
  <Box width={232} height={122}>
    <Amount
      icon={`imgCost${times}`}
      amount={`txtCost${times}`}
      size={36}
      style="picture"
      fontSize={22}
      centerX={0}
      top={0}
      gap={4}
    />
    <TextButton name={`btn${times}`} size="large" tone={tone} label={times === 1 ? '招募一次' : '招募五次'} top={44} />
  </Box>
);

/** The rare hero, what else the draw can bring, and the race of those who draw most. */
export const HeroActLotteryDialog = (
  <Page title="名将招募">
    <Box left={0} right={0} bottom={604} height={580} mouseThrough>
      <Box name="heroBox" width={400} height={580} right={20} bottom={0} mouseEnabled={false}>
        <Sprite name="heroImg" />
        <Image name="imgNoHero" skin="hero_act/no_hero.png" centerX={0} bottom={90} />
      </Box>
      <TextButton name="btnSelect" tone="yellow" label="选择武将" left={410} top={504} />
      <TextButton name="btnChange" size="small" label="更换武将" left={516} top={516} visible={false} />
      <TextButton name="btnChangeNation" size="small" label="更换国家" left={376} top={516} visible={false} />
    </Box>
    <Image name="imgNation" size={64} left={630} top={110} visible={false} />
    <Label name="txtTime" style="picture" left={24} top={104} />
    <Box name="rankBox" left={20} top={140} width={300} height={380} />
    <Button name="btnGift" skin="hero_act/btnGift.png" size={100} left={30} top={540} />
    <Button name="btnTreasure" skin="hero_act/btnTreasure.png" size={100} left={146} top={540} />
    <NightBox left={22} right={22} height={406} bottom={190}>
      <RichText name="htmlDesc" width={640} style="picture" align="center" centerX={0} top={14} />
      <ListArea name="poolBox" left={12} right={12} top={56} bottom={10} />
    </NightBox>
    <HBox centerX={0} bottom={44} gap={60}>
      <Draw times={1} tone="blue" />
      <Draw times={5} tone="yellow" />
    </HBox>
    <RichText
      name="htmlPromise"
      width={680}
      maxHeight={28}
      style="picture"
      fontSize={18}
      align="center"
      centerX={0}
      bottom={12}
    />
  </Page>
);

/** What a draw can bring, with its chance. */
export const HeroActLotteryGoodsItem = (
  <View width={102} height={130}>
    <GoodsCell name="goods" left={3} />
    <Image name="imgNone" skin="common/itemBg_hero.png" left={3} size={96} visible={false} />
    <Label name="txtRate" style="picture" centerX={0} top={100} />
  </View>
);

/** From which nation the rare hero shall come. */
export const HeroActNationDialog = (
  <Popup title="选择国家" height={330}>
    <HBox centerX={0} top={110} gap={24}>
      {['魏', '蜀', '吴', '群'].map((name, index) => (
        <Box name={`nation${index + 1}`} width={110} height={150} mouseEnabled>
          <Image skin={`hero_act/nation_${index + 1}.png`} size={96} centerX={0} />
          <Label style="heading" text={name} centerX={0} top={108} />
        </Box>
      ))}
    </HBox>
  </Popup>
);

/** The race of those who draw most, beside the draw. */
export const HeroActSubRankView = (
  <View width={300} height={380}>
    <NightPanel {...fill} />
    <Label name="txtEntry" style="night" left={14} top={12} />
    <TextButton name="btnSee" size="small" width={92} height={42} label="查看" right={10} top={8} />
    <Label name="txtScore" style="night" left={14} top={46} />
    <Label name="txtRank" style="night" left={14} top={76} />
    <Box name="tabBox" left={12} top={104} width={276} height={56} />
    <ListArea name="listBox" left={12} right={12} top={166} bottom={10} />
  </View>
);

/**
 * The row is 276 wide, which is what listBox keeps of the view's 300 after 12 on either side. The
 * score is held to 64 from the right edge less 8, so it starts at 204 at the earliest and leaves
 * 128 for a name that begins at 76. The alpha is set on the background picture alone; on the whole
 * view it would fade the texts too.
 */
export const HeroActSubRankItem = (
  <View width={276} height={48}>
    <Image skin="common2/content_bg.png" sizeGrid={grids.night} {...fill} alpha={0.6} />
    <Label name="txtTitle" style="night" fontSize={18} left={8} centerY={0} maxWidth={110} />
    <Label name="txtName" style="night" fontSize={18} left={76} centerY={0} />
    <Label name="txtScore" style="night" fontSize={18} color="gold" right={8} centerY={0} maxWidth={64} />
  </View>
);
