#include "Slots/App/View/Camille/SlotsCamilleFeatureBonusView.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {
namespace {

constexpr int DARKNESS = 200;
constexpr int BOARD = 403;
constexpr int LETTERS[] = {185, 187, 188, 189, 190, 191, 192, 193};
constexpr double BLINK = 0.5;
constexpr float ABOVE_MIDDLE = 20;

constexpr float PLATE_SCALE = 2;
constexpr float NUMBER_SCALE = 0.3F;  // on the plate
constexpr const char* OTHER_PLATE = "Slots_bonus_other_bg.png";

}  // namespace

SlotsCamilleFeatureBonusView::SlotsCamilleFeatureBonusView(std::vector<int> values,
                                                           std::function<void()> onComplete)
    : values_(std::move(values)), onComplete_(std::move(onComplete)) {}

std::string SlotsCamilleFeatureBonusView::getWidgetJsonName() const {
    return machineLayout("Slots_FeatureWin");
}

void SlotsCamilleFeatureBonusView::loadUI() {
    BaseGameView::loadUI();
    setSize(screenSize());
    addShade(*this, DARKNESS);
    board = need(*mainWidget, BOARD);
    for (const int tag : LETTERS) {
        const std::size_t card = buttonList.size();
        buttonList.push_back(need<Button>(*board, tag));
        buttonList.back()->onTap([this, card] { pick(card); });
    }
    showBoard();
}

void SlotsCamilleFeatureBonusView::showBoard() {
    board->setPosition(screenSize().center() + Point{0, ABOVE_MIDDLE});
    board->setScale(0);
    board->run(act::scaleTo(0.3, 1, Ease::backOut()));
    startBlinking();
}

void SlotsCamilleFeatureBonusView::onEnter() {
    BaseGameView::onEnter();
    playSound("SlotsAudio_letter_open");
}

void SlotsCamilleFeatureBonusView::startBlinking() {
    blinking_ = every(BLINK, [this](double) {
        isLit_ = !isLit_;
        for (std::size_t card = 0; card < buttonList.size(); ++card) light(card, isLit_);
    });
}

void SlotsCamilleFeatureBonusView::light(std::size_t card, bool isLit) {
    const std::string picture = "Slots_feature_letter_item" + std::to_string(card + 1);
    buttonList[card]->setNormalPicture(picture + (isLit ? "_on.png" : ".png"));
}

// ---- the pick --------------------------------------------------------------------------------------------

void SlotsCamilleFeatureBonusView::pick(std::size_t picked) {
    if (selectedIndex_ < CARDS) return;
    selectedIndex_ = picked;
    blinking_.stop();
    for (std::size_t card = 0; card < buttonList.size(); ++card) {
        buttonList[card]->setTouchEnabled(false);
        light(card, card == picked);
    }
    showResultEffect(picked, values_.front());
    playSound("SlotsAudio_bonus_select");
    run(act::sequence({act::delay(1.2), act::call([this] { showOtherCards(); }), act::delay(1.1),
                       act::call([this] { onClose(); })}));
}

void SlotsCamilleFeatureBonusView::showOtherCards() {
    std::vector<int> others(values_.begin() + 1, values_.begin() + CARDS);
    for (std::size_t card = 0; card < buttonList.size(); ++card) {
        if (card == selectedIndex_) continue;
        const int last = static_cast<int>(others.size()) - 1;
        const auto drawn = others.begin() + Engine::get().random().whole(0, last);
        showResultEffect(card, *drawn);
        others.erase(drawn);
    }
}

void SlotsCamilleFeatureBonusView::showResultEffect(std::size_t card, int value) {
    const bool isPicked = card == selectedIndex_;
    buttonList[card]->removeChildren();  // it no longer asks to be opened
    const auto plate = add(create<Sprite>(isPicked ? "Slots_bonus_selected1.png" : OTHER_PLATE), 1);
    plate->setPosition(toLocal(buttonList[card]->toWorld(buttonList[card]->size().center())));
    plate->setScale(isPicked ? PLATE_SCALE : 0);
    plate->run(isPicked ? act::frames(act::numbered("Slots_bonus_selected%d.png", 1, 11), 0.05)
                        : act::scaleTo(0.3, PLATE_SCALE, Ease::backOut()));
    const auto number = plate->add(create<BitmapLabel>(
        isPicked ? "font/font_number_slots_bonus_select.fnt" : "font/font_number_slots_bonus_other.fnt",
        "x" + std::to_string(value)));
    number->setPosition(plate->size().center());
    number->setScale(NUMBER_SCALE);
}

void SlotsCamilleFeatureBonusView::onClose() {
    if (const auto onComplete = std::exchange(onComplete_, nullptr)) onComplete();
    remove();
}

}  // namespace slots
