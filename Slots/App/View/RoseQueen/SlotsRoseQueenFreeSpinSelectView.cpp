#include "Slots/App/View/RoseQueen/SlotsRoseQueenFreeSpinSelectView.h"

#include <fmt/format.h>

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

namespace slots {
namespace {

constexpr int MAX_NUMBER_PICTURE = 5;
constexpr int COLOR_COUNT = 5;  // closed buttons alternate between so many colours
constexpr const char* CLOSED_PICTURE = "Slots_select_btn.png";
constexpr const char* PRESSED_PICTURE = "Slots_select_btn_on.png";
// Indices into the sequence: number of picks, number of further picks for a value of 0, and first value.
constexpr std::size_t PICKS_GRANTED = 0, MORE_PICKS = 1, FIRST_VALUE = 2;
constexpr int IDLE_ACTION = 1;  // tag of a closed button's action

// Lets a closed button grow and wobble forever, a little later than the one before it.
void runIdleAnimation(Node& button, int number) {
    constexpr double DELAY_SECONDS = 0.09, PAUSE_SECONDS = 1.7;
    const Point size{button.scaleX(), button.scaleY()};
    const auto to = [size](double seconds, float scale, float degrees) {
        return act::together({act::scaleTo(seconds, size.x * scale, size.y * scale, Ease::sineInOut()),
                              act::rotateTo(seconds, degrees, Ease::sineInOut())});
    };
    button.run(act::forever(
                   act::sequence({act::delay(number * DELAY_SECONDS), to(0.16, 1.14F, -8), to(0.18, 1.08F, 7),
                                  to(0.2, 1, 0), act::delay(PAUSE_SECONDS - number * DELAY_SECONDS)})),
               IDLE_ACTION);
}

}  // namespace

// ---- building --------------------------------------------------------------------------------------------

void SlotsRoseQueenFreeSpinSelectView::init() {
    sequence_ = roseQueenState().featureColumnList;
    PushedWidget::init();
    onBackKey(*this, [this] { closeWidgetAnimation(); });
}

std::string SlotsRoseQueenFreeSpinSelectView::getWidgetJsonName() const {
    return machineLayout("Slots_FreespinSelect");
}

void SlotsRoseQueenFreeSpinSelectView::loadUI() {
    PushedWidget::loadUI();
    music = "SlotsAudio_freespin_bg";
    background = need(*mainWidget, "page");
    background->setCascadeOpacity(true);
    background->setScale(0);
    background->run(act::scaleTo(0.3, 1));
    for (int number = 1; number <= SELECT_BTN_COUNT; ++number) loadButton(number);
    picksLabel = addCount("picks");
    freeSpinsLabel = addCount("freeSpins");

    // If the pick game is invalid, closes it. The number of free spins that the server has sent applies then.
    if (calcFreespinCount() == 0) {
        after(0.5, [this] { closeWidgetAnimation(); });
        return;
    }
    selectLeftCount_ = sequence_[PICKS_GRANTED];
    showSelectText();
}

void SlotsRoseQueenFreeSpinSelectView::loadButton(int number) {
    SelectButton& button = selectButton(number);
    button.node = need<Button>(*background, "pick" + std::to_string(number));
    setButtonPictures(number, CLOSED_PICTURE, PRESSED_PICTURE);
    button.node->onTap([this, number] { onSelect(number); });
    button.closedScale = {button.node->scaleX(), button.node->scaleY()};
    runIdleAnimation(*button.node, number);
    const auto content = button.node->add(create<Node>(), 3);
    content->setCascadeOpacity(true);
    content->setPosition(button.node->size().center());
    // Mirrors the text back on buttons whose picture the layout mirrors.
    content->setScale(button.closedScale.x < 0 ? -1 : 1, 1);
    button.number = content->add(create<Sprite>("Slots_select_1.png"));
    button.number->setPosition(0, 32);
    button.info = content->add(create<Sprite>("Slots_select_freespins.png"));
    button.info->setPosition(0, -30);
    button.number->setVisible(false);
    button.info->setVisible(false);
}

void SlotsRoseQueenFreeSpinSelectView::setButtonPictures(int number, const std::string& normal,
                                                         const std::string& pressed) {
    const auto look = [&](const std::string& picture) {
        const int colorNumber = 1 + (number - 1) % COLOR_COUNT;
        const std::string own = fmt::format("{}_{}.png", picture.substr(0, picture.rfind('.')), colorNumber);
        return Engine::get().pictures().hasFrame(own) ? own : picture;
    };
    selectButton(number).node->setPictures(look(normal), look(pressed));
}

Ref<BitmapLabel> SlotsRoseQueenFreeSpinSelectView::addCount(const char* name) {
    const auto panel = need(*background, name);
    panel->setCascadeOpacity(true);
    const auto label = panel->add(create<BitmapLabel>(getSelectFontName(), ""));
    label->setPosition(panel->size().center());
    label->setScale(0.65F);
    return label;
}

void SlotsRoseQueenFreeSpinSelectView::showSelectText() {
    picksLabel->setText(std::to_string(selectLeftCount_));
    freeSpinsLabel->setText(std::to_string(freeSpinCount_));
    for (const auto& label : {picksLabel, freeSpinsLabel}) {
        label->stopActions();
        label->setOpacity(0);
        label->run(act::fadeIn(0.8));
    }
}

// ---- picking ---------------------------------------------------------------------------------------------

void SlotsRoseQueenFreeSpinSelectView::playSelectEffectMusic() {
    playCommonSound("SlotsAudio_BtnClick");
}

void SlotsRoseQueenFreeSpinSelectView::onSelect(int number) {
    SelectButton& button = selectButton(number);
    if (button.isOpen || selectLeftCount_ <= 0 || isLeave_) return;
    playSelectEffectMusic();
    const int value = sequence_[seekIndex_++];
    --selectLeftCount_;
    if (value == 0) selectLeftCount_ += sequence_[MORE_PICKS];
    freeSpinCount_ += value;
    reveal(number, value, false);
    showSelectText();
    if (selectLeftCount_ == 0) showEndEffect();
}

void SlotsRoseQueenFreeSpinSelectView::reveal(int number, int value, bool isGray) {
    SelectButton& button = selectButton(number);
    button.isOpen = true;
    button.node->stopActions(IDLE_ACTION);
    button.node->setRotation(0);
    button.node->setScale(button.closedScale.x, button.closedScale.y);
    const int shown = value == 0 ? sequence_[MORE_PICKS] : value;
    const int picture = shown >= 1 && shown <= MAX_NUMBER_PICTURE ? shown : 1;
    popUp(*button.number, fmt::format("Slots_select_{}{}.png", isGray ? "gray" : "", picture).c_str());
    showCurSelectBtnInfoEffect(number, value, isGray);
}

void SlotsRoseQueenFreeSpinSelectView::showCurSelectBtnInfoEffect(int number, int value, bool isGray) {
    SelectButton& button = selectButton(number);
    const char* what = value == 0 ? "morepicks" : "freespins";
    popUp(*button.info, fmt::format("Slots_select_{}{}.png", what, isGray ? "_gray" : "").c_str());
    if (isGray) button.node->setPictures(getSelectInfoGrayName(), getSelectInfoGrayName());
}

void SlotsRoseQueenFreeSpinSelectView::popUp(Sprite& picture, const char* frame) {
    const float size = getSelectInfoScale();
    picture.setPicture(frame);
    picture.setVisible(true);
    picture.setScale(0);
    picture.run(act::sequence({act::scaleTo(0.4, 1.7F * size), act::scaleTo(0.15, 1.2F * size)}));
}

// ---- end -------------------------------------------------------------------------------------------------

void SlotsRoseQueenFreeSpinSelectView::showEndEffect() {
    after(2, [this] { OpenLeftSelectBtn(); });
    after(5, [this] { closeWidgetAnimation(); });
}

// Reveals the values of the buttons that the player has not opened.
void SlotsRoseQueenFreeSpinSelectView::OpenLeftSelectBtn() {
    for (int number = 1; number <= SELECT_BTN_COUNT && seekIndex_ < sequence_.size(); ++number)
        if (!selectButton(number).isOpen) reveal(number, sequence_[seekIndex_++], true);
}

// Returns the total number of free spins, which depends neither on the order of the buttons nor on whether
// the player opens them. Returns 0 if the sequence is too short for its picks.
int SlotsRoseQueenFreeSpinSelectView::calcFreespinCount() const {
    if (sequence_.size() <= FIRST_VALUE) return 0;
    int picks = sequence_[PICKS_GRANTED];
    int total = 0;
    for (std::size_t i = FIRST_VALUE; picks > 0; ++i) {
        if (i == sequence_.size() || i == FIRST_VALUE + SELECT_BTN_COUNT) return 0;
        --picks;
        if (sequence_[i] == 0) picks += sequence_[MORE_PICKS];
        total += sequence_[i];
    }
    return total;
}

void SlotsRoseQueenFreeSpinSelectView::closeWidgetAnimation() {
    if (std::exchange(isLeave_, true)) return;
    background->run(act::fadeOut(0.3));
    background->run(act::scaleTo(0.25, 1.8F));
    after(0.35, [this] { closeWidget(); });
}

void SlotsRoseQueenFreeSpinSelectView::closeWidget() {
    if (const int count = calcFreespinCount(); count > 0) state().chooseFreeSpins(count);
    closeView();
}

}  // namespace slots
