#include "Slots/App/View/Public/SlotsTopBarWidget.h"

#include "Common/GameUtil.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsFestivalGiftBox.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/widgets/ProgressBar.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/HallFestivalGiftManager.h"
#include "host/session/SessionManager.h"
#include "host/view/SlotsFestivalGiftsView.h"

namespace slots {
void SlotsTopBarWidget::init() {
    setCascadeOpacity(true);
    loadUI();
    loadButtons();
    using Festival = host::HallFestivalGiftManager;
    if (Festival::isFestivalActive() || Festival::getFestivalGiftCountFromGames() > 0) addGiftBox();
}

void SlotsTopBarWidget::update(double dt) {
    TopBar::update(dt);
    showDoubleExpEffect();
}

void SlotsTopBarWidget::loadUI() {
    const auto layout = add(GameUtil::widgetFromLayoutFile("Slots/SlotsCommon/Slots_TopBar"));
    mainPanel_ = need(*layout, "bar");
    // Fits the layout, which is made for the smallest screen: the bar moves to the upper edge, and its parts
    // spread over the whole width.
    const Size screen = screenSize();
    mainPanel_->setY(screen.height - mainPanel_->size().height);
    const auto exit = need<Button>(*mainPanel_, "exit");
    exit->setX(exit->size().width);
    setExit(exit);
    need<Button>(*mainPanel_, "settings")->setX(screen.width - exit->size().width);
    chipsBg_ = need(*mainPanel_, "chips");
    chipsBg_->setX(0.35F * screen.width);
    progressBarBg_ = need(*mainPanel_, "level");
    progressBarBg_->setX(0.65F * screen.width);

    levelBadge_ = need(*mainPanel_, "badge");
    progressBar_ = need<ProgressBar>(*mainPanel_, "progress");
    progressNum_ = need<Label>(*mainPanel_, "percent");
    lblLevel_ = need<Label>(*mainPanel_, "levelText");
    lblChips_ = need<Label>(*mainPanel_, "chipsText");
    chips = std::make_unique<SlotsChipsCounter>(lblChips_, gameData().getChips());
}

void SlotsTopBarWidget::loadButtons() {
    const auto button = [this](const char* name, float touchScale, std::function<void()> onTap) {
        const auto node = need<Button>(*mainPanel_, name);
        node->onTap(std::move(onTap));
        node->setTouchSize({node->size().width * touchScale, node->size().height * touchScale});
    };
    button("settings", 1.5F, [] { host::ScriptProxy::showSettingView(); });
    button("buyChips", 2,
           [] { host::ScriptProxy::displayStoreView(host::StoreTab::CHIPS, "InGameGetChips"); });
}

// ---- festival gifts --------------------------------------------------------------------------------------

void SlotsTopBarWidget::addGiftBox() {
    const auto settings = need<Button>(*mainPanel_, "settings");
    giftBtn_ = mainPanel_->add(create<SlotsFestivalGiftBox>([this] { onOpenFestivalGift(); }));
    giftBtn_->setName("gifts");
    giftBtn_->setPosition(settings->position() - Point{110, 0});
}

void SlotsTopBarWidget::onOpenFestivalGift() {
    delegate.openPage(create<host::SlotsFestivalGiftsView>());
}

void SlotsTopBarWidget::addGift() {
    if (giftBtn_) giftBtn_->addGift();
}

// ---- chips -----------------------------------------------------------------------------------------------

void SlotsTopBarWidget::flyCoins() {
    const Point badge = levelBadge_->worldPosition();
    const Size size = levelBadge_->size();
    const Point counter = chipsBg_->worldPosition();
    flyCoinsInto(badge - Point{size.width / 2 + 7, size.height / 2 - 10},
                 counter - Point{chipsBg_->size().width / 2 + 7, 0}, LEVEL_UP);
}

void SlotsTopBarWidget::flyCollectBonusCoins() {
    const float x = chipsBg_->worldPosition().x - chipsBg_->size().width / 2 - 7;
    flyCoinsInto({screenSize().width - 200, 100}, {x, screenSize().height + 20}, COLLECT_BONUS);
}

// ---- level -----------------------------------------------------------------------------------------------

void SlotsTopBarWidget::updatePlayerLevel() {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    const double percent = player ? player->getLevelPercent() : 0;
    lblLevel_->setText(std::to_string(gameData().playerUnlockLevel()));
    progressBar_->setPercent(percent);
    constexpr double ROUNDING_ERROR = 1e-9;  // 0.29 * 100 is a little less than 29
    progressNum_->setText(std::to_string(static_cast<int>(percent + ROUNDING_ERROR)) + "%");
}

// Shows a badge while experience counts double.
void SlotsTopBarWidget::showDoubleExpEffect() {
    const bool isDouble = host::SessionManager::sharedManager().getSlotsDoubleExpTimestamp() > 0;
    if (isDouble == (doubleExpBadge_ != nullptr)) return;
    if (!isDouble) return std::exchange(doubleExpBadge_, nullptr)->remove();
    const auto badge = progressBarBg_->add(create<Skeleton>("Slots/SlotsCommon/Spine/Slots_doubleexp"), -1);
    badge->setPosition(progressBarBg_->size().center() - Point{8, 5});
    badge->play("animation", true);
    doubleExpBadge_ = badge;
}

// ---- places ----------------------------------------------------------------------------------------------

std::optional<Point> SlotsTopBarWidget::getChipsLabelPosition() const {
    return Point{lblChips_->worldPosition().x - 60,
                 mainPanel_->worldPosition().y + mainPanel_->size().height / 2};
}

std::optional<Point> SlotsTopBarWidget::getProgressPosition() const {
    return Point{progressBarBg_->worldPosition().x,
                 mainPanel_->worldPosition().y + mainPanel_->size().height / 2};
}

std::optional<Point> SlotsTopBarWidget::getGiftBtnPosition() const {
    if (!giftBtn_) return {};
    return giftBtn_->worldPosition();
}

}  // namespace slots
