#include "Slots/App/View/Tournament/SlotsTournamentTopBar.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsOwnPlayerView.h"
#include "Slots/App/View/Tournament/SlotsActiveTournamentWidget.h"
#include "Slots/App/View/Tournament/SlotsFlowTournamentJackpot.h"
#include "host/platform/ScriptProxy.h"

namespace slots {
namespace {

constexpr float LIGHTNING_LENGTH = 443;  // full length, unscaled

// Returns the scale of the lightning, which is smaller on narrow screens.
float lineScale() {
    const float ratio = screenSize().width / screenSize().height;
    if (ratio <= 1.6F) return 0.7F;
    return ratio <= 1.7F ? 0.8F : 0.9F;
}

}  // namespace

// ---- building --------------------------------------------------------------------------------------------

void SlotsTournamentTopBar::init() {
    const auto layout = add(GameUtil::widgetFromLayoutFile("Slots/tournament/Slots_Tournament_TopBar"));
    mainPanel_ = need(*layout, "bar");
    mainPanel_->setY(screenSize().height - mainPanel_->size().height);
    const std::pair<const char*, float> places[] = {
        {"exit", 0.06F}, {"head", 0.115F}, {"chips", 0.31F}, {"rules", 0.93F}};
    for (const auto& [name, place] : places) need(*mainPanel_, name)->setX(place * screenSize().width);
    chips = std::make_unique<SlotsChipsCounter>(need<Label>(*mainPanel_, "chipsText"), gameData().getChips());
    const auto frame =
        need(*mainPanel_, "head")->add(create<Sprite>("Slots/tournament/SlotsTournament_myhead_bg.png"));
    frame->setPosition(38, 25);
    delegate.ownPlayer = frame->add(create<SlotsOwnPlayerView>(*frame, Size{70, 45}, false));
    loadButtons();
    createJackpotView();
}

void SlotsTournamentTopBar::loadButtons() {
    const auto button = [this](const char* name, float touchScale, std::function<void()> onTap) {
        const auto node = need<Button>(*mainPanel_, name);
        node->onTap(std::move(onTap));
        const Size size = node->size();
        node->setTouchSize({size.width * touchScale, size.height * touchScale});
    };
    setExit(need<Button>(*mainPanel_, "exit"));
    button("rules", 1.5F, [this] { onShowRulesView(); });
    button("buyChips", 2, [this] { onBuyChips(); });
}

// Updates the player's chips. Spins don't change them in a tournament, so no win is held back.
void SlotsTournamentTopBar::update(double dt) {
    chips->setPauseAddingChips(false);
    if (const Chips now = gameData().getChips(); now != chips->myChips()) chips->setMyChips(now);
    TopBar::update(dt);
}

// ---- level jackpots --------------------------------------------------------------------------------------

// Creates the progress bar of the level jackpots: lightning that gets shorter, and a gem for each level. Gem
// k lies where the lightning ends when 100 - 25 k percent of it are left.
void SlotsTournamentTopBar::createJackpotView() {
    jackpotLineScale_ = lineScale();
    const Point end{0.856F * screenSize().width, screenSize().height - 30};
    jackpotLine_ = add(create<Sprite>(), 1);
    jackpotLine_->setAnchor(1, 0.5F);
    jackpotLine_->setPosition(end);
    jackpotLine_->run(act::forever(tournamentEffect("progress", "lightning_progress", 3)));
    jackpotLineHead_ = add(create<Sprite>(), 1);
    jackpotLineHead_->run(act::forever(tournamentEffect("progress_head", "lightning_progresshead", 4)));

    constexpr std::array<float, 4> BELOW{7, 10, 10, 8};
    for (std::size_t i = 0; i < jackpotGems_.size(); ++i) {
        const std::string name = "gem" + std::to_string(i + 1);
        gemSheets_[i] = ScopedSpriteSheet("Slots/tournament/Effect/TournamentEffect_" + name + ".plist");
        jackpotGems_[i] = add(create<Sprite>("Slots_effect_" + name + "boom1.png"), 1);
        const float left = LIGHTNING_LENGTH * jackpotLineScale_ * static_cast<float>(3 - i) / 4;
        jackpotGems_[i]->setPosition(end - Point{left, BELOW[i]});
    }
    setLevelJackpotScore(0, false);
}

void SlotsTournamentTopBar::setLevelJackpotScore(Chips score, bool isInit) {
    const auto left = static_cast<float>(currentTournament()->getTournamentLevelJackpotProgress(score));
    if (isInit) setLevelJackpotGemVisible(static_cast<int>(4 - left / 25), false);
    const float scale = left / 100 * jackpotLineScale_;
    jackpotLine_->setScale(scale, 1);
    jackpotLineHead_->setPosition(jackpotLine_->position() - Point{LIGHTNING_LENGTH * scale, 0});
}

void SlotsTournamentTopBar::setLevelJackpotGemVisible(int level, bool isVisible) {
    for (int i = 1; i <= std::min(level, 4); ++i) nth(jackpotGems_, i)->setVisible(isVisible);
}

Point SlotsTournamentTopBar::getJackpotGemPosition(int level) const {
    return jackpotGems_[static_cast<std::size_t>(std::clamp(level, 1, 4) - 1)]->worldPosition();
}

// ---- leaving ---------------------------------------------------------------------------------------------

void SlotsTournamentTopBar::onBack() {
    if (isTournamentStart) return showTournamentActiveWidget();
    post(BackToSlotsSmallHallSceneInC{});
}

void SlotsTournamentTopBar::showTournamentActiveWidget() {
    if (const SlotsMachineInfo* machine = gameData().getMachineInfoByName(state().roomName()))
        delegate.openPage(
            create<SlotsActiveTournamentWidget>(*machine, currentTournament()->currentRaceTypeName),
            SlotsWidgetZIndex::AlertWidget);
}

// ---- rules -----------------------------------------------------------------------------------------------

void SlotsTournamentTopBar::onShowRulesView() {
    delegate.control->onPayTableView();
}

// ---- the player ------------------------------------------------------------------------------------------

void SlotsTournamentTopBar::onBuyChips() {
    if (delegate.checkCanPlay()) host::ScriptProxy::displayStoreView(host::StoreTab::CHIPS, "InGameGetChips");
}

}  // namespace slots
