#include "engine/widgets/Sprite.h"

#include "engine/Engine.h"
#include "engine/graphics/Polygon.h"

namespace engine {

Sprite::Sprite() {
    setAnchor(0.5F, 0.5F);
}

Sprite::Sprite(const std::string& picture) : Sprite() {
    Sprite::setPicture(picture);
}

void Sprite::setPicture(const std::string& picture) {
    if (auto frame = Engine::get().pictures().find(picture)) {
        setFrame(std::move(frame));
        picture_ = picture;
    }
}

void Sprite::setFrame(std::shared_ptr<const SpriteFrame> frame) {
    frame_ = std::move(frame);
    picture_.clear();
    if (!fixedSize_) Node::setSize(frame_ ? frame_->size : Size{});
}

void Sprite::setSlice(float left, float bottom, float right, float top) {
    slice_ = Rect{left, bottom, right, top};
}

void Sprite::setSize(Size size) {
    fixedSize_ = true;
    Node::setSize(size);
}

void Sprite::draw(Canvas& canvas) {
    if (!frame_ || !renderVisible_) return;
    const Rect box{0, 0, size().width, size().height};
    if (blend_ != Blend::Normal) canvas.setBlend(blend_);
    if (round_) {
        const float radius = box.width / 2;
        std::vector<Point> outline = circleOutline(box.center(), radius, radius * canvas.pixelsPerUnit());
        for (Point& p : outline) p.y = (p.y - box.height / 2) * box.height / box.width + box.height / 2;
        canvas.drawSpriteFrameInPolygon(*frame_, box, outline);
    } else if (slice_) {
        canvas.drawNineSlice(*frame_, box, *slice_);
    } else {
        canvas.drawSpriteFrame(*frame_, box, flipX_);
    }
}

}  // namespace engine
