#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"
#include "host/platform/ScriptProxy.h"
#include "host/widget/HallArt.h"

namespace slots {
namespace {

constexpr float LAST_ROW = 156;  // y of the prize, below the rank

}  // namespace

Ref<Node> showTournamentMachine(Node& background, const SlotsMachineInfo& machine, std::size_t longestName) {
    need<Label>(background, "machineName")
        ->setText(host::ScriptProxy::truncationString(machine.machineShowName, longestName));
    return addTournamentPicture(background, machine, background.size().center() + Point{-195, 31});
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
    setCostly(true);  // ignores repeated taps, as a button may leave the tournament or pay for another one
    sheet_ = ScopedSpriteSheet("Slots/tournament/SlotsTournament.plist");
    background = need(*addTournamentLayout(*this, "TournamentCompletedWidget"), "background");
    for (const char* button : {"tourneys", "slots", "lobby", "backToTourneys", "newGame"})
        need(*background, button)->setVisible(false);
    BaseGameView::init();
}

Ref<Button> SlotsTournamentPopup::showButton(const char* name, std::function<void()> onTap) {
    const auto button = need<Button>(*background, name);
    button->setVisible(true);
    button->onTap(std::move(onTap));
    return button;
}

void SlotsTournamentPopup::setLabelText(const char* name, const std::string& text) {
    need<Label>(*background, name)->setText(text);
}

void SlotsTournamentPopup::showEnd(const host::SlotsCurrentGameEndMessage& end,
                                   const std::optional<SlotsMachineInfo>& machine) {
    need<Sprite>(*background, "logo")->setPicture("slot_tournament_completed_title.png");
    if (machine) showTournamentMachine(*background, *machine, MAX_TOURNAMENT_MACHINE_NAME_BYTES);
    setLabelText("type", end.name);
    setLabelText("title", I18N("Here is your stats"));
    setLabelText("score", GameUtil::formatNumberWithFormat(end.score));
    setLabelText("prizeTitle", I18N("Prize") + I18N(":"));
    setLabelText("prize", priceText(end.prize));
    for (const char* name : {"prizeTitle", "prize"}) need(*background, name)->setY(LAST_ROW);
    for (const char* name : {"rankingTitle", "ranking"}) need(*background, name)->setVisible(true);
    setLabelText("rankingTitle", I18N("Ranking") + I18N(":"));
    setLabelText("ranking", std::to_string(end.ranking));
}

void SlotsTournamentPopup::leaveTo(bool isTourneys) {
    post(BackToSlotsSmallHallSceneInC{.isTourneys = isTourneys, .scrollToMachineName = {}});
}

}  // namespace slots
