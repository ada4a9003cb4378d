import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { HeroSoulDataCenter } from './HeroSoulDataCenter.ts';
import { type m_hero_soul2_info_toc, m_hero_soul2_op_toc } from './heroSoulMessages.ts';

/** Keeps the war souls as the server tells them. Every screen of them looks anew after `HERO_SOUL_OPERATE_SUCC`. */
export class HeroSoulController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_SOUL2_INFO, this.onSouls);
    this.addSocketListener(SocketCommand.HERO_SOUL2_OP, this.onDone);
  }

  override reset(): void {
    HeroSoulDataCenter.instance.reset();
  }

  /** An empty answer stands for changes that nobody asked for. */
  private onSouls({ hero_souls }: m_hero_soul2_info_toc): void {
    HeroSoulDataCenter.instance.updateSoulInfo(hero_souls);
    this.dispatchEvent(ModuleCommand.HERO_SOUL_OPERATE_SUCC, new m_hero_soul2_op_toc());
  }

  private onDone(answer: m_hero_soul2_op_toc): void {
    this.dispatchEvent(ModuleCommand.HERO_SOUL_OPERATE_SUCC, answer);
  }
}
