/** What the game is about, as all its screens show it: items, heroes, players, costs and results. */
import type { TextStyleName } from '#core/util/palette';
import { Box, embedded, HBox, Image } from '#scene/markup';
import { TextButton } from './buttons.tsx';
import { NightBox } from './grounds.tsx';
import { grids } from './measures.ts';
import { Label } from './texts.tsx';

type ImageAttributes = Parameters<typeof Image>[0];
type BoxAttributes = Parameters<typeof Box>[0];
type RowAttributes = Parameters<typeof HBox>[0];

/** The cell of an item, for code to fill: `GoodsVO.GetPItemToVos` turns the items of a message into what it shows. */
export const GoodsCell = embedded('GoodsItem', { width: 96, height: 96 });

/** The head of a hero, for code to fill. */
export const HeroHead = embedded('HeroHeadItem', { width: 96, height: 96 });

/** Where a hero may stand in a team. */
export const HeroPlace = (attributes: ImageAttributes) => <Image skin="common/itemBg0.png" size={96} {...attributes} />;

/** A hero as a card. */
export const HeroCard = embedded('HeroItem');

/** A skill that tells what it does when it is tapped. */
export const SkillCell = embedded('SkillItem', { width: 84, height: 84 });

/** The head of a player, for code to fill. */
export const RoleHead = embedded('RoleHeadItem', { width: 96, height: 96 });

/** Such a head where only its picture is known; `name` is that of the picture. */
export const FramedHead = ({ name, size, ...place }: BoxAttributes & { name: string; size: number }) => (
  <Box size={size} {...place}>
    <Image skin="common/color_2_1.png" size={size - 12} centerX={0} centerY={0} />
    <Image name={name} size={size - 12} radius={size / 2 - 6} centerX={0} centerY={0} />
    <Image skin="common/head_frame.png" size={size} />
  </Box>
);

/** The frame around what the player has chosen: of any size, its corners stay as they are. */
export const ChosenFrame = (attributes: ImageAttributes) => (
  <Image skin="common/img_4.png" sizeGrid={grids.corners} {...attributes} />
);

/** A stamp on what is done, never squeezed. */
export const Stamp = ({ width = 96, ...attributes }: ImageAttributes) => (
  <Image width={width} height={0.75 * width} {...attributes} />
);
/**
 * Darkens a card or a cell, up to the cut corners of its frame. What has another outline is darkened by itself, with
 * `FilterUtil.veilFilter`.
 */
export const Shade = (attributes: ImageAttributes) => (
  <Image skin="common/frame_mask.png" sizeGrid={grids.night} {...attributes} />
);
/** Lies over a reward that was claimed: it is still to be seen what it was. */
export const ClaimedVeil = (attributes: ImageAttributes) => <Shade size={96} alpha={0.55} {...attributes} />;
/** The stamp on it. */
export const ClaimedStamp = (attributes: ImageAttributes) => <Stamp skin="common/yilingqu.png" {...attributes} />;

/** The place that somebody has won: a medal, or a disc with the number. */
export const Medal = () => (
  <Box left={16} size={62} centerY={0}>
    <Image name="indexImg" size={62} />
    <Label name="indexLabel" style="strong" centerX={0} centerY={0} />
  </Box>
);

/** A player in a ranking: his place and his head. What is told of him begins at x 192. */
export const RankedPlayer = () => (
  <>
    <Medal />
    <RoleHead name="headItem" scale={0.9} left={90} centerY={0} />
  </>
);

/** From one value to the next, as levels, stages and stars are compared. */
export const Step = ({ old, next, top }: { old: string; next: string; top: number }) => (
  <HBox centerX={0} top={top} gap={20} align="center">
    <Label name={old} style="name" />
    <Image name="jianTouIcon" skin="common/arrow.png" size={32} />
    <Label name={next} style="name" color="good" />
  </HBox>
);

/** Gifts on the way to a score. */
export const ScoreGifts = embedded('ScoreGiftBar', { width: 600, height: 120 });

// ---- costs and values ----

/** A price, beside what the player has of it. */
export const Cost = embedded('CommonXiaoHaoItem', { width: 210, height: 44 });

/** Prices to be paid together. */
export const Costs = ({ names, ...place }: RowAttributes & { names: readonly string[] }) => (
  <HBox {...place}>
    {names.map((name) => (
      <Cost name={name} />
    ))}
  </HBox>
);

interface AmountProps {
  /** The name of the label with the number. */
  amount: string;
  style?: TextStyleName;
  fontSize?: number;
}

/** An icon, and how much of it there is. */
export const Amount = ({
  icon,
  amount,
  size,
  style = 'strong',
  fontSize,
  ...place
}: RowAttributes & AmountProps & { icon: string; size: number }) => (
  <HBox align="center" {...place}>
    <Image name={icon} size={size} />
    <Label name={amount} style={style} {...(fontSize ? { fontSize } : {})} />
  </HBox>
);

/** An amount of gold on a picture, and what it is. */
export const GoldAmount = ({
  text,
  amount,
  fontSize,
  children,
  ...place
}: RowAttributes & Omit<AmountProps, 'style'> & { text: string }) => (
  <HBox align="center" gap={6} {...place}>
    <Label style="picture" text={text} />
    <Image skin="common/gold.png" size={32} />
    <Label name={amount} style="picture" color="yellow" {...(fontSize ? { fontSize } : {})} />
    {children}
  </HBox>
);

interface SpentProps {
  size: number;
  /** The colour of the button's own words. */
  color?: 'labelYellow' | 'labelBlue';
  /** The name of the word, where code colours it. */
  word?: string;
}

/** Before the price on a button, so that "30 领取" doesn't promise thirty: "花", and the gold or what else is spent. */
export const Spent = ({ size, color = 'labelYellow', word, ...attributes }: ImageAttributes & SpentProps) => (
  <Image skin="common/gold.png" size={size} centerY={-2} mouseEnabled={false} {...attributes}>
    <Label
      {...(word ? { name: word } : {})}
      style="strong"
      fontSize={20}
      color={color}
      text="花"
      right={size + 1}
      centerY={2}
    />
  </Image>
);

// ---- results ----

/** The head of what is celebrated: a light, a title and the veil below. */
export const TopInsTips = embedded('TopInsTips', { width: 720 });

/** The band of a fight's result, with its title. */
export const ResultBand = embedded('FightSuccTopIns', { width: 720 });

/** What can be done with a fight that is over: read its statistics, see it again. */
export const FightButtons = ({ y }: { y: number }) => (
  <>
    <TextButton name="tongji" label="统 计" x={160} y={y} />
    <TextButton name="huifang" label="回 放" right={160} y={y} />
  </>
);

/** How a mini-game is played, until the player has made his first move. */
export const MiniGameHint = ({ text }: { text: string }) => (
  <NightBox name="hintBox" width={480} height={56} centerX={0} bottom={28} mouseEnabled={false}>
    <Label style="strong" color="onNightStrong" text={text} centerX={0} centerY={0} />
  </NightBox>
);

/** How a mini-game has ended. */
export const MiniGameResult = embedded('MiniGameResult', { width: 720, height: 440 });
