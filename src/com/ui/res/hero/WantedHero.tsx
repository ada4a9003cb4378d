import { grids, HeroHead, Image, Label } from '../kit.tsx';

/** A hero who is wanted for something, veiled while the player hasn't got him. */
export const WantedHero = () => (
  <>
    <HeroHead name="head" centerX={0} top={0} />
    <Image name="missingImg" skin="common/img_13.png" sizeGrid={grids.veil} width={84} height={26} centerX={0} top={64}>
      <Label style="picture" fontSize={18} text="未获得" centerX={0} centerY={0} />
    </Image>
    <Label name="nameTxt" fontSize={18} weight={700} centerX={0} top={98} />
  </>
);
