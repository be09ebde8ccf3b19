/*
 * Builds a full-screen page with up to four buttons, one for each tournament level, matched to
 * fixed posters by the order of the race names. init() shows the levels that gameData() already
 * holds or requests them, and each SlotsTournamentLevelMessage rebuilds the buttons from that
 * shared list. A tap adds the machine list of the button's raceId to delegate_ and removes this
 * page.
 */
#include "Slots/App/View/Tournament/SlotsTournamentTypeListView.h"

#include <algorithm>
#include <array>

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Tournament/SlotsTournamentMachineListView.h"
#include "engine/particles/ParticleEmitter.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallTopBarWidget.h"

namespace slots {
namespace {

// Parts of the picture names, in the order of the tournaments' names.
constexpr std::array POSTERS{"excutive", "hilo", "mega", "sitngo"};
constexpr float SIDE_MARGIN = 130;
constexpr int BUTTON_Z = 5;
constexpr double SCALE_SECONDS = 0.2;

}  // namespace

void SlotsTournamentTypeListView::init() {
    setSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPosition(screenSize().center());
    setTouchEnabled(true);
    add(create<Sprite>("Hall/HallRes/hall_background.png"))->setPosition(screenSize().center());
    playBGGoUpParticle();
    addBackBar(*this, [this] { remove(); })->setLogo("Slots/tournament/Slots_tournament_trophy.png");
    // The buttons have a node of their own, so they can be replaced without touching the
    // background or the back bar.
    buttons_ = add(create<Node>(), BUTTON_Z);
    onBackKey(*this, [this] { remove(); });
    // Registered before the request below, so that a message finds its listener however soon it
    // comes.
    listen<SlotsTournamentLevelMessage>(app().notificationCenter,
                                        [this](const auto&) { receiveTournamentLevelMessage(); });
    if (gameData().tournamentLevelList.empty()) {
        SlotsCommand().getRaceLevel();
    } else {
        receiveTournamentLevelMessage();
    }
}

// Adds particles that rise in front of the background, if the current game has a picture for them.
void SlotsTournamentTypeListView::playBGGoUpParticle() {
    const auto zone = host::GameServiceClientManager::sharedInstance().getCurrentServiceClientName();
    const std::string picture = host::SessionManager::getGoUpParticleByZoneName(zone);
    if (picture.empty()) return;
    const auto particles = add(create<ParticleEmitter>("Common/Particle/BackgroundGoUpParticle.plist"));
    particles->setPosition(screenSize().center());
    particles->settings().positionX = {0, screenSize().width / 2};
    particles->settings().positionY = {0, screenSize().height / 2};
    particles->setPicture(picture);
}

void SlotsTournamentTypeListView::receiveTournamentLevelMessage() {
    // A copy, as the sorting below must not reorder the shared list.
    auto levels = gameData().tournamentLevelList;
    // A level gets its poster by its index after this sort. A new race name that sorts between the
    // others therefore shifts the pictures of those after it.
    std::ranges::sort(levels, {}, &SlotsTournamentLevelInfo::raceName);
    // The message can come again while the page is open. Without this, new buttons would pile up
    // on the old ones.
    buttons_->removeChildren();
    // Levels after the fourth get no button, and fewer than four leave the places on the right
    // empty.
    for (std::size_t i = 0; i < std::min(levels.size(), POSTERS.size()); ++i) addTypeButton(i, levels[i]);
}

void SlotsTournamentTypeListView::addTypeButton(std::size_t slot, const SlotsTournamentLevelInfo& level) {
    const std::string picture =
        std::string("Slots/tournament/slots_tournament_btn_") + POSTERS[slot] + ".png";
    const auto button = buttons_->add(create<Button>(picture, picture, picture));
    // Four posters have three gaps. On a screen 1136 wide the step is (1136 - 260) / 3 = 292,
    // which puts the buttons at 130, 422, 714 and 1006.
    const float step = (screenSize().width - 2 * SIDE_MARGIN) / (POSTERS.size() - 1);
    button->setName("type" + std::to_string(level.raceId));
    button->setPosition(SIDE_MARGIN + step * static_cast<float>(slot), screenSize().height / 2 - 40);
    button->onTouch([](Node& pressed, const Touch& touch) {
        pressed.run(act::scaleTo(SCALE_SECONDS, touch.phase == TouchPhase::Began ? 0.8F : 1));
    });
    // The id is captured by value, as level refers to a local list that is gone by the time of the
    // tap.
    button->onTap([this, raceId = level.raceId] { openMachineList(raceId); });
}

// The list goes into delegate_ and not into this page, or it would disappear with it. The removal
// comes last, as the page may not exist after it.
void SlotsTournamentTypeListView::openMachineList(Id raceId) {
    delegate_.add(create<SlotsTournamentMachineListView>(raceId), SlotsWidgetZIndex::AlertWidget);
    remove();
}

}  // namespace slots
