import {
  Box,
  Button,
  Dialog,
  HBox,
  Image,
  Label,
  NightBox,
  NightPanel,
  Page,
  PopupGround,
  RichText,
  Sprite,
} from '../kit.tsx';

/** The featured hero, and the ways to everything that the activity offers. */
export const HeroActDialog = (
  <Page title="名将降临">
    <Box left={0} right={0} height={700} bottom={190} mouseEnabled={false}>
      <Sprite name="heroImg" x={380} y={690} />
    </Box>
    <Image name="imgTitle" height={90} centerX={0} top={104} />
    <NightBox width={500} height={40} centerX={0} top={204}>
      <Label name="txtTime" style="picture" centerX={0} centerY={0} />
    </NightBox>
    <Box name="nationBox" left={24} top={290} width={84} height={370} visible={false}>
      {[1, 2, 3, 4].map((nation, index) => (
        <Button name={`btnNation${nation}`} firm skin={`hero_act/nation_${nation}.png`} size={72} y={index * 92}>
          <Image
            name={`imgNation${nation}`}
            skin="hero_act/nation_on.png"
            size={92}
            centerX={0}
            centerY={0}
            mouseEnabled={false}
            visible={false}
          />
        </Button>
      ))}
    </Box>
    <NightPanel left={22} right={22} bottom={40} height={160} />
    <HBox centerX={0} bottom={60} gap={12}>
      {['btnLottery', 'btnBattle', 'btnBox', 'btnGift', 'btnTreasure'].map((name) => (
        <Button name={name} skin={`hero_act/${name}.png`} size={120} />
      ))}
    </HBox>
  </Page>
);

/** An announcement: what comes, when, and who. */
export const HeroActTipsAdDialog = (
  <Dialog width={640} height={520}>
    <PopupGround mouseEnabled />
    <Image name="imgTitle" height={70} centerX={0} top={4} />
    <Sprite name="heroImg" x={156} y={488} />
    <RichText name="htmlDesc" width={310} fontSize={22} leading={8} left={300} top={120} wordWrap />
    <RichText name="htmlTime" width={310} left={300} top={330} />
    <Button name="btnGo" stateNum={3} width={200} height={70} visible={false} />
  </Dialog>
);
