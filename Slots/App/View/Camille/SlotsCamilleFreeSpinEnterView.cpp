/*
 * Lets the player drag a wild from a message panel onto a copy of the reels and confirm its cell.
 * loadUI builds the page in a fixed order, as later loaders read positions and sizes set by
 * earlier ones. Each touch is turned into a cell; a valid drop stores it in selected_ and makes it
 * the wild's resting position, any other drop sends the wild back to the last one. Confirming
 * sends the cell and sets isRequestPending_, which locks the wild until the response starts the
 * free spins or makes the player enter the room again.
 */
#include "Slots/App/View/Camille/SlotsCamilleFreeSpinEnterView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/AnimatedPicture.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Camille/SlotsCamilleGameView.h"
#include "Slots/App/View/Camille/SlotsCamilleLights.h"
#include "Slots/App/View/Camille/SlotsCamilleSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/TopBar.h"
#include "host/HostEvents.h"

namespace slots {
namespace {

const bool registered = StartPages::all().add<SlotsCamilleFreeSpinEnterView>("SlotsCamilleFreeSpinEnterView");

// MESSAGE and HINT continue from WILD as 20 and 21, so the mask at 10 darkens the table but not
// the wild, the panel or the finger.
enum Layer { TABLE = 1, MASK = 10, WILD = 19, MESSAGE, HINT };

// Height of the spin button as a share of the screen's width, as the bottom bar is scaled to that width.
constexpr float SPIN_BUTTON_HEIGHT_RATIO = 112.0F / 1136;
constexpr float PANEL_OFFSET_Y = 163;  // from the spin button up to the panel's centre
constexpr float PANEL_RIGHT_MARGIN = 82;
constexpr float WILD_OFFSET_Y = 62;
constexpr Point GIRL_FROM_TABLE{-330, -200};  // from the reels' centre to the first reel, which gets no wild
constexpr float GIRL_ANCHOR_Y = 0.25F;        // share of her picture's height
constexpr Point OK_IN_PANEL{0, -98};
constexpr Point MESSAGE_IN_PANEL{0, 2};
constexpr float SECOND_MESSAGE_OFFSET_Y = 10;

constexpr Point FINGER_FROM_WILD{70, 0};
constexpr Point FINGER_MOVE{-350, -130};

constexpr double MOVE_SECONDS = 0.4;
// Consecutive phases of the black overlay: opaque, becoming lighter, and fading out.
constexpr double MASK_DELAY_SECONDS = 1.1, MASK_DIM_SECONDS = 2, MASK_FADE_SECONDS = 1;
constexpr int DIMMED_MASK_OPACITY = 85;

}  // namespace

SlotsCamilleFreeSpinEnterView::SlotsCamilleFreeSpinEnterView(SlotsBaseGameView& gameView)
    : SlotsBaseFreeSpinStartWidget(gameView), view_(viewAs<SlotsCamilleGameView>(gameView)) {}

// ---- the page --------------------------------------------------------------------------------------------

void SlotsCamilleFreeSpinEnterView::loadUI() {
    SlotsBaseFreeSpinStartWidget::loadUI();
    music = "SlotsAudio_freespin_start";
    setSize(screenSize());
    setTouchEnabled(true);  // blocks touches to the machine below
    loadScenery();
    loadTable();
    loadMessagePanel();
    loadHints();
    listen<host::GameServiceErrorOrSuccessResponseMessage>(
        host::events(), [this](const auto& result) { onErrorOrSuccessResponseMessage(result); });
    playWildJump();
    fadeOutMask();
}

void SlotsCamilleFreeSpinEnterView::loadScenery() {
    const auto background = add(create<AnimatedPicture>(machineResource("Slots_bg1.png")));
    background->setPosition(screenSize().center());
    loadPicture(background, "Slots_bg1_freespin.png");
    // Hides the figure in the background, as this page shows the same girl on the first reel.
    if (background->picture() == machineResource("Slots_bg1.png")) background->setSkeletonSuffix("_nobody");
    add(create<SlotsCamilleLights>());
}

void SlotsCamilleFreeSpinEnterView::loadTable() {
    const Point center = screenSize().center();
    // The panel is as large as the screen and anchored in its middle, so it can take over the
    // position and scale of the machine's table while its children are placed relative to the
    // screen's centre.
    table_ = add(create<Panel>(screenSize()), TABLE);
    table_->setAnchor(0.5F, 0.5F);
    table_->setPosition(view_.tablePosition());
    table_->setScale(view_.tableScale());
    table_->add(create<Sprite>(machineResource("Slots_feature_bg.png")))
        ->setPosition(center + config().tableBgPos);
    tableFrameBg_ = table_->add(create<Sprite>(machineResource("Slots_bg2_freespin.png")));
    tableFrameBg_->setPosition(view_.freeSpinFramePosition());
    // The titles are laid out on the frame, which gets its size from its picture, so the frame
    // must exist first.
    titles_.loadFeatureMultiple(*tableFrameBg_, view_.freeSpinFrame());
    const auto girl = table_->add(create<Sprite>("Slots_featureCove_vampire.png"));
    // The pulsing below scales her about this point, so her lower part hardly moves while her head
    // rises and sinks.
    girl->setAnchor(0.5F, GIRL_ANCHOR_Y);
    girl->setPosition(center + config().tableBgPos + GIRL_FROM_TABLE);
    girl->run(act::forever(act::sequence(
        {act::scaleTo(0.9, 0.99F, 1.025F, Ease::sineInOut()), act::scaleTo(0.9, 1, 1, Ease::sineInOut())})));
}

void SlotsCamilleFreeSpinEnterView::loadMessagePanel() {
    messagePanel_ = add(create<Sprite>("Slots_feature_message_bg.png"), MESSAGE);
    // On a screen 1136 wide the spin button counts as 112 high, so the panel's centre is at x =
    // 1136 - 82 = 1054 and y = 112 + 163 = 275.
    messagePanel_->setPosition(screenSize().width - PANEL_RIGHT_MARGIN,
                               screenSize().width * SPIN_BUTTON_HEIGHT_RATIO + PANEL_OFFSET_Y);
    const Point middle = messagePanel_->size().center();
    message_ = messagePanel_->add(create<Sprite>("Slots_feature_message1.png"));
    message_->setPosition(middle + MESSAGE_IN_PANEL);
    btnOk_ = messagePanel_->add(create<Button>("Slots_btn_ok.png", "Slots_btn_ok_on.png"));
    btnOk_->setName("ok");
    btnOk_->setPosition(middle + OK_IN_PANEL);
    // Stays hidden until the first valid drop, which guarantees that selected_ has a value when
    // the button is tapped.
    btnOk_->setVisible(false);
    btnOk_->onTap([this] { featureSelectComplete(); });

    wild_ = add(create<Button>("Slots_feature_sprite.png", "Slots_feature_sprite.png"), WILD);
    wild_->setName("wild");
    // The wild rests above the panel. With a panel 200 high it is 100 + 62 = 162 above the panel's
    // centre.
    featureButtonDefaultPos_ =
        messagePanel_->position() + Point{0, messagePanel_->size().height / 2 + WILD_OFFSET_Y};
    featureButtonLastPos_ = featureButtonDefaultPos_;
    wild_->setPosition(featureButtonDefaultPos_);
    wild_->onTouch([this](Node&, const Touch& touch) { onClickFeatureSprite(touch); });
}

// Needs the frame from loadTable and the panel and the wild's position from loadMessagePanel.
void SlotsCamilleFreeSpinEnterView::loadHints() {
    finger_ = add(create<Sprite>("Slots_feature_tip.png"), HINT);
    // Starts transparent, as showDragHint fades it in later.
    finger_->setOpacity(0);
    finger_->setPosition(featureButtonDefaultPos_ + FINGER_FROM_WILD);

    rightArrow_ = add(create<Sprite>("Slots_feature_tip2.png"), HINT);
    // Half the panel's width plus half the arrow's puts the arrow directly left of the panel, at
    // the height of the OK button.
    rightArrow_->setPosition(messagePanel_->position() + OK_IN_PANEL -
                             Point{messagePanel_->size().width / 2 + rightArrow_->size().width / 2, 0});
    rightArrow_->setVisible(false);
    // The moves add up to zero (20 - 40 + 20), so the arrow doesn't drift however long it repeats.
    rightArrow_->run(act::forever(
        act::sequence({act::moveBy(0.3, {20, 0}), act::moveBy(0.6, {-40, 0}), act::moveBy(0.3, {20, 0})})));

    // A child of the frame, because highlightColumn gives it title positions, which are in the
    // frame's coordinates.
    upArrow_ = tableFrameBg_->add(create<Sprite>("Slots_feature_tip3.png"), 1);
    upArrow_->setVisible(false);
}

void SlotsCamilleFreeSpinEnterView::playWildJump() {
    // The three moves cancel out (30 - 40 + 10), so the wild ends each jump where it began. Two
    // jumps take 0.8 seconds and are over before the mask starts to lighten.
    const auto once =
        act::sequence({act::moveBy(0.15, {0, 30}), act::moveBy(0.2, {0, -40}), act::moveBy(0.05, {0, 10})});
    wild_->run(act::repeat(2, once));
}

// Hides everything but the wild and its text at first.
void SlotsCamilleFreeSpinEnterView::fadeOutMask() {
    const auto mask = add(create<Panel>(screenSize(), BLACK), MASK);
    // The drag hint starts after 1.1 + 2 = 3.1 seconds, while the mask is still dimmed. One second
    // later the mask has faded and removes itself.
    mask->run(act::sequence(
        {act::delay(MASK_DELAY_SECONDS), act::fadeTo(MASK_DIM_SECONDS, DIMMED_MASK_OPACITY),
         act::call([this] { showDragHint(); }), act::fadeOut(MASK_FADE_SECONDS), act::removeSelf()}));
}

void SlotsCamilleFreeSpinEnterView::showDragHint() {
    // The bottom bar comes back here, ahead of the top bar, which stays hidden until onExit.
    delegate.bottomBar->setVisible(true);
    finger_->run(
        act::sequence({act::fadeIn(0.5), act::moveBy(0.9, FINGER_MOVE), act::delay(0.4), act::fadeOut(0.2)}));
}

void SlotsCamilleFreeSpinEnterView::onEnter() {
    SlotsBaseFreeSpinStartWidget::onEnter();
    delegate.topBar->setVisible(false);
    delegate.bottomBar->setVisible(false);
}

void SlotsCamilleFreeSpinEnterView::onExit() {
    // Shows both bars whether or not the drag hint has been reached, so leaving early can't keep
    // the bottom bar hidden.
    delegate.topBar->setVisible(true);
    delegate.bottomBar->setVisible(true);
    SlotsBaseFreeSpinStartWidget::onExit();
}

// ---- cells -----------------------------------------------------------------------------------------------

std::optional<Cell> SlotsCamilleFreeSpinEnterView::getPositionToSpinItemNum(Point point) const {
    // Goes through world coordinates, as the table has its own position and scale, and then
    // measures from the corner of the reels where x and y are smallest.
    const Point inTable = table_->toLocal(toWorld(point)) - screenSize().center() - config().spinItemPosition;
    // Columns count from 1 with growing x, rows from 1 with falling y. With three rows and a pitch
    // of 100, the point (250, 120) gives column 3 and row 3 - 1 = 2. Rounding down matters beside
    // the reels: x = -5 gives column 0, which is rejected, where a plain cast would give column 1.
    const Cell cell{static_cast<int>(std::floor(inTable.x / config().columnPitch())) + 1,
                    config().tableRowCount - static_cast<int>(std::floor(inTable.y / config().rowPitch()))};
    const bool isOnTable = cell.col >= 1 && cell.col <= config().tableColumnCount && cell.row >= 1 &&
                           cell.row <= config().tableRowCount;
    return isOnTable ? std::optional(cell) : std::nullopt;
}

// Converts the other way, from a cell to a point of the page. The offsets come from the real reels
// but are applied inside table_, which has the same layout.
Point SlotsCamilleFreeSpinEnterView::getPositionForSpinItem(Cell cell) const {
    const SlotsSpinItemsWidget& reels = view_.reels();
    return toLocal(
        table_->toWorld(reels.itemPanel->position() + reels.getElementDefaultPosition(cell.col, cell.row)));
}

// ---- dragging --------------------------------------------------------------------------------------------

void SlotsCamilleFreeSpinEnterView::onClickFeatureSprite(const Touch& touch) {
    switch (touch.phase) {
        case TouchPhase::Began:
            // Stops the jump or any other running action, which would otherwise keep moving the
            // wild against the finger.
            wild_->stopActions();
            wild_->run(act::scaleTo(0.15, 0.85F));
            rightArrow_->setVisible(false);
            break;
        case TouchPhase::Moved:
            dragWild(toLocal(touch.position));
            break;
        // Every phase other than Began and Moved ends the drag, so the wild can't be left lying
        // between cells.
        default:
            dropWild(toLocal(touch.position));
    }
}

void SlotsCamilleFreeSpinEnterView::dragWild(Point at) {
    wild_->setPosition(at);
    if (const auto cell = getPositionToSpinItemNum(at)) {
        highlightColumn(cell->col);
    } else {
        upArrow_->setVisible(false);
    }
}

void SlotsCamilleFreeSpinEnterView::highlightColumn(int column) {
    titles_.setFeatureTitle(column);
    const auto title = titles_.titlePosition(column);
    // A reel without a title position gets no arrow.
    upArrow_->setVisible(title.has_value());
    if (title) upArrow_->setPosition(*title + Point{0, 20});
}

void SlotsCamilleFreeSpinEnterView::dropWild(Point at) {
    upArrow_->setVisible(false);
    const auto cell = getPositionToSpinItemNum(at);
    // The first reel takes no wild. The pending check covers a drag that is still going on when
    // the request is sent.
    if (cell && cell->col > 1 && !isRequestPending_) {
        placeWild(*cell);
    } else {
        returnWild();
    }
}

void SlotsCamilleFreeSpinEnterView::placeWild(Cell cell) {
    // Must be tested before selected_ is set below. The message is swapped and raised by 10 at the
    // first placement only; otherwise it would climb with each further move.
    if (!selected_) {
        message_->setPicture("Slots_feature_message2.png");
        message_->setPosition(message_->position() + Point{0, SECOND_MESSAGE_OFFSET_Y});
        btnOk_->setVisible(true);
        finger_->setVisible(false);
    }
    selected_ = cell;
    // Set before moveWildHome, which moves the wild to this position.
    featureButtonLastPos_ = getPositionForSpinItem(cell);
    titles_.setFeatureTitle(cell.col);
    // The wild is a child of the page, not of the table, so it has to take on the table's scale
    // itself. Both steps last 0.4 seconds together, as long as the move to the cell.
    wild_->run(act::sequence({act::scaleTo(0.3, 1.2F), act::scaleTo(0.1, view_.tableScale())}));
    moveWildHome();
}

void SlotsCamilleFreeSpinEnterView::returnWild() {
    // Beside the panel the wild has its full size, on a cell that of the table.
    wild_->run(act::scaleTo(MOVE_SECONDS, selected_ ? view_.tableScale() : 1));
    moveWildHome();
}

// Moves the wild to its resting position. It can't be dragged on the way.
void SlotsCamilleFreeSpinEnterView::moveWildHome() {
    // The arrow points to the OK button, so it appears only once there is a cell to confirm.
    rightArrow_->setVisible(selected_.has_value());
    wild_->setTouchEnabled(false);
    // The player may tap OK while the wild is still moving. Checking the flag on arrival keeps the
    // end of the move from unlocking it again.
    const auto arrive = [this] { wild_->setTouchEnabled(!isRequestPending_); };
    wild_->run(act::sequence({act::moveTo(MOVE_SECONDS, featureButtonLastPos_), act::call(arrive)}));
}

// ---- confirming ------------------------------------------------------------------------------------------

// Sends the chosen cell. Until the response the wild can't be moved, as it must stay where the server places
// it.
void SlotsCamilleFreeSpinEnterView::featureSelectComplete() {
    isRequestPending_ = true;
    wild_->setTouchEnabled(false);
    // Keeps a second tap from sending the command twice.
    btnOk_->setEnabled(false);
    state().slotsCommand.setVampireFeature(*selected_, config().tableColumnCount);
}

// Starts the free spins. If the server has refused the wild, the player enters the room again, where the free
// spins are still pending.
void SlotsCamilleFreeSpinEnterView::onErrorOrSuccessResponseMessage(
    const host::GameServiceErrorOrSuccessResponseMessage& result) {
    // The flag is cleared only for this command, because the name is compared first. A response to
    // another command leaves the request pending, and one that arrives without a pending request
    // is ignored.
    if (result.command != "setwild" || !std::exchange(isRequestPending_, false)) return;
    if (!result.succeeded) return host::events().post(host::GameBaseSceneNeedReenterRoom{});
    view_.freeSpinStart();
    // Puts the wild on the real reels while this page still covers them, so it doesn't vanish for
    // a moment when the page closes.
    view_.reels().setFeatureSelectedId(*selected_);
    closeView();
}

}  // namespace slots
