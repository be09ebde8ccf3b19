#include "Slots/App/View/Town/SlotsTownFreeSpinEndView.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered = EndPages::all().add<SlotsTownFreeSpinEndView>("SlotsTownFreeSpinEndView");

constexpr const char* BEGIN = "animation";
constexpr const char* STAND = "animation1";
constexpr const char* FINISH = "animation2";
constexpr Color SHADE{0, 0, 0, 140};

constexpr float WIN_SCALE = 0.57F;
constexpr float WIN_ROOM = 400;

}  // namespace

SlotsTownFreeSpinEndView::SlotsTownFreeSpinEndView(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount),
      counting_([this](const std::string& text) { win_->setText(text); }) {}

void SlotsTownFreeSpinEndView::loadPage() {
    shade_ = add(create<Panel>(screenSize(), SHADE));
    shade_->setTouchEnabled(true);
    panel_ = add(create<Panel>(screenSize()));
    loadAnimation();
    addTexts();
    addNumbers();
    panel_->onTap([this] { leaveTable(); });
}

void SlotsTownFreeSpinEndView::loadAnimation() {
    skeleton_ = panel_->add(create<Skeleton>(machineResource("Spine/freespin_end")));
    skeleton_->setPosition(screenSize().center());
    skeleton_->onEnd([this](int, const std::string& animation) { onAnimationEnd(animation); });
    skeleton_->play(BEGIN);
}

void SlotsTownFreeSpinEndView::addTexts() {
    unfold("Slots_freespin_end_title.png", 98);
    unfold("Slots_freespin_end_content_1.png", 48);

    row_ = panel_->add(create<Panel>(Size{300, 50}));
    row_->setAnchor(0.5F, 0.5F);
    row_->setPosition(screenSize().center() - Point{0, 112});
    row_->setCascadeOpacity(true);
    texts_.push_back(row_);

    const auto button = unfold("Slots_freespin_end_btn.png", -190);
    button->add(create<Sprite>("Slots_freespin_end_btn_text.png"))
        ->setPosition(button->size().center() + Point{0, 5});

    for (const auto& text : texts_) {
        text->setScaleX(0);
        const bool isButton = text == button;
        text->run(act::sequence(
            {act::delay(1), act::scaleTo(0.5, 1),
             isButton ? act::forever(act::sequence({act::scaleTo(0.9, 1.15F), act::scaleTo(0.9, 1)}))
                      : act::delay(0)}));
    }
}

Ref<Sprite> SlotsTownFreeSpinEndView::unfold(const char* picture, float y) {
    const auto text = panel_->add(create<Sprite>(picture));
    text->setPosition(screenSize().center() + Point{0, y});
    text->setCascadeOpacity(true);
    texts_.push_back(text);
    return text;
}

void SlotsTownFreeSpinEndView::addNumbers() {
    fillRow();
    win_ = SlotsFreeSpinPageParts::addNumber(*this, SlotsFreeSpinPageParts::numberFont(),
                                             GameUtil::formatNumberWithFormat(chips));
    win_->setPosition(screenSize().center() - Point{0, 30});
    win_->setOpacity(0);
    win_->setScale(std::min(WIN_SCALE, WIN_ROOM / win_->size().width));
    win_->setText("");
}

// "in 12 free spins", as wide as it is in each language.
void SlotsTownFreeSpinEndView::fillRow() {
    constexpr float SPACE = 4;  // the letters' rims add to it
    const auto before = row_->add(create<Sprite>("Slots_freespin_end_content_3.png"));
    const auto count = row_->add(
        create<BitmapLabel>(machineResource("Slots_freespin_count.fnt"), std::to_string(freeSpinCount)));
    const auto after = row_->add(create<Sprite>("Slots_freespin_end_content_2.png"));
    const auto drawn = [](const Sprite& words) { return words.frame() ? words.frame()->trimmed : Rect{}; };
    for (Node* part : std::initializer_list<Node*>{before.get(), count.get(), after.get()})
        part->setY(row_->size().height / 2);
    const std::pair<Node*, Rect> parts[] = {{before.get(), drawn(*before)},
                                            {count.get(), {0, 0, count->size().width, 0}},
                                            {after.get(), drawn(*after)}};
    float width = -SPACE;
    for (const auto& [part, seen] : parts) width += seen.width + SPACE;
    float left = (row_->size().width - width) / 2;
    for (const auto& [part, seen] : parts) {
        part->setX(left - seen.x + part->anchor().x * part->size().width);
        left += seen.width + SPACE;
    }
}

void SlotsTownFreeSpinEndView::onAnimationEnd(const std::string& animation) {
    if (animation == FINISH) hasLeft_ = true;
    if (animation != BEGIN || isLeaving_) return;
    skeleton_->play(STAND, true);
    win_->run(act::fadeIn(1));
    counting_.showScrollEffect(chips, 2);
}

// One tap is enough; the ends of what it breaks off mean nothing.
void SlotsTownFreeSpinEndView::leaveTable() {
    if (std::exchange(isLeaving_, true)) return;
    for (const auto& text : texts_) {
        text->stopActions();
        text->run(act::sequence({act::fadeOut(0.2), act::removeSelf()}));
    }
    shade_->run(act::fadeOut(2));
    win_->run(act::fadeOut(0.1));
    skeleton_->play(FINISH);
}

void SlotsTownFreeSpinEndView::tick(double dt) {
    counting_.update(dt);
    if (hasLeft_) closeWidget();
}

}  // namespace slots
