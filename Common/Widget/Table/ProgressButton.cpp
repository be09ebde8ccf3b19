#include "Common/Widget/Table/ProgressButton.h"

namespace slots {

void ProgressButton::init() {
    constexpr std::array ARROW_POSITIONS{-37.F, -1.F, 34.F};
    const float raised = look_ == Look::Common ? 3 : 0;
    constexpr double STEP_SECONDS = 0.15;
    Button::init();
    const std::string face = picture("game_btn_newtable");
    setPictures(face, face, face);
    for (std::size_t i = 0; i < arrows_.size(); ++i) {
        arrows_.at(i) = add(create<Sprite>(picture("game_newtable_jt1")));
        arrows_.at(i)->setPosition(size().center() + Point{ARROW_POSITIONS.at(i), raised});
    }
    run(act::forever(act::sequence({act::delay(STEP_SECONDS), act::call([this] { progressRunning(); })})));
}

std::string ProgressButton::picture(const std::string& name) const {
    return (look_ == Look::Common ? "Common/GameButton/" : "BJTexas/GameButton/") + name + ".png";
}

// From the second step on, each arrow shows the picture that its left neighbour had one step before.
std::array<int, 3> ProgressButton::arrowPicturesAfter(int steps) {
    if (steps == 0) return {1, 1, 1};
    return {(steps + 2) % 3 + 1, (steps + 1) % 3 + 1, steps % 3 + 1};
}

void ProgressButton::progressRunning() {
    const auto pictures = arrowPicturesAfter(++count_);
    for (std::size_t i = 0; i < arrows_.size(); ++i)
        arrows_.at(i)->setPicture(picture("game_newtable_jt" + std::to_string(pictures.at(i))));
}

}  // namespace slots
