#include "Slots/App/View/Kitten/SlotsKittenFreeSpinPages.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Kitten/SlotsKittenGameView.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

const bool registered =
    StartPages::all().add<SlotsKittenFreeSpinStartWidget>("SlotsKittenFreeSpinStartWidget") &&
    StartPages::all().add<SlotsKittenFreeSpinStartWidgetLocalized>(
        "SlotsKittenFreeSpinStartWidgetLocalized") &&
    EndPages::all().add<SlotsKittenFreeSpinEndWidget>("SlotsKittenFreeSpinEndWidget") &&
    EndPages::all().add<SlotsKittenFreeSpinEndWidgetLocalized>("SlotsKittenFreeSpinEndWidgetLocalized");

constexpr const char* COUNTING_SOUND = "Slots/Audio/SlotsAudio_NumberUp.wav";
constexpr const char* COUNTED_SOUND = "SlotsAudio_NumberUp_end";
constexpr float WIN_ROOM = 400;
constexpr Chips SMALL_WIN = 10;  // times the bet

void wobble(Node& button) {
    const auto once = act::sequence({act::rotateBy(0.15, -6), act::rotateBy(0.15, 6)});
    button.run(act::forever(act::sequence({act::repeat(2, once), act::delay(2)})));
}

void breathe(Node& board) {
    board.run(act::forever(
        act::sequence({act::scaleTo(1.5, 0.95F, Ease::sineIn()), act::scaleTo(1.5, 1, Ease::sineOut())})));
}

// In place of the layout's own text.
Ref<Sprite> showPicture(Node& text, const char* picture) {
    const auto shown = text.parent()->add(create<Sprite>(picture));
    shown->setPosition(text.position());
    text.setVisible(false);
    return shown;
}

}  // namespace

// ---- start -----------------------------------------------------------------------------------------------

void SlotsKittenFreeSpinStartWidget::loadUI() {
    SlotsBaseFreeSpinStartWidget::loadUI();
    music = "SlotsAudio_freespin_start";
    need(*mainWidget, "light")->setVisible(false);
    const auto board = need(*mainWidget, "board");
    boneText = need(*board, "text");
    if (const auto button = board->find<Node>("start")) {
        wobble(*button);
        button->onTap([this] { onFreeSpinStart(); });
    } else {
        breathe(*board);
        board->onTap([this] { onFreeSpinStart(); });
    }
}

void SlotsKittenFreeSpinStartWidget::onEnter() {
    SlotsBaseFreeSpinStartWidget::onEnter();
    if (!flowItem.expired() && config().room.friends.feastInReels)  // the other has dimmed the screen
        static_cast<SlotsKittenGameView&>(delegate).showShadow(true);
}

void SlotsKittenFreeSpinStartWidget::onFreeSpinStart() {
    if (!flowItem.expired()) static_cast<SlotsKittenGameView&>(delegate).showShadow(false);
    closeWidget();
}

void SlotsKittenFreeSpinStartWidgetLocalized::loadUI() {
    SlotsKittenFreeSpinStartWidget::loadUI();
    showPicture(*boneText, "Slots_freespin_start_word.png");
}

// ---- end -------------------------------------------------------------------------------------------------

SlotsKittenFreeSpinEndWidget::SlotsKittenFreeSpinEndWidget(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount),
      isShowGuarantee(chips < SMALL_WIN * state().getTotalBet() / state().creditsPerSpin()) {}

void SlotsKittenFreeSpinEndWidget::loadPage() {
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout("Slots_FreespinEnd")));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    addShade(*this, 80);
    const auto board = need(*page, "board");
    winTitle = need(*board, "title");
    guaranteeTitle = need(*board, "guarantee");
    guaranteeTitle->setVisible(isShowGuarantee);
    winLabel_ = need<BitmapLabel>(*board, "win");
    winLabel_->setText(GameUtil::formatNumberWithFormat(chips));
    winLabel_->setScale(std::min(winLabel_->scaleX(), WIN_ROOM / std::max(1.0F, winLabel_->size().width)));
    winLabel_->setText("0");
    const auto button = board->find<Node>("back");
    if (button) wobble(*button);
    (button ? button : board)->onTap([this] { closeWidget(); });
    counter_ = SlotsWinCounter::inFrames(chips, 300);
}

void SlotsKittenFreeSpinEndWidget::tick(double dt) {
    if (!counter_) return;
    if (counter_->tick(dt) == SlotsWinCounter::Event::Counted) {
        host::SoundManager::sharedInstance().stopMusicEffect(COUNTING_SOUND);
        playSound(COUNTED_SOUND);
    }
    winLabel_->setText(GameUtil::formatNumberWithFormat(counter_->shown()));
}

void SlotsKittenFreeSpinEndWidget::onExit() {
    host::SoundManager::sharedInstance().stopMusicEffect(COUNTING_SOUND);
    stopSound(COUNTED_SOUND);
    SlotsBaseFreeSpinEndWidget::onExit();
}

void SlotsKittenFreeSpinEndWidgetLocalized::loadPage() {
    SlotsKittenFreeSpinEndWidget::loadPage();
    showPicture(*winTitle, "Slots_freespin_end_word.png");
    showPicture(*guaranteeTitle, "Slots_freespin_end_title.png")->setVisible(isShowGuarantee);
}

}  // namespace slots
