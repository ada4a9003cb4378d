import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { m_role_compare_tos } from '../role/roleMessages.ts';

/** Asks how strong two players are. Nothing of that is kept. */
export class PowerComapreDataCenter {
  static readonly news = [ModuleCommand.REQUEST_ROLE_COMPARE];

  static get instance(): PowerComapreDataCenter {
    return perRole(PowerComapreDataCenter);
  }

  readonly m_role_compare_tos = request(m_role_compare_tos, 'role_id', 'server_key');
}
