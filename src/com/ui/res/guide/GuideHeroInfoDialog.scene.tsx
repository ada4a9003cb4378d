/*
 * Lays out a hero's presentation: the figure over a picture of its land, the name plate across
 * that picture's lower edge, then the description and one button.
 */
import { Box, Dialog, fill, Image, Label, PaperPanel, RichText, Sprite, TextButton } from '../kit.tsx';

/**
 * The description takes its width from here: 560 - 88 = 472, which leaves 44 on either side.
 */
const card = { width: 560, height: 820 };
/**
 * The hero's origin lies at (250, 520), the middle of the bottom edge.
 */
const land = { width: 500, height: 520, top: 30 };

/** The guide presents a hero: the figure before its homeland, and what to do with it. */
export const GuideHeroInfoDialog = (
  <Dialog {...card}>
    <PaperPanel {...fill} mouseEnabled />
    <Box name="landBox" x={30} y={land.top} width={land.width} height={land.height}>
      <Image name="landImg" {...fill} />
      <Sprite name="heroImg" x={land.width / 2} y={land.height} />
    </Box>
    <Image skin="res/ui/guide/name_bg.png" x={24} y={488} width={330} height={80} />
    <Label name="heroNameTxt" style="name" color="onNightStrong" x={60} y={508} />
    <Image name="nationImg" x={48} y={48} size={54} />
    <Image name="colorIcon" right={44} y={46} />
    <Image name="rareTypeicon" right={44} y={490} height={56} />
    <RichText name="descHtml" fontSize={22} x={44} y={592} width={card.width - 88} leading={8} />
    <TextButton name="goBtn" tone="yellow" size="large" label="前 往" centerX={0} bottom={32} />
  </Dialog>
);
