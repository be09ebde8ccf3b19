/*
 * Clips its children to the shape of a picture stretched over the node.
 */
#include "engine/widgets/Mask.h"

#include "engine/Engine.h"

namespace engine {

Mask::Mask(const std::string& picture) : picture_(Engine::get().pictures().find(picture)) {
    setAnchor(0.5F, 0.5F);
    // Leaves clipping off, since openClip and closeClip dereference the picture.
    if (!picture_) return;
    setSize(picture_->size);
    setClipping(true);
}

void Mask::openClip(Canvas& canvas) {
    canvas.pushMask(*picture_, {0, 0, size().width, size().height});
}

void Mask::closeClip(Canvas& canvas) {
    canvas.popMask(*picture_, {0, 0, size().width, size().height});
}

}  // namespace engine
