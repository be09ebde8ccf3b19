#include "Slots/App/View/Farm/Et/SlotsEtGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBarAnimations.h"
#include "Slots/App/View/Farm/Et/SlotsEtPlayerPanel.h"
#include "Slots/App/View/Farm/Et/SlotsEtSpinItemsWidget.h"
#include "engine/skeleton/Skeleton.h"
#include "host/HostEvents.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsEtGameView>("SlotsEtGameView");

constexpr double BARS_MOVE_SECONDS = 0.5;
constexpr float TOURNAMENT_BAR_HIDDEN_Y = 70;  // higher than usual, as gems hang below the top bar
constexpr float STARS_SCALE = 1.1F;
constexpr Color DIMMED{80, 80, 80};

Point ufoPosition() {
    return screenSize().center() + Point{0, 50};
}

}  // namespace

// ---- the screen ------------------------------------------------------------------------------------------

void SlotsEtGameView::loadBg() {
    SlotsEasyBonusGameView::loadBg();
    featureEffectLayer->setZ(SlotsWidgetZIndex::Background + 1);  // moves stars and comets behind the reels
    flight_ = add(create<Node>());
    listen<host::SlotsCurrentGameEndMessage>(host::events(), [this](const auto&) { endFlight(); });
}

Ref<SlotsSpinItemsWidget> SlotsEtGameView::createSpinItemsView() {
    return create<SlotsEtSpinItemsWidget>(*this);
}

Ref<PlayerPanel> SlotsEtGameView::createPlayerPanel() {
    return create<SlotsEtPlayerPanel>(*this);
}

void SlotsEtGameView::showGambleGame() {
    control->closePayTableView();  // as the double-up game would cover it
    spinItemsView->setVisible(false);
    SlotsEasyBonusGameView::showGambleGame();
}

void SlotsEtGameView::onLeaveGambleGame() {
    SlotsEasyBonusGameView::onLeaveGambleGame();
    spinItemsView->setVisible(true);
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsEtGameView::prepareToEnterRoom() {
    tableLayer->setScale(tableScale(), 0);
    tableLayer->setOpacity(0);
    setPlayerPanelVisibleWithChildren(false);
    hideBars(*this);
}

void SlotsEtGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    after(0.2, [this, step] {
        // Starts the rest of the entry together with the beam, which appears when its pictures are loaded.
        showTableLayer()->run(act::call([this, step] { finishEntry(step); }));
    });
}

void SlotsEtGameView::finishEntry(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    playSound("SlotsAudio_opening");
    after(1.1, [this] { slideBarsIn(*this, BARS_MOVE_SECONDS); });
    after(1.6, [this, step] {
        step->endFlow();
        if (!playerView) return;
        playerView->setVisible(true);
        playerView->setCascadeOpacity(true);
        playerView->setOpacity(0);
        playerView->run(act::fadeIn(0.5));
    });
}

Ref<Skeleton> SlotsEtGameView::showTableLayer() {
    const auto beam = create<Skeleton>(machineResource("Spine/enterRoom"));
    beam->setWaitsForPictures(true);
    beam->setPosition(screenSize().center());
    beam->onEvent([this](int, const std::string& event) {
        if (event == "Events1") flashBackground();
        if (event == "Events2") unfoldTable();
    });
    beam->onEnd([this, &beam = *beam](int, const std::string&) {
        // Unfolds the reels if the animation lacks the event for it.
        if (tableLayer->opacity() == 0) unfoldTable();
        beam.remove();
    });
    beam->play("animation");
    return add(beam, SlotsWidgetZIndex::TableBg - 2);
}

void SlotsEtGameView::flashBackground() {
    playSound("SlotsAudio_ufo_light");
    visibleBackground().run(act::sequence({act::tintTo(0.67, DIMMED), act::tintTo(0.67, WHITE)}));
}

void SlotsEtGameView::unfoldTable() {
    tableLayer->setScale(tableScale(), 0);
    tableLayer->run(act::together(
        {act::scaleTo(0.5, tableScale(), Ease::bounceOut()), act::fadeIn(0.5, Ease::bounceOut())}));
}

// ---- the ship --------------------------------------------------------------------------------------------

void SlotsEtGameView::showUFO() {
    stopAllWinEffect();  // removes the win lines together with the reels
    tableLayer->run(act::fadeOut(0.2));
    constexpr float LIGHT_SCALE = 4;  // enlarges the picture, which is stored at a quarter of its size
    const auto addPicture = [this](const char* file, int z, float scale) {
        const auto picture = add(create<Sprite>(machineResource(file)), z);
        picture->setPosition(ufoPosition());
        picture->setScale(0);
        picture->run(act::sequence({act::delay(0.2), act::scaleTo(0.3, scale)}));
        return picture;
    };
    imgUFO_ = addPicture("Slots_UFO.png", SlotsWidgetZIndex::TableBg - 5, 1);
    imgUFOLight_ = addPicture("Slots_UFO_light.png", SlotsWidgetZIndex::TableBg - 10, LIGHT_SCALE);
    imgUFOLight_->run(act::forever(act::rotateBy(16, 360)));
}

void SlotsEtGameView::hideUFOLight() {
    if (const auto light = std::exchange(imgUFOLight_, nullptr))
        light->run(act::sequence({act::scaleTo(0.1, 0), act::removeSelf()}));
}

void SlotsEtGameView::changeFreeSpinBg(bool isFreeSpin) {
    setPlayerPanelVisibleWithChildren(!isFreeSpin);
    if (isFreeSpin && imgUFO_) {
        flyToStars();
    } else {
        SlotsEasyBonusGameView::changeFreeSpinBg(isFreeSpin);
    }
}

// Starts the flight to the stars. The first free spin waits for its end, see
// SlotsEtFreeSpinStartWidget::closeWidget.
void SlotsEtGameView::flyToStars() {
    const Point rest = ufoPosition();
    imgUFO_->run(act::forever(
        act::sequence({act::moveTo(0.2, rest + Point{0, 2}), act::moveTo(0.2, rest - Point{0, 2})})));
    flight_->after(0.2, [this] {
        playSound("SlotsAudio_ufo_1");
        imgUFO_->run(act::scaleTo(0.3, 2, Ease::sineIn()));
    });
    flight_->after(0.5, [this] { startFlight(); });
    flight_->after(1.5, [this] {
        SlotsEasyBonusGameView::changeFreeSpinBg(true);
        imgUFO_->run(act::fadeOut(0.5));
    });
    flight_->after(2.1, [this] { showStars(); });
    flight_->after(3.1, [this] {
        imgUFO_->setScale(0);
        imgUFO_->run(act::together({act::scaleTo(0.5, 1), act::fadeIn(0.5)}));
    });
    flight_->after(4.1, [this] {
        slideBarsIn(*this, BARS_MOVE_SECONDS);
        sendUFOAway();
    });
}

// Ends the flight to the stars at any point, even before its start. Called at the end of a tournament; a
// later flight must be possible.
void SlotsEtGameView::endFlight() {
    for (const Ref<Node>& part : {flight_, Ref<Node>(imgUFO_), Ref<Node>(imgUFOLight_)})
        if (part) part->remove();
    flight_ = add(create<Node>());
    visibleBackground().stopActions();
    visibleBackground().setScale(1);
    visibleBackground().setOpacity(255);
}

void SlotsEtGameView::startFlight() {
    visibleBackground().run(
        act::together({act::scaleTo(1, 5, Ease::sineIn()), act::fadeOut(1, Ease::sineIn())}));
    slideBarsOut(*this, BARS_MOVE_SECONDS, isTournament() ? TOURNAMENT_BAR_HIDDEN_Y : TOP_BAR_HIDDEN_Y);
    const auto speedLines =
        add(create<Sprite>(machineResource("Slots_bg_speed.png")), SlotsWidgetZIndex::Background + 1);
    speedLines->setPosition(screenSize().center());
    speedLines->setOpacity(0);
    speedLines->run(act::scaleTo(1.5, 12, Ease::sineIn()));
    speedLines->run(act::sequence(
        {act::fadeIn(1), act::delay(0.6), act::fadeOut(1, Ease::sineOut()), act::removeSelf()}));
    imgUFO_->run(act::scaleTo(1.5, 0.1F, Ease::sineOut()));
}

void SlotsEtGameView::showStars() {
    bg->setScale(STARS_SCALE);
    bg->fitBesideReels(reelsRightX());  // keeps the animated characters visible beside the reels
    visibleBackground().setScale(1);
    visibleBackground().run(act::together({act::scaleTo(2, STARS_SCALE), act::fadeIn(1)}));
    showTableLayer();
}

void SlotsEtGameView::sendUFOAway() {
    playSound("SlotsAudio_ufo_2");
    const auto ship = std::exchange(imgUFO_, nullptr);
    const Size screen = screenSize();
    const Point turn{screen.width, screen.height / 2 + 150};
    const Point end{screen.width / 2 - 100, screen.height + 10};
    ship->stopActions();
    ship->run(act::scaleTo(0.8, 0.3F));
    ship->run(act::sequence({act::bezierTo(0.6, turn, turn, end, Ease::sineIn()), act::removeSelf()}));
}

}  // namespace slots
