import type { Upload } from './answer'
import { uploading } from './busy'
import { codeOnTop } from './code'
import { toast, wait } from './flow'
import { overScreen } from './show/sheets'

const refusedAbove = 5 * 1024 * 1024
const sentAsChosen = 100 * 1024
const maxPixels = 4_000_000

/** Compresses a picture to a small JPEG. The browser has already applied the camera's rotation. */
async function compress(picture: HTMLImageElement) {
  const { naturalWidth: width, naturalHeight: height } = picture
  const scale = Math.min(1, Math.sqrt(maxPixels / (width * height)))
  const canvas = document.createElement('canvas')
  canvas.width = Math.floor(width * scale)
  canvas.height = Math.floor(height * scale)
  try {
    const paper = canvas.getContext('2d')!
    paper.fillStyle = '#fff'
    paper.fillRect(0, 0, canvas.width, canvas.height)
    paper.drawImage(picture, 0, 0, canvas.width, canvas.height)
    const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', 0.2))
    if (!blob) throw new Error('the picture is too large for this device')
    return blob
  } finally {
    // Old phones free a canvas's memory only when it is made small.
    canvas.width = canvas.height = 0
  }
}

const compressed = new WeakSet<File>()
/** A photo without the name of the chosen file if it was compressed: for services that expect it this way. */
export const unnamed = (photo: File): Blob => (compressed.has(photo) ? new Blob([photo], { type: photo.type }) : photo)

async function smaller(file: File) {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  try {
    await picture.decode()
    const small = new File([await compress(picture)], file.name, { type: 'image/jpeg' })
    compressed.add(small)
    return small
  } finally {
    URL.revokeObjectURL(picture.src)
    picture.src = ''
  }
}

/** The picture chosen in a file input, ready to be sent. Shows a toast and returns nothing if it can't be used. */
export async function takePhoto({ target }: Event) {
  const field = target as HTMLInputElement
  const file = field.files?.[0]
  // Otherwise choosing the same picture again would fire no event.
  field.value = ''
  if (!file) return undefined
  if (file.size > refusedAbove) return void toast('图片不能超过5M')
  if (!file.type.startsWith('image')) return undefined
  if (file.size <= sentAsChosen) return file
  const prepared = wait('上传中...')
  const photo = await smaller(file).catch(() => undefined)
  if (!prepared()) return undefined
  return photo ?? void toast('图片无法读取，请换一张')
}

/** Uploads a photo and returns its stored path. Shows a toast and returns nothing if that fails. */
export async function uploadPhoto(photo: File, upload: Upload) {
  const sent = wait('上传中...')
  uploading.value = true
  try {
    const answer = await upload(photo)
    if (answer && answer.IsPass && answer.ReturnObject) return answer.ReturnObject
    if (answer) toast('上传图片出错，请重新上传')
    return undefined
  } finally {
    sent()
    uploading.value = false
  }
}

/** The photos added to a record, as paths, and those removed from it, as ids. */
export const photoChanges = <Id>(stored: { id: Id; path: string }[], paths: string[]) => ({
  added: paths.filter((path) => !stored.some((photo) => photo.path === path)),
  removed: stored.filter(({ path }) => !paths.includes(path)).map(({ id }) => id),
})

export const pictureViewer = () => Promise.all([import('vant/es/image-preview'), import('vant/es/image-preview/style')])

/** Shows pictures full-screen, to swipe and to zoom. */
export async function viewPictures(images: string[], startPosition = 0) {
  const kit = await codeOnTop(pictureViewer)
  const preview = kit?.[0].showImagePreview({
    images,
    startPosition,
    closeable: true,
    closeIcon: 'cross',
    onClose: () => shut?.(),
  })
  const shut = preview && overScreen(() => preview.close())
}
