#include "Slots/App/View/Kitten/SlotsKittenFreeSpinPages.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"
#include "Slots/App/View/Kitten/SlotsKittenGameView.h"

namespace slots {
namespace {

// Both names of a page stand for the same class, as the texts are always translated pictures.
const bool registered =
    StartPages::all().add<SlotsKittenFreeSpinStartWidget>("SlotsKittenFreeSpinStartWidget") &&
    StartPages::all().add<SlotsKittenFreeSpinStartWidget>("SlotsKittenFreeSpinStartWidgetLocalized") &&
    EndPages::all().add<SlotsKittenFreeSpinEndWidget>("SlotsKittenFreeSpinEndWidget") &&
    EndPages::all().add<SlotsKittenFreeSpinEndWidget>("SlotsKittenFreeSpinEndWidgetLocalized");

constexpr const char* COUNTED_SOUND = "SlotsAudio_NumberUp_end";
constexpr float MAX_WIN_WIDTH = 400;
constexpr Chips MIN_GOOD_WIN = 10;  // in line bets; a lower win gets the consoling text

void wobble(Node& button) {
    const auto once = act::sequence({act::rotateBy(0.15, -6), act::rotateBy(0.15, 6)});
    button.run(act::forever(act::sequence({act::repeat(2, once), act::delay(2)})));
}

void pulse(Node& board) {
    board.run(act::forever(
        act::sequence({act::scaleTo(1.5, 0.95F, Ease::sineIn()), act::scaleTo(1.5, 1, Ease::sineOut())})));
}

// Shows a picture in place of a text of the layout.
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
    showPicture(*need(*board, "text"), "Slots_freespin_start_word.png");
    if (const auto button = board->find<Node>("start")) {
        wobble(*button);
        button->onTap([this] { onFreeSpinStart(); });
    } else {
        pulse(*board);
        board->onTap([this] { onFreeSpinStart(); });
    }
}

void SlotsKittenFreeSpinStartWidget::onEnter() {
    SlotsBaseFreeSpinStartWidget::onEnter();
    // Dims the screen on machines whose celebration covers only the reels. A full-screen celebration does
    // this itself.
    if (!flowItem.expired() && config().room.friends.feastInReels)
        viewAs<SlotsKittenGameView>(delegate).showShadow(true);
}

void SlotsKittenFreeSpinStartWidget::onFreeSpinStart() {
    if (!flowItem.expired()) viewAs<SlotsKittenGameView>(delegate).showShadow(false);
    closeWidget();
}

// ---- end -------------------------------------------------------------------------------------------------

SlotsKittenFreeSpinEndWidget::SlotsKittenFreeSpinEndWidget(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount),
      isShowGuarantee_(chips < MIN_GOOD_WIN * state().getTotalBet() / state().creditsPerSpin()) {}

void SlotsKittenFreeSpinEndWidget::loadPage() {
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout("Slots_FreespinEnd")));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    addDimOverlay(*this, 80);
    const auto board = need(*page, "board");
    showPicture(*need(*board, "title"), "Slots_freespin_end_word.png");
    showPicture(*need(*board, "guarantee"), "Slots_freespin_end_title.png")->setVisible(isShowGuarantee_);
    const auto label = need<BitmapLabel>(*board, "win");
    label->setText(GameUtil::formatNumberWithFormat(chips));
    label->setScale(std::min(label->scaleX(), MAX_WIN_WIDTH / std::max(1.0F, label->size().width)));
    label->setText("0");
    const auto button = board->find<Node>("back");
    if (button) wobble(*button);
    (button ? button : board)->onTap([this] { closeWidget(); });
    label->run(SlotsWinCounter::inFrames(chips, 300)
                   .action([&label = *label](
                               Chips shown) { label.setText(GameUtil::formatNumberWithFormat(shown)); },
                           [] { playSound(COUNTED_SOUND); }));
}

void SlotsKittenFreeSpinEndWidget::onExit() {
    stopSound(COUNTED_SOUND);
    SlotsBaseFreeSpinEndWidget::onExit();
}

}  // namespace slots
