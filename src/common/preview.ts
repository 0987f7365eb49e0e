import { showImagePreview } from 'vant'
import 'vant/es/image-preview/style'
import { addOverlay } from '@/framework'

/** Pictures over the whole screen, to swipe through and to enlarge. */
export function previewImages(images: string[], startPosition: number, onLongPress?: (image: string) => void): void {
  const preview = showImagePreview({
    images,
    startPosition,
    closeOnPopstate: false,
    showIndex: images.length > 1,
    onClose: () => forget(),
    ...{ onLongPress: ({ index }: { index: number }) => onLongPress?.(images[index]) },
  })
  const forget = addOverlay(() => preview?.close())
}
