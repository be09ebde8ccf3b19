#include "host/view/GameHallNewFreeSpinWidget.h"

#include <cmath>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/scene/Action.h"
#include "host/HostEvents.h"
#include "host/service/HostCommands.h"
#include "host/view/RXPromptView.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "host/widget/ScrollNumberWidgetContainer.h"
#include "server/hall/Prices.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* SPIN = "dailywheel";
constexpr int WHEEL_ACTION = 1;
constexpr int WHOLE_TURNS = 5;

float slice() {
    return 360.f / static_cast<float>(server::dailyWheelPrizes().size());
}

}  // namespace

Ref<GameHallNewFreeSpinWidget> GameHallNewFreeSpinWidget::create(const DailyBonusModel*) {
    return engine::create<GameHallNewFreeSpinWidget>();
}

void GameHallNewFreeSpinWidget::init() {
    DialogView::init();
    addPrizes();
    onTapOf("spin", [this] { spin(); });
    listen<DailyWheelCallbackMessage>(events(), [this](const DailyWheelCallbackMessage& result) {
        if (spinning_) stopAt(result.index, result.bonus);
    });
    listen<GameServiceErrorOrSuccessResponseMessage>(
        events(), [this](const GameServiceErrorOrSuccessResponseMessage& result) {
            if (!spinning_ || result.command != SPIN || result.succeeded) return;
            const bool isTurned = result.errorCode == static_cast<int>(server::Error::WrongOrder);
            RXPromptView::show(
                isTurned ? "The wheel is ready again tomorrow." : "Oops! Please try again later.",
                isTurned ? RXPromptView::NOTE : RXPromptView::UNHAPPY);
            close();
        });
}

void GameHallNewFreeSpinWidget::addPrizes() {
    auto wheel = node("wheel");
    if (!wheel) return;
    const auto& prizes = server::dailyWheelPrizes();
    for (std::size_t i = 0; i < prizes.size(); ++i) {
        auto spoke = wheel->add(engine::create<Node>(), 1);
        spoke->setPosition(wheel->size().center());
        spoke->setRotation(static_cast<float>(i) * slice());
        auto label = spoke->add(hallLabel(withCommas(prizes[i]), 22));
        label->setPosition(0, wheel->size().height * 0.33f);
        label->setOutline(Color{40, 0, 60, 255}, 2);
    }
}

void GameHallNewFreeSpinWidget::spin() {
    if (spinning_) return;
    spinning_ = true;
    if (auto button = node("spin")) button->setVisible(false);
    if (auto close = node("close")) close->setVisible(false);
    if (auto wheel = node("wheel")) wheel->run(act::forever(act::rotateBy(0.6, 360)), WHEEL_ACTION);
    UserCommand::deal(SPIN, Json::object());
}

// The spin is the day's only one: its end is worth seeing.
void GameHallNewFreeSpinWidget::onBackKey() {
    if (!spinning_) close();
}

void GameHallNewFreeSpinWidget::stopAt(int index, std::int64_t bonus) {
    // The chips are credited already: the bars are to show them when the coins have flown in.
    events().post(SetFakeChipNumMessage{bonus});
    auto wheel = node("wheel");
    if (!wheel) return won(bonus);
    wheel->stopActions(WHEEL_ACTION);
    // Slice i stands under the pointer when the wheel is turned back by i slices.
    const float now = std::fmod(wheel->rotation(), 360.f);
    const float way = WHOLE_TURNS * 360.f - now - static_cast<float>(index) * slice();
    wheel->run(
        act::sequence({act::rotateBy(4, way, Ease::out(3)), act::call([this, index] { lightUp(index); }),
                       act::delay(0.9), act::call([this, bonus] { won(bonus); })}));
}

// The field that has won shines, the others go dark.
void GameHallNewFreeSpinWidget::lightUp(int index) {
    constexpr float TIP = 10.F / 230;  // of the picture: its point, which lies on the wheel's middle
    const auto wheel = node("wheel");
    const auto dark = wheel->add(engine::create<Sprite>("hall_wheel_dark.png"));
    dark->setPosition(wheel->size().center());
    dark->setRotation(static_cast<float>(index) * slice());
    const auto field = wheel->add(engine::create<Sprite>("hall_wheel_field.png"));
    field->setAnchor(0.5f, TIP);
    field->setPosition(wheel->size().center());
    field->setRotation(static_cast<float>(index) * slice());
    field->run(act::forever(act::sequence({act::fadeTo(0.18, 90), act::fadeTo(0.18, 255)})));
}

// On the board beside the wheel, in place of its words.
Point GameHallNewFreeSpinWidget::prizePlace() const {
    const auto words = node("words");
    return words ? words->worldPosition() : screenSize().center();
}

void GameHallNewFreeSpinWidget::won(std::int64_t bonus) {
    auto text = add(hallLabel("+" + withCommas(bonus), 64));
    text->setColor(Color{255, 224, 90, 255});
    text->setOutline(Color{90, 20, 0, 255}, 4);
    if (const auto words = node("words")) words->setVisible(false);
    text->setPosition(prizePlace());
    text->setScale(0.1f);
    text->run(act::scaleTo(0.4, 1, Ease::backOut()));
    after(1.2, [this, bonus] {
        auto& coins = HallFlyCoinEffect::sharedInstance();
        coins.setStartPosition(prizePlace());
        coins.setEndPosition(coins.getTopBarCoinPos());
        coins.setDailyBonus(bonus);
        coins.start();
        close();
    });
}

}  // namespace host
