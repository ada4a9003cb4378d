import {
  Box,
  Button,
  CloseHint,
  Dialog,
  HBox,
  Image,
  Label,
  NightBox,
  NightPanel,
  Page,
  RichText,
  Sprite,
} from '../kit.tsx';

/** The featured hero, and the ways to everything that the activity offers. */
export const HeroActDialog = (
  <Page title="名将降临">
    <Box name="heroBox" width={720} height={700} centerX={0} bottom={190} mouseEnabled={false}>
      <Sprite name="heroImg" x={368} y={700} />
      <Image name="heroPicture" height={690} centerX={20} bottom={10} />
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
  <Dialog width={640} height={640}>
    <Image skin="res/ui/hero_act_ad/ground.png" width={640} height={640} mouseEnabled />
    <Sprite name="heroImg" x={180} y={634} scaleX={1.5} scaleY={1.5} />
    <Image name="imgTitle" centerX={0} top={24} />
    <RichText name="htmlDesc" style="picture" fontSize={24} width={284} leading={12} left={326} top={230} wordWrap />
    <RichText name="htmlTime" style="picture" width={284} leading={10} left={326} top={400} wordWrap />
    <Button name="btnGo" stateNum={3} width={200} height={70} visible={false} />
    <CloseHint centerX={0} bottom={-56} />
  </Dialog>
);
