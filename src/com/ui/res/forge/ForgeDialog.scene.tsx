/*
 * Frames the forge: a hero's head between two arrows, the worn pieces, a row of tabs, and an empty
 * box that takes the page of the chosen tab. The effect boxes come last, so they lie over the
 * rest, and two of them let the mouse through to what is below.
 */
import { Box, Button, HeroHead, Label, Page, PlainPaper } from '../kit.tsx';

/**
 * Starts at 286, where the tabs end (226 + 60). The page box sets its own sides after the spread,
 * 20 further in than the paper. On a screen of 720 by 1280 this leaves 636 by 862, the size the
 * forge pages are built for.
 */
const panel = { left: 22, right: 22, top: 286, bottom: 132 };

/** A hero with what it wears, and below it the page of what is done to the chosen piece. */
export const ForgeDialog = (
  <Page title="装备强化">
    <Button name="backBtn" skin="common/btn_left.png" size={54} left={12} top={126} />
    <HeroHead name="head" left={78} top={104} />
    <Box name="equiplIst" left={198} top={104} width={432} height={100} />
    <Button name="nestBtn" skin="common/btn_right.png" size={54} right={12} top={126} />
    <Box name="p_tab" left={30} right={30} top={226} height={60} />
    <PlainPaper {...panel} mouseEnabled />
    <Box name="viewBox" {...panel} left={42} right={42} />
    <Label name="emptyTxt" style="note" text="请先穿戴装备" centerX={0} centerY={60} visible={false} />
    <Box name="cuiZhiEffectBox" left={198} top={104} width={420} height={96} mouseThrough />
    <Box name="tarPos" x={360} top={322} />
    <Box name="flyEffect" size={60} visible={false} mouseThrough />
  </Page>
);
