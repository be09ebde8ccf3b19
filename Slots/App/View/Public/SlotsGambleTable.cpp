#include "Slots/App/View/Public/SlotsGambleTable.h"

#include <algorithm>
#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/InnerGames/SlotsGuessPoker.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {
namespace {
// A button with a caption, for top bars without a background.
class CaptionedButton : public Button {
  public:
    using Button::Button;
    void init() override {
        Button::init();
        caption_ = add(create<Sprite>("Slots_btn_gamble_text.png"));
        caption_->setPosition(size().width / 2, 20);
    }
    void handleTouch(const Touch& touch) override {
        Button::handleTouch(touch);
        caption_->setPicture(pressed() ? "Slots_btn_gamble_on_text.png" : "Slots_btn_gamble_text.png");
    }

  private:
    Ref<Sprite> caption_;
};

// Returns the path of the picture behind the cards.
std::string getGambleGameBgPath() {
    return machineResource(config().room.gambleGameBg);
}
}  // namespace

void SlotsGambleTable::loadButton() {
    constexpr const char* NORMAL = "Slots_btn_gamble.png";
    constexpr const char* PRESSED = "Slots_btn_gamble_on.png";
    const bool hasBarBackground = !delegate_.topBar->isTransparent();
    button_ = delegate_.add(
        hasBarBackground ? create<Button>(NORMAL, PRESSED) : create<CaptionedButton>(NORMAL, PRESSED),
        SlotsWidgetZIndex::GambleGameBtn);
    const Size screen = screenSize();
    Point place{screen.width - 66, screen.height - 46};
    // Distance from the progress bar of the player's level, which leaves the button between it and the
    // settings.
    constexpr float BESIDE_LEVEL = 172;
    const auto level = delegate_.topBar->getProgressPosition();
    if (hasBarBackground && level) place.x = std::max(screen.width / 2 + 342, level->x + BESIDE_LEVEL);
    const auto gifts = delegate_.topBar->getGiftBtnPosition();
    if (gifts && gifts->x - place.x < button_->size().width) place = {screen.width - 62, screen.height - 94};
    button_->setPosition(place);
    button_->setName("gamble");
    // Ignores the second tap of a double tap that has closed a page in front of the button.
    button_->setCostly(true);
    button_->onTap([this] { delegate_.onGambleGame(); });
    showGambleGameBtn(false);
}

void SlotsGambleTable::showGambleGameBtn(bool isOffered) {
    button_->setVisible(isOffered && !delegate_.isTournament() && !delegate_.isFreeSpin() &&
                        state().freeSpinCount() == 0);
    if (button_->visible()) Engine::get().pictures().prefetch(getGambleGameBgPath());
}

void SlotsGambleTable::open() {
    if (!step_.expired()) return;
    const auto step =
        delegate_.workflow.addPushFlow({.name = SlotsStep::GambleGame, .sort = SlotsWorkflowSort::GambleGame},
                                       [this] { return create<SlotsGuessPoker>(delegate_); });
    step->parent = delegate_.tableLayer;
    step->zOrder = SlotsWidgetZIndex::GambleGame;
    step_ = step;
}

void SlotsGambleTable::show() {
    isPlayedGambleGame = isGettingCard = false;
    showGambleGameBtn(false);
    setReelsActive(false);
    if (background_ || !Engine::get().files().exists(getGambleGameBgPath())) return;
    background_ =
        delegate_.tableLayer->add(create<Sprite>(getGambleGameBgPath()), SlotsWidgetZIndex::GambleGameBg);
    background_->setPosition(delegate_.tableFg->position() + config().gamblegamePosition);
}

bool SlotsGambleTable::isShowGambleGame() const {
    const auto step = step_.lock();
    return step && step->effectWidget;
}

bool SlotsGambleTable::cashOut() {
    const auto step = step_.lock();
    if (!step) return false;
    const auto game = std::dynamic_pointer_cast<SlotsGuessPoker>(step->effectWidget);
    if (game && !isGettingCard) game->leaveGameCallBack();
    return true;
}

void SlotsGambleTable::close() {
    if (const auto step = std::exchange(step_, {}).lock()) {
        step->pauseFlow = false;
        step->popEffect();
    }
    showGambleGameBtn(false);
    // The lines and layers over the reels return in the tick in which the cards are removed.
    Engine::get().director().defer(guarded(&delegate_, [this](SlotsBaseGameView&) {
        if (const auto picture = std::exchange(background_, nullptr)) picture->remove();
        setReelsActive(true);
    }));
    delegate_.control->refreshChips();
    // Restarts the delay of auto spin, so that the player sees the payout.
    if (const auto next = delegate_.workflow.getFlowByName(SlotsStep::AutoSpin)) next->delayTime = 2;
    delegate_.popups->queueBankruptCheck();  // in case the player has lost all chips
}

void SlotsGambleTable::setReelsActive(bool isInPlay) {
    delegate_.lineView->setVisible(isInPlay);
    delegate_.showLayersOverTable(isInPlay);
    delegate_.bottomBar->setButtonEnabled(isInPlay);
}

}  // namespace slots
