#include "host/view/GameHallNewFreeSpinWidget.h"

#include <algorithm>
#include <cmath>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/scene/Action.h"
#include "engine/widgets/BitmapLabel.h"
#include "host/HostEvents.h"
#include "host/Types.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/view/RXPromptView.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "server/hall/Prices.h"

namespace host {

using namespace engine;

namespace {

constexpr int WHEEL_ACTION = 1;
constexpr int TURNS_BEFORE_STOP = 5;
constexpr float SLICE_TEXT_WIDTH = 104;  // limit for a number in its slice
constexpr float BOARD_WIDTH = 320;       // width inside the frame of the board beside the wheel

float sliceAngle() {
    return 360.f / static_cast<float>(server::dailyWheelPrizes().size());
}

std::vector<Chips> prizesOfPlayer() {
    std::vector<Chips> prizes = server::dailyWheelPrizes();
    for (Chips& prize : prizes) prize *= SessionManager::sharedManager().getRewardMultiplier();
    return prizes;
}

// Returns a picture of one of the store's packs: the higher the prize ranks on the wheel, the larger the
// pack.
std::string prizePicture(Chips prize) {
    constexpr std::ptrdiff_t PACKS = 4;
    const auto prizes = prizesOfPlayer();
    const auto lower = std::ranges::count_if(prizes, [prize](auto other) { return other < prize; });
    return "hall_store_chips_" + std::to_string(1 + lower * (PACKS - 1) / (std::ssize(prizes) - 1)) + ".png";
}

Ref<Node> createNumberLabel(const std::string& text) {
    return engine::create<BitmapLabel>("font/font_dailybonus_number_big.fnt", text);
}

}  // namespace

Ref<GameHallNewFreeSpinWidget> GameHallNewFreeSpinWidget::create(const DailyBonusModel*) {
    return engine::create<GameHallNewFreeSpinWidget>();
}

void GameHallNewFreeSpinWidget::init() {
    DialogView::init();
    addPrizes();
    startLightAnimations();
    onTapOf("spin", [this] { spin(); });
    listen<DailyWheelCallbackMessage>(events(), [this](const DailyWheelCallbackMessage& result) {
        if (isSpinning_) stopAt(result.index, result.bonus);
    });
}

void GameHallNewFreeSpinWidget::addPrizes() {
    const auto wheel = node("wheel");
    const auto prizes = prizesOfPlayer();
    for (std::size_t i = 0; i < prizes.size(); ++i) {
        auto spoke = wheel->add(engine::create<Node>());
        spoke->setPosition(wheel->size().center());
        spoke->setRotation(static_cast<float>(i) * sliceAngle());
        auto pack = spoke->add(engine::create<Sprite>(prizePicture(prizes[i])));
        pack->setPosition(0, 108);
        pack->setScale(0.42f);
        auto number = spoke->add(createNumberLabel(withCommas(prizes[i])));
        number->setPosition(0, 157);
        number->setScale(std::min(0.45F, SLICE_TEXT_WIDTH / number->size().width));
    }
}

void GameHallNewFreeSpinWidget::startLightAnimations() {
    constexpr float NEXT_BULB = 15;
    node("rays")->run(act::forever(act::rotateBy(30, 360)));
    node("bulbs")->run(act::forever(act::sequence({act::delay(0.35), act::rotateBy(0, NEXT_BULB)})));
}

void GameHallNewFreeSpinWidget::spin() {
    if (isSpinning_) return;
    isSpinning_ = true;
    node("spin")->setVisible(false);
    node("close")->setVisible(false);
    node("wheel")->run(act::forever(act::rotateBy(0.6, 360)), WHEEL_ACTION);
    UserCommand::request("dailywheel", Json::object(),
                         guarded(this, [](auto& page, bool success, const Json& result) {
                             if (!success) page.onRefused(jsonValue(result, "code", 0));
                         }));
}

void GameHallNewFreeSpinWidget::onRefused(int errorCode) {
    const bool wasSpunToday = errorCode == static_cast<int>(server::ErrorCode::InvalidState);
    RXPromptView::show(wasSpunToday ? "The wheel is ready again tomorrow." : "Oops! Please try again later.",
                       wasSpunToday ? RXPromptView::NOTE : RXPromptView::UNHAPPY);
    close();
}

// The page can't be closed during the spin, because it is the only one of the day.
void GameHallNewFreeSpinWidget::onBackKey() {
    if (!isSpinning_) close();
}

void GameHallNewFreeSpinWidget::stopAt(int index, std::int64_t bonus) {
    // Hides the won chips, which the account has already, until the coins arrive.
    HallFlyCoinEffect::sharedInstance().hideChips(bonus);
    const auto wheel = node("wheel");
    wheel->stopActions(WHEEL_ACTION);
    // Computes how far to turn: slice i is under the pointer when the wheel is turned back by i slices.
    const float currentAngle = std::fmod(wheel->rotation(), 360.f);
    const float turnAngle =
        TURNS_BEFORE_STOP * 360.f - currentAngle - static_cast<float>(index) * sliceAngle();
    wheel->run(act::sequence({act::rotateBy(4, turnAngle, Ease::out(3)),
                              act::call([this, index] { highlightPrize(index); }), act::delay(0.9),
                              act::call([this, bonus] { showPrize(bonus); })}));
}

// Highlights the winning slice and darkens the others.
void GameHallNewFreeSpinWidget::highlightPrize(int index) {
    // Height of the slice's tip in its picture, as a share of the picture's height. The slice turns about
    // this tip, which is at the centre of the wheel.
    constexpr float TIP = 10.F / 230;
    const auto wheel = node("wheel");
    const auto dark = wheel->add(engine::create<Sprite>("hall_wheel_dark.png"));
    dark->setPosition(wheel->size().center());
    dark->setRotation(static_cast<float>(index) * sliceAngle());
    const auto field = wheel->add(engine::create<Sprite>("hall_wheel_field.png"));
    field->setAnchor(0.5f, TIP);
    field->setPosition(wheel->size().center());
    field->setRotation(static_cast<float>(index) * sliceAngle());
    field->run(act::forever(act::sequence({act::fadeTo(0.18, 90), act::fadeTo(0.18, 255)})));
}

// Returns the place of the text and the button on the board beside the wheel, which the prize replaces.
Point GameHallNewFreeSpinWidget::prizePosition() const {
    return node("words")->worldPosition() + Point{0, -30};
}

void GameHallNewFreeSpinWidget::showPrize(std::int64_t bonus) {
    picture("prize")->setPicture(prizePicture(bonus));
    auto text = add(createNumberLabel("+" + withCommas(bonus)));
    node("words")->setVisible(false);
    text->setPosition(prizePosition());
    text->setScale(0.1f);
    text->run(act::scaleTo(0.4, std::min(1.15F, BOARD_WIDTH / text->size().width), Ease::backOut()));
    after(1.2, [this, bonus] {
        auto& coins = HallFlyCoinEffect::sharedInstance();
        coins.setStartPosition(prizePosition());
        coins.setDailyBonus(bonus);
        coins.start();
        close();
    });
}

}  // namespace host
