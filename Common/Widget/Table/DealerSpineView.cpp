#include "Common/Widget/Table/DealerSpineView.h"

namespace slots {

void DealerSpineView::init() {
    setSize({138, 178});
    setAnchor(0.5F, 0.5F);
    skeleton_ = add(create<Skeleton>("Blackjack/BlackjackScene/spine/skeleton"));
    skeleton_->setPosition(size().center() - Point{0, 69});
    skeleton_->onEnd([this](int, const std::string&) { isPlaying_ = false; });
}

void DealerSpineView::playAnimation() {
    if (isPlaying_) return;
    isPlaying_ = true;
    skeleton_->play("animation");
}

}  // namespace slots
