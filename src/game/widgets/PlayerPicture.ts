import { Component, type Sprite } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { remotePictures } from './remotePictures.ts';

/** Shows players' own pictures on a sprite. */
export class PlayerPicture extends Component {
  static override readonly className: string = 'PlayerPicture';

  /** Keeps all pictures until the panel closes, in case the place shows the same player again. */
  keepsAll = true;
  readonly #held = new Set<string>();
  #address = '';

  constructor(readonly sprite: Sprite) {
    super();
  }

  /** Begins with the default picture: what is there belongs to somebody else. */
  showAnew(address: string) {
    this.#address = '';
    this.sprite.frame = KyAtlasCached.GetSpriteFrame('zaderuve_common_default_avatar');
    return this.show(address);
  }

  /** Whatever is there stays until the picture has come, or for good if it can't be had or has no address. */
  async show(address: string) {
    if (address === this.#address) return;
    this.#address = address;
    if (!address) return;
    this.#held.add(address);
    try {
      const frame = await remotePictures.hold(address, this);
      if (!this.isValid || this.#address !== address) return;
      this.sprite.frame = frame;
      if (!this.keepsAll) this.#letGo([...this.#held].filter((held) => held !== address));
    } catch (error) {
      KyGameUtils.FishLog('Ky', `no picture of a player at ${address}`, error);
      // the next time it may be there
      if (this.#address === address) this.#address = '';
    }
  }

  override onDestroy() {
    this.#letGo(this.#held);
  }

  #letGo(addresses: Iterable<string>) {
    for (const address of addresses) {
      remotePictures.release(address, this);
      this.#held.delete(address);
    }
  }
}
