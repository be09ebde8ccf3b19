#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"

#include <algorithm>
#include <cmath>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/View/Public/SlotsMachinePicture.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"
#include "engine/particles/ParticleEmitter.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

constexpr Size PICTURE{126, 94};
constexpr std::size_t LONGEST_NAME = 17;  // bytes
constexpr float FACE = 138, FALL = 160;
constexpr double LANDING = 0.35, COUNTING = 1.4;
constexpr Point CORNER{74, 506};
constexpr Point BESIDE_THE_RANK{826, 300};
constexpr Color NOTHING_WON{130, 130, 165};
constexpr float IN_THE_LAUREL = 76;  // width

}  // namespace

void showTournamentMachine(Node& background, const SlotsMachineInfo& machine, const std::string& raceName) {
    const auto picture = background.add(createMachinePicture(machine, PICTURE));
    picture->setAnchor(0.5F, 0.5F);
    picture->setPosition(background.findByName("machine")->position());
    need<Label>(background, "machineName")
        ->setText(host::ScriptProxy::truncationString(machine.machineShowName, LONGEST_NAME));
    need<Label>(background, "type")->setText(raceName);
}

Ref<Node> addTournamentLayout(Node& popup, const std::string& name) {
    const auto layout = popup.add(GameUtil::widgetFromLayoutFile("Slots/tournament/" + name));
    layout->setAnchor(0.5F, 0.5F);
    layout->setPosition(screenSize().center());
    host::localizeTexts(*layout);
    return layout;
}

void SlotsTournamentPopup::init() {
    setSize(screenSize());
    setTouchEnabled(true);
    setCostly(true);  // each answer leaves the race or pays for another one
    sheet_ = SheetInUse("Slots/tournament/SlotsTournament.plist");
    background = need(*addTournamentLayout(*this, "TournamentCompletedWidget"), "background");
    for (const char* button : {"tourneys", "slots", "lobby", "backToTourneys", "newGame"})
        need(*background, button)->setVisible(false);
    loadUI();
}

Ref<Button> SlotsTournamentPopup::showButton(const char* name, std::function<void()> onTap) {
    const auto button = need<Button>(*background, name);
    button->setVisible(true);
    button->onTap(std::move(onTap));
    return button;
}

void SlotsTournamentPopup::write(const char* name, const std::string& text) {
    need<Label>(*background, name)->setText(text);
}

void SlotsTournamentPopup::writePrize(Chips prize) {
    need<BitmapLabel>(*background, "prize")->setText(GameUtil::formatNumberWithFormat(prize));
}

void SlotsTournamentPopup::showFootnote(const std::string& text) {
    const auto footnote = need<Label>(*background, "footnote");
    footnote->setVisible(true);
    footnote->setText(text);
}

std::optional<SlotsMachineInfo> SlotsTournamentPopup::machineOf(const host::SlotsCurrentGameEndMessage& end) {
    if (end.level) return timeLimitLevel(*end.level);
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(end.machineId);
    return machine ? std::optional(*machine) : std::nullopt;
}

void SlotsTournamentPopup::showEnd(const host::SlotsCurrentGameEndMessage& end,
                                   const std::optional<SlotsMachineInfo>& machine) {
    const auto logo = need<Sprite>(*background, "logo");
    logo->setPicture("slot_tournament_completed_title.png");
    logo->setPosition(CORNER);
    if (machine) showTournamentMachine(*background, *machine, end.name);
    write("title", I18N("Here is your stats"));
    write("score", GameUtil::formatNumberWithFormat(end.score));
    write("prizeTitle", I18N("Prize") + I18N(":"));
    need<Label>(*background, "rankingTitle")->setText(I18N("Ranking") + I18N(":"));
    const Point player = showRank(end.ranking);
    if (end.prize > 0)
        celebrate(player);
    else
        background->findByName("won")->setColor(NOTHING_WON);
    countUp(end.prize);
}

Point SlotsTournamentPopup::showRank(int rank) {
    const auto cupOf = [this](int place) { return background->findByName("cup" + std::to_string(place)); };
    const auto cup = cupOf(rank);
    const Point place = cup ? cup->position() : BESIDE_THE_RANK;
    const int before = std::exchange(rank_, rank);
    if (before == rank) return place;
    background->findByName("rankingTitle")->setVisible(true);
    const auto number = need<BitmapLabel>(*background, "ranking");
    number->setText(std::to_string(rank));
    number->setScale(4);
    number->run(act::scaleTo(LANDING, std::min(1.F, IN_THE_LAUREL / number->size().width), Ease::in()));

    if (const auto left = cupOf(before)) left->setVisible(true);
    if (cup) cup->setVisible(false);
    if (!player_) player_ = addPlayer();
    player_->stopActions();
    player_->setScale(cup ? cup->scaleX() : 0.5F);
    player_->setPosition(place + Point{0, FALL});
    player_->run(act::moveBy(LANDING * 2, {0, -FALL}, Ease::bounceOut()));
    player_->findByName("crown")->setVisible(rank == 1);
    return place;
}

Ref<Node> SlotsTournamentPopup::addPlayer() {
    const auto ring = background->add(create<Sprite>("Slots_tournament_face_ring.png"), 2);
    const auto* me = host::SessionManager::sharedManager().getPlayerInfo();
    const auto face = ring->add(host::WebHeadIconView::create(), -1);
    face->setRound(true);
    face->setCustomSize({FACE, FACE});
    face->imageWithUrl(me ? me->getIcon() : "");
    face->setPosition(ring->size().center());
    const auto crown = ring->add(create<Sprite>("Slots_tournament_crown.png"), 1);
    crown->setName("crown");
    crown->setPosition(ring->size().width / 2, ring->size().height - 2);
    return ring;
}

void SlotsTournamentPopup::celebrate(Point winner) {
    background->findByName("laurel")->setVisible(true);
    const auto air = background->findByName("air"), light = air->findByName("rays");
    air->setClipChildren(true);
    light->setPosition(winner - air->position());
    light->setOpacity(255);
    light->run(act::forever(act::rotateBy(24, 360)));
    air->add(create<ParticleEmitter>("Slots/tournament/SlotsTournament_confetti.plist"))
        ->setPosition(air->size().width / 2, air->size().height);
}

void SlotsTournamentPopup::countUp(Chips prize) {
    writePrize(0);
    run(act::progress(
        COUNTING, [this, prize](double part) { writePrize(std::llround(static_cast<double>(prize) * part)); },
        Ease::out()));
}

void SlotsTournamentPopup::leaveTo(bool isTourneys) {
    remove();
    post(BackToSlotsSmallHallSceneInC{.isTourneys = isTourneys, .scrollToMachineName = {}});
}

}  // namespace slots
