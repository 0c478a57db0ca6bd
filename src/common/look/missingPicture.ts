/**
 * For an image's `error`: it shows `instead` until the network is back, and then asks for its file again.
 * Another address that it is given meanwhile stays.
 */
export const orElse =
  (instead: (image: HTMLImageElement) => string) =>
  ({ target }: Event): void => {
    const image = target as HTMLImageElement;
    const { src } = image;
    const substitute = instead(image);
    if (src === substitute) return;
    image.src = substitute;
    const askAgain = () => {
      if (image.src === substitute) image.src = src;
    };
    addEventListener('online', askAgain, { once: true });
  };

/** A transparent pixel. */
const NOTHING = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';

/** For an image without which the page says enough. */
export const orNothing = orElse(() => NOTHING);
