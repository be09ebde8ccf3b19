#include "Slots/App/View/Public/SlotsRateWidget.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Common/Widget/ScopedLocalizedPictures.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "engine/particles/ParticleEmitter.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/TimeUtility.h"
#include "host/service/HostCommands.h"

namespace slots {
namespace {

constexpr const char* BACKGROUND = "Slots/SlotsCommon/Slots_rate_bg.png";
constexpr const char* RATE = "Slots/SlotsCommon/Slots_rate_btn.png";
constexpr const char* PARTICLES = "Slots/SlotsCommon/Slots_rate_particle.plist";
constexpr const char* CHIPS_SHEET = "Slots/SlotsCommon/LevelUp/SlotsLevelUpView.plist";

}  // namespace

void SlotsRateWidget::loadUI() {
    sheet_ = ScopedSpriteSheet(CHIPS_SHEET);
    const ScopedLocalizedPictures localized;
    setSize(screenSize());
    // Lets the overlay fade in. The page before this one is often bright, and the machine is visible only for
    // a moment between them.
    constexpr double OPENING_SECONDS = 0.2;
    const auto shade = addDimOverlay(*this, 180);
    shade->setOpacity(0);
    shade->run(act::fadeIn(OPENING_SECONDS));
    const auto background = add(create<Sprite>(BACKGROUND));
    background->setPosition(size().center());
    background->setScale(0);
    background->run(act::scaleTo(OPENING_SECONDS, 1));
    background->add(create<Sprite>("Slots_rate_title.png"))
        ->setPosition(background->size().width / 2, background->size().height - 40);
    addReward(*background);
    addButtons(*background);
}

void SlotsRateWidget::addReward(Node& background) {
    const Point middle = background.size().center();
    background.add(create<Sprite>("SlotsTheme_rate_reward.png"))->setPosition(middle + Point{0, 76});
    const auto number =
        background.add(create<BitmapLabel>("Slots/SlotsCommon/LevelUp/Slots_levelup_chips_number.fnt",
                                           GameUtil::formatNumberWithFormat(bonus_)));
    const auto coin = background.add(create<Sprite>("Slots_levelup_chips_icon.png"));
    constexpr float GAP = 12;
    const float width = coin->size().width + GAP + number->size().width;
    number->setAnchor(1, 0.5F);
    number->setPosition(middle + Point{width / 2, -16});
    coin->setAnchor(0, 0.5F);
    coin->setPosition(middle + Point{-width / 2, -16});
    background.add(create<ParticleEmitter>(PARTICLES))->setPosition(middle + Point{0, 94});
}

void SlotsRateWidget::addButtons(Node& background) {
    const Size box = background.size();
    addCloseButton(background, "rateClose", 30, [this] { closeView(); });

    const auto rate = background.add(create<Button>(RATE));
    rate->setName("rateNow");
    rate->setPosition(box.width / 2, 80);
    rate->setTitle(I18N("RATE NOW"), 28);
    rate->title()->setFont(GLOBAL_FONT_NAME_IOS());
    rate->title()->setMaxWidth(rate->size().width - 30);
    rate->onTap([this] { onPlayClick(); });
    rate->run(act::forever(act::sequence({act::scaleTo(0.9, 1.15F), act::scaleTo(0.9, 1)})));
}

void SlotsRateWidget::onEnter() {
    PushedWidget::onEnter();
    Engine::get().store().set("SlotsLastShowRateTimeStamp", host::TimeUtility::getTimeStamp());
}

// Claims the reward at once. It is claimed again when the player returns from the store, in case the first
// request was lost.
void SlotsRateWidget::onPlayClick() {
    host::CommonCommand::rateReward();
    if (auto* view = gameView()) view->popups->goToStorePage();
    host::ScriptProxy::openStorePage();
    closeView();
}

}  // namespace slots
