/*
 * Lays out the event page that follows one hero, and the pop-up for choosing another. From top to
 * bottom come the hero's figure, a panel with his head, power and gear, a tab bar, and a viewBox
 * that takes the rest of the page for the chosen tab. equipListBox and soulListBox lie over each
 * other in the panel, so one of them has to be hidden at a time. btnChangeEquip carries no label,
 * since its words are set from outside.
 */
import {
  Box,
  EmptyTips,
  HBox,
  HeroHead,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Popup,
  Sprite,
  TextButton,
} from '../kit.tsx';

/** The hero whom the player follows above what his growth brings. */
export const HeroUpActDailog = (
  <Page title="武将飞升" poster="heroRise">
    <Box name="heroBox" left={370} top={72} width={350} height={294} mouseEnabled={false}>
      <Sprite name="heroImg" x={180} y={500} />
    </Box>
    <Label name="txtTime" style="picture" left={30} top={334} />
    <NightPanel left={22} right={22} top={382} height={240} />
    <Label name="txtTitle" style="night" left={44} top={394} maxWidth={632} />
    <HeroHead name="head" left={44} top={426} />
    <Image name="imgNotHero" skin="heroUpAct/none.png" left={50} top={460} mouseEnabled={false} />
    <HBox left={44} top={528} gap={4}>
      <Label style="night" text="战力" />
      <Label name="txtPower" style="strong" color="yellow" />
    </HBox>
    <TextButton name="btnChangeHero" size="small" label="更换武将" left={40} top={562} height={46} />
    <Box name="equipListBox" left={160} top={438} width={516} height={96} />
    <ListArea name="soulListBox" horizontal left={196} top={414} width={484} height={152} />
    <TextButton name="btnChangeEquip" size="small" right={40} top={562} height={46} />
    <ListArea name="p_tab" horizontal left={22} right={22} top={634} height={62} />
    <Box name="viewBox" left={0} right={0} top={700} bottom={0} mouseThrough />
  </Page>
);

/**
 * emptyView starts visible and is drawn after heroBox, hence over it, so it has to be hidden as
 * soon as there are heroes to show. The cards end at 90 + 420 = 510, and the button, 64 high,
 * begins at 640 - 36 - 64 = 540.
 */
export const HeroUpActSelectHeroDialog2 = (
  <Popup title="选择武将" width={720} height={640}>
    {/* Cards to turn end at the frame. */}
    <Box name="heroBox" left={14} right={14} top={90} height={420} />
    <EmptyTips name="emptyView" top={200} visible />
    <TextButton name="btnOk" tone="yellow" label="确 认" centerX={0} bottom={36} />
  </Popup>
);
