import quiet from '../../img/lost.svg?inline'

/** A picture that cannot be loaded leaves a quiet one in its place, not the browser's mark of a broken one. */
export function replaceLostPictures() {
  // Such an event stays with the picture: only on its way down is it heard.
  const onLost = ({ target }: Event) => {
    if (target instanceof HTMLImageElement && target.src !== quiet) target.src = quiet
  }
  addEventListener('error', onLost, true)
}
