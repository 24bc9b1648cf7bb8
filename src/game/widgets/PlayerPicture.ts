import { Component, type Sprite } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { remotePictures } from './remotePictures.ts';

/** Loads players' pictures and shows them on a sprite. */
export class PlayerPicture extends Component {
  static override readonly className: string = 'PlayerPicture';

  /** If true, earlier pictures stay loaded until this component is destroyed. If false, they are released. */
  keepsAll = true;
  readonly #held = new Set<string>();
  #address = '';

  constructor(readonly sprite: Sprite) {
    super();
  }

  /** Like `show`, but shows the default picture until the new one has loaded. */
  showAnew(address: string) {
    this.#address = '';
    this.sprite.frame = KyAtlasCached.GetSpriteFrame('zaderuve_common_default_avatar');
    return this.show(address);
  }

  /**
   * Loads the picture at `address` and shows it. If `address` is empty or the picture can't be loaded, the sprite keeps
   * its current picture.
   */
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
      KyGameUtils.FishLog('Ky', `failed to load a player's picture: ${address}`, error);
      // let the next call with this address try again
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
