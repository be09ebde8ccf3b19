/*
 * Swaps a leaving page for a node that keeps it and paints it ever fainter and larger. leave makes
 * the exchange, init starts the timed change, and draw uses the strength reached so far.
 */
#include "engine/widgets/AfterImage.h"

#include "engine/graphics/Canvas.h"
#include "engine/scene/Action.h"
#include "engine/scene/SceneDrawer.h"

namespace engine {
namespace {
constexpr double FADING = 0.22;  // seconds
constexpr float GROWTH = 0.06F;
}  // namespace

void AfterImage::leave(Node& page) {
    Node* parent = page.parent();
    // Parent and visibility are read before remove, which detaches the page.
    const bool isSeen = page.running() && page.shown();
    // Keeps the page alive if the parent held the last reference.
    const Ref<Node> kept = page.shared_from_this();
    page.remove();
    if (isSeen && parent) parent->add(create<AfterImage>(kept, parent->size()), kept->z());
}

AfterImage::AfterImage(Ref<Node> page, Size parent) : page_(std::move(page)) {
    setSize(parent);
    setAnchor(0.5F, 0.5F);
    setPosition(parent.center());
}

void AfterImage::init() {
    run(act::sequence({act::progress(FADING,
                                     [this](double gone) {
                                         // At gone = 0.5 the strength is 0.5 and the scale 1.03.
                                         left_ = 1 - static_cast<float>(gone);
                                         setScale(1 + GROWTH * static_cast<float>(gone));
                                     }),
                       act::removeSelf()}));
}

void AfterImage::draw(Canvas& canvas) {
    const Transform place = canvas.transform();
    SceneDrawer(canvas).draw(*page_, place, left_);
}

}  // namespace engine
