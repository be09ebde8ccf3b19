#include "Slots/App/View/Camille/SlotsCamilleFeatureBonusView.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {
namespace {

constexpr int DARKNESS = 200;
constexpr std::size_t LETTERS = 8;
constexpr double BLINK = 0.5;

constexpr double OTHERS_OPEN = 1.2, ALL_ARE_SEEN = 1.1;  // seconds, one after the other
constexpr double FLIGHT = 0.25;
constexpr float PRIZE_AT_HOME = 0.5F;  // as large as its letter
constexpr Point NUMBER_ON_PRIZE{0, -58};
constexpr float NUMBER_SCALE = 2, MISSED_SCALE = 0.57F;
constexpr double NUMBER_IS_SEEN = 0.6;  // then the hostess rejoices
constexpr int GREAT_VALUE = 5;
constexpr Color PASSED_OVER{150, 140, 160};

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
    board = need(*mainWidget, "board");
    for (std::size_t card = 0; card < LETTERS; ++card) {
        buttonList.push_back(need<Button>(*board, "letter" + std::to_string(card + 1)));
        buttonList.back()->onTap([this, card] { pick(card); });
    }
    addHostess();
    showBoard();
}

void SlotsCamilleFeatureBonusView::showBoard() {
    board->setPosition(screenSize().center());
    board->setScale(0);
    board->run(act::scaleTo(0.3, 1, Ease::backOut()));
    handOver();
    startBlinking();
}

// ---- the hostess -----------------------------------------------------------------------------------------

void SlotsCamilleFeatureBonusView::addHostess() {
    const auto place = board->findByName("hostess");
    if (!place) return;
    hostess_ = place->add(create<Skeleton>(machineResource("Spine/letter_hostess")));
    hostessDoes("wait");
}

void SlotsCamilleFeatureBonusView::hostessDoes(const char* animation) {
    if (hostess_) hostess_->play(animation, true);
}

// One letter after the other flies from her hand to its place.
void SlotsCamilleFeatureBonusView::handOver() {
    if (!hostess_) return;
    const Point hand = board->findByName("hostess")->position() + Point{170, 150};
    double wait = 0.2;
    for (const auto& letter : buttonList) {
        const Point home = letter->position();
        letter->setPosition(hand);
        letter->setScale(0);
        letter->run(
            act::sequence({act::delay(wait), act::together({act::moveTo(0.3, home, Ease::sineOut()),
                                                            act::scaleTo(0.3, 1, Ease::backOut())})}));
        wait += 0.06;
    }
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
    buttonList[card]->run(act::rotateTo(0.3, isLit ? (card % 2 ? 4 : -4) : 0, Ease::backOut()));
}

// ---- the pick --------------------------------------------------------------------------------------------

void SlotsCamilleFeatureBonusView::pick(std::size_t picked) {
    if (selectedIndex_ < CARDS) return;
    selectedIndex_ = picked;
    blinking_.stop();
    for (std::size_t card = 0; card < buttonList.size(); ++card) {
        buttonList[card]->setTouchEnabled(false);
        buttonList[card]->removeChildren();  // it no longer asks to be opened
        buttonList[card]->run(act::tintTo(FLIGHT, PASSED_OVER));
        light(card, false);
    }
    need(*board, "title")->run(act::fadeOut(FLIGHT));
    showPrize();
    playSound("SlotsAudio_bonus_select");
    run(act::sequence({act::delay(OTHERS_OPEN), act::call([this] { showOtherCards(); }),
                       act::delay(ALL_ARE_SEEN), act::call([this] { onClose(); })}));
}

// The picked letter opens in the middle of the page, and flies back to its place as the others open.
void SlotsCamilleFeatureBonusView::showPrize() {
    buttonList[selectedIndex_]->setVisible(false);
    const auto prize = add(create<Skeleton>(machineResource("Spine/letter_opens")), 2);
    prize->play("animation");
    const auto fly = [](Point to, float scale) {
        return act::together(
            {act::moveTo(FLIGHT, to, Ease::sineOut()), act::scaleTo(FLIGHT, scale, Ease::sineOut())});
    };
    const auto opened = board->findByName("opened");
    const Point middle = opened ? toLocal(opened->worldPosition()) : screenSize().center();
    const Point home = placeOf(selectedIndex_);
    prize->setPosition(home);
    prize->setScale(PRIZE_AT_HOME);
    prize->run(act::sequence({fly(middle, 1), act::delay(OTHERS_OPEN - FLIGHT), fly(home, PRIZE_AT_HOME)}));

    const auto number = prize->add(
        create<BitmapLabel>("font/font_number_slots_pick_value.fnt", "x" + std::to_string(values_.front())));
    number->setPosition(NUMBER_ON_PRIZE);
    number->setScale(0);
    prize->onEvent([number = Weak<BitmapLabel>(number)](int, const std::string&) {
        if (const auto label = number.lock()) label->run(act::scaleTo(0.3, NUMBER_SCALE, Ease::backOut()));
    });
    hostessDoes("listen");
    run(act::sequence({act::delay(NUMBER_IS_SEEN), act::call([this] {
                           hostessDoes(values_.front() < GREAT_VALUE ? "smile" : "rejoice");
                       })}));
}

void SlotsCamilleFeatureBonusView::showOtherCards() {
    std::vector<int> others(values_.begin() + 1, values_.begin() + CARDS);
    for (std::size_t card = 0; card < buttonList.size(); ++card) {
        if (card == selectedIndex_) continue;
        const int last = static_cast<int>(others.size()) - 1;
        const auto drawn = others.begin() + Engine::get().random().whole(0, last);
        showMissed(card, *drawn);
        others.erase(drawn);
    }
}

void SlotsCamilleFeatureBonusView::showMissed(std::size_t card, int value) {
    const auto plate = add(create<Sprite>("Slots_bonus_other_bg.png"), 1);
    plate->setPosition(placeOf(card));
    plate->setScale(0);
    plate->run(act::scaleTo(0.3, 1, Ease::backOut()));
    const auto number = plate->add(
        create<BitmapLabel>("font/font_number_slots_bonus_other.fnt", "x" + std::to_string(value)));
    number->setPosition(plate->size().center());
    number->setScale(MISSED_SCALE);
}

Point SlotsCamilleFeatureBonusView::placeOf(std::size_t card) const {
    return toLocal(buttonList[card]->toWorld(buttonList[card]->size().center()));
}

void SlotsCamilleFeatureBonusView::onClose() {
    if (const auto onComplete = std::exchange(onComplete_, nullptr)) onComplete();
    remove();
}

}  // namespace slots
