import quiet from '../../img/lost.svg?inline'

/**
 * Replaces pictures that can't be loaded by a neutral one, instead of the browser's icon for broken pictures. Pictures in
 * an editor stay: the neutral one would be saved in their place.
 */
export function replaceLostPictures() {
  // Errors of pictures don't bubble, so the listener needs the capture phase.
  const onLost = ({ target }: Event) => {
    if (!(target instanceof HTMLImageElement) || target.isContentEditable || target.src === quiet) return
    target.src = quiet
  }
  addEventListener('error', onLost, true)
}
