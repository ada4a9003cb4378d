/*
 * Draws the state of a fight as rows with a fighter on either side, and a second popup that
 * explains the buffs of one. The measures are constants shared by popup and row, so that both
 * halves mirror each other and the rows fit their box.
 */
import {
  Box,
  CloseHint,
  fill,
  grids,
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
 * Both the popup's box and the row itself take their size from here.
 */
const row = { width: 620, height: 114 };
/**
 * Each row counts 3 more for the gap: 6 * (114 + 3) = 702, which from y 142 ends at 844 of 880. A
 * seventh would not fit.
 */
const rows = 6;

/** Life and buffs of a fight: two fighters in each row, as they stand face to face. */
export const FightBuffDialog = (
  <Popup width={680} height={880} title="战 况">
    <Label name="leftNameTxt" style="heading" x={40} y={104} />
    <Label name="rightNameTxt" style="heading" right={40} y={104} />
    <Box name="buffBox" x={30} y={142} width={row.width} height={rows * (row.height + 3)} />
    <CloseHint centerX={0} bottom={-44} />
  </Popup>
);

/**
 * Two sides leave 20 free in the middle of the row.
 */
const side = { width: 300, height: row.height };
/**
 * 9 above and 9 below make up the row's 114.
 */
const head = { width: 96, height: 96, y: 9 };
const icons = { width: 148, height: 72, y: 38 };
/**
 * From y 10 the bar ends at 32, 6 above the icons.
 */
const life = { width: 148, height: 22 };

/**
 * The skin is taken out for the inner bar; name and x or right go on to the box. The bar lies 2
 * inside its ground, so a full one is 144 wide.
 */
const LifeBar = ({ skin, ...box }: { skin: string; name: string; x?: number; right?: number }) => (
  <Box {...box} {...life} y={10}>
    <Image part="bg" skin="common/bar_bg.png" sizeGrid={grids.bar} {...life} />
    <Image part="bar" skin={skin} sizeGrid={grids.bar} x={2} y={2} width={life.width - 4} height={life.height - 4} />
    <Label part="value" style="picture" fontSize={18} centerX={0} centerY={0} />
  </Box>
);

/**
 * The click boxes come last to lie above heads, icons and bars; placed earlier they would be
 * covered.
 */
export const FightBuffItem = (
  <View {...row}>
    <RowGround name="bg1" />
    <Box name="leftBox" {...head} x={14} />
    <Box name="leftBuff" {...icons} x={122} />
    <LifeBar name="leftLife" skin="fightStat/progress1.png" x={122} />
    <Box name="rightBox" {...head} right={14} />
    <Box name="rightBuff" {...icons} right={122} />
    <LifeBar name="rightLife" skin="fightStat/progress0.png" right={122} />
    <Box name="leftClick" {...side} />
    <Box name="rightClick" {...side} right={0} />
  </View>
);

/**
 * With 30 on either side this fills the popup's 600.
 */
const entry = { width: 540, height: 100 };

/** The buffs of one fighter, with what they do. */
export const FightBuffInfoDialog = (
  <Popup width={600} height={880} title="状态详情">
    <ListArea name="buffBox" left={30} width={entry.width} top={104} bottom={152} empty="nullTipsTxt" />
    <Image name="jiaoTouIcon" skin="common/guide_next.png" centerX={0} y={730} />
    <TextButton name="allBtn" label="全 部" size="small" x={80} bottom={40} />
    <TextButton name="jiaBtn" label="增 益" size="small" centerX={0} bottom={40} />
    <TextButton name="jianBtn" label="减 益" size="small" right={80} bottom={40} />
  </Popup>
);

/**
 * The description has no height: from y 44 it has 56 before the row ends.
 */
export const FightBuffInfoItem = (
  <View {...entry}>
    <RowGround />
    <Image name="icon" size={64} x={18} centerY={0} />
    <Label name="nameTxt" style="strong" x={92} y={14} />
    <RichText name="decHtml" width={430} x={100} y={44} />
  </View>
);

/** The icon of a buff. */
export const BuffIconItem = (
  <View size={34}>
    <Image name="icon" {...fill} />
    <Label name="moreTxt" style="strong" centerX={0} centerY={0} />
  </View>
);
