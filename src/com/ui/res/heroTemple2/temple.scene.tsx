/*
 * Lays out the screen on which heroes share the level and gear of a main hero, with the dialogs
 * for loading and unloading them. Everything on the main screen hangs on one row grid: the night
 * panels, the main heroes at the left and the columns of places at the right all count in
 * `rowHeight`. The left box stands still while the columns lie in a horizontal list, so a row
 * reads across from its main hero to his places. Picking a hero and taking one out happen in two
 * pop-ups of their own.
 */
import { textColor } from '#core/util/palette';
import {
  Box,
  ChosenFrame,
  embedded,
  HeroCard,
  HeroHead,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  Popup,
  sinking,
  TextButton,
  View,
} from '../kit.tsx';

const Place = embedded('HeroTemple2ShareItem', { width: 104, height: 104 });

/**
 * Counted from 1, because the numbers also name the places: cell1 to cell5 in a column.
 */
const rows = [1, 2, 3, 4, 5];
/**
 * The distance from one row to the next. A panel is 10 shorter, so row 2 begins at 214 while the
 * panel of row 1 ends at 204.
 */
const rowHeight = 214;
/**
 * 5 * 214 = 1070. The steps below start from it at 112 + 1070 = 1182 and follow every 28, so
 * another row moves them down as well.
 */
const height = rows.length * rowHeight;

/** How weak heroes become as strong as the best one. */
const steps = [
  '一、在左侧星位放上最强的武将，红色及以上皆可',
  '二、点开他身旁的锁，解锁共享位',
  '三、放进共享位的武将立即与他共享等级、进阶、装备、坐骑与战魂',
];

/** Main heroes on the left, beside each of them the places of those who share with him. */
export const HeroTemple2Dialog = (
  <Page title="占星台">
    <Box left={22} right={22} {...sinking(112, 1 / 3)} height={height}>
      {rows.map((row) => (
        <NightPanel alpha={0.8} left={0} right={0} y={(row - 1) * rowHeight} height={rowHeight - 10} />
      ))}
      <Box name="mainBox" left={10} top={0} width={160} height={height} />
      <ListArea name="shareBox" horizontal left={186} right={10} top={0} height={height} />
    </Box>
    {steps.map((text, index) => (
      <Label style="picture" text={text} left={40} {...sinking(112 + height + 28 * index, 2 / 3)} />
    ))}
  </Page>
);

/**
 * As high as one row, so that items set at multiples of `rowHeight` line up with the panels. The
 * card and addBox cover the same ground and neither starts hidden: whoever fills the item has to
 * show one and hide the other.
 */
export const HeroTemple2MainItem = (
  <View width={160} height={rowHeight}>
    <HeroCard name="card" left={12} top={4} scale={0.92} />
    <Box name="addBox" left={10} top={8} width={140} height={188}>
      <Image skin="common/itemBg_hero.png" size={120} centerX={0} top={14} />
      <Image skin="common/add.png" centerX={0} top={52} />
      <Label name="rowTxt" style="picture" centerX={0} bottom={14} />
    </Box>
    <Image name="imgWatch" skin="common/help.png" size={40} right={0} top={86} />
  </View>
);

/** The places of all rows that open together. */
export const HeroTemple2ColumnItem = (
  <View width={120} height={height}>
    {rows.map((row) => (
      <Place name={`cell${row}`} left={8} top={(row - 1) * rowHeight + 50} />
    ))}
  </View>
);

/**
 * The head, the plus and the lock are stacked on one centre and all start visible, so the state of
 * the place decides which remains. gainTxt begins at 106, just below the view's own height of 104.
 * In a column the place starts 50 down its row, which puts the text at 156, still inside the panel
 * of 204. Clipping the item to its size would cut the text off.
 */
export const HeroTemple2ShareItem = (
  <View size={104}>
    <NightPanel left={2} right={2} top={2} bottom={2} />
    <HeroHead name="head" centerX={0} centerY={0} />
    <Image name="imgAdd" skin="common/add.png" centerX={0} centerY={0} />
    <Image name="imgLock" skin="common/city_lock.png" centerX={0} centerY={0} />
    <Label name="gainTxt" style="picture" fontSize={18} color={textColor.gold} centerX={0} top={106} />
  </View>
);

/** Who is to go to a place. */
export const HeroTemple2LoadSelectDialog = (
  <Popup title="选择武将" width={676} height={900}>
    <Box name="nationBox" left={36} top={94} width={486} height={58} />
    <PaperPanel left={30} right={30} top={150} bottom={116} />
    <ListArea
      name="listBox"
      left={50}
      right={38}
      top={172}
      bottom={132}
      empty={{ name: 'emptyTxt', text: '没有可以装载的武将' }}
    />
    <TextButton name="btn" tone="yellow" label="装 载" centerX={0} bottom={36} />
  </Popup>
);

/**
 * The frame is 108 wide at -6, so it reaches 6 beyond the 96 of the item on both sides and above;
 * neighbours need that room. It starts hidden, but mainTxt starts visible and has to be hidden for
 * heroes who hold no main place.
 */
export const HeroTemple2LoadSelectItem = (
  <View width={96} height={132}>
    <HeroHead name="head" />
    <ChosenFrame name="imgSelect" size={108} x={-6} y={-6} visible={false} />
    <Label name="mainTxt" style="picture" fontSize={18} color="gold" text="主星位" centerX={0} top={32} />
    <Label name="nameTxt" weight={700} centerX={0} top={102} />
  </View>
);

/** A hero who shares, and with whom. */
export const HeroTemple2UnLoadTipDialog = (
  <Popup title="共 享" height={470}>
    <HeroHead name="mainHead" x={140} top={104} />
    <Image skin="common/arrow.png" size={48} centerX={0} top={128} />
    <HeroHead name="shareHead" x={404} top={104} />
    <Label name="mainTxt" style="strong" x={88} width={200} align="center" top={210} />
    <Label name="shareTxt" style="strong" x={352} width={200} align="center" top={210} />
    <Label name="levelTxt" style="strong" color="good" centerX={0} top={256} />
    <Label name="gearTxt" centerX={0} top={292} />
    <Label name="ownTxt" style="note" centerX={0} top={326} />
    <TextButton name="btnUnload" label="卸 载" centerX={0} bottom={36} />
  </Popup>
);
