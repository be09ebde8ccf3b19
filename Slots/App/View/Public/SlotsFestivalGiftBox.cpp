#include "Slots/App/View/Public/SlotsFestivalGiftBox.h"

#include "host/HostEvents.h"
#include "host/session/HallFestivalGiftManager.h"

namespace slots {
namespace {

constexpr const char* PICTURE = "Slots/SlotsCommon/Slots_festivalGift.png";
constexpr const char* EMPTY_PICTURE = "Slots/SlotsCommon/Slots_festivalGift_disable.png";
// Scale in the top bar. The picture is larger, as it also flies there when a gift is found.
constexpr float SCALE = 0.15F;

Ref<Action> wobble() {
    std::vector<Ref<Action>> turns;
    for (const float degrees : {0, -5, 0, 5, 0, -5, 0}) turns.push_back(act::rotateTo(0.07, degrees));
    return act::sequence({act::together({act::scaleTo(0.2, 0.18F), act::rotateTo(0.07, 5)}),
                          act::sequence(std::move(turns)), act::scaleTo(0.3, SCALE), act::delay(5)});
}

}  // namespace

SlotsFestivalGiftBox::SlotsFestivalGiftBox(std::function<void()> openGifts)
    : Sprite(PICTURE), openGifts_(std::move(openGifts)) {}

void SlotsFestivalGiftBox::init() {
    light_ = add(create<Sprite>(PICTURE));
    light_->setPosition(size().center());
    light_->setBlend(Blend::Brighten);
    light_->setOpacity(0);
    onTap(openGifts_);
    listen<host::GetFestivalGiftsMessage>(host::events(), [this](const auto&) { refreshGiftBtn(); });
    listen<host::EffectEvent>(host::events(), [this](const host::EffectEvent& event) {
        if (event.name == "onSlotsShowFlyingNumber") refreshGiftBtn();
    });
    host::HallFestivalGiftManager::requestGetFestivalGifts();
    refreshGiftBtn();
}

void SlotsFestivalGiftBox::refreshGiftBtn() {
    if (host::HallFestivalGiftManager::getFestivalGiftCountFromGames() > 0) {
        runGiftBtnAction();
    } else {
        showEmpty();
    }
}

void SlotsFestivalGiftBox::runGiftBtnAction() {
    showActive();
    run(act::forever(wobble()));
}

void SlotsFestivalGiftBox::showActive() {
    stopActions();
    light_->stopActions();
    light_->setOpacity(0);
    setPicture(PICTURE);
    setScale(SCALE);
    setRotation(0);
    setTouchEnabled(true);
}

void SlotsFestivalGiftBox::showEmpty() {
    stopActions();
    light_->stopActions();
    light_->setOpacity(0);
    setPicture(EMPTY_PICTURE);
    setScale(1);
    setRotation(0);
    setTouchEnabled(false);
}

void SlotsFestivalGiftBox::addGift() {
    showActive();
    run(act::sequence(
        {act::scaleTo(0.3, 0.2F), act::scaleTo(0.5, SCALE), act::call([this] { runGiftBtnAction(); })}));
    light_->run(act::sequence({act::fadeIn(0.3), act::fadeOut(0.5)}));
}

}  // namespace slots
