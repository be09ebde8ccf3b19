#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Public/SlotsMachinePicture.h"
#include "host/platform/ScriptProxy.h"
#include "host/widget/HallArt.h"

namespace slots {
namespace {

enum MachineTag { NAME = 44, TYPE = 45 };
constexpr Size PICTURE{150, 100};
constexpr Point PICTURE_PLACE{-120, 46};  // its middle, from the background's
constexpr std::size_t LONGEST_NAME = 17;  // bytes
constexpr float ROW = 34;
constexpr Color YELLOW{255, 224, 102};

}  // namespace

void showTournamentMachine(Node& background, const SlotsMachineInfo& machine, const std::string& raceName) {
    const auto picture = background.add(createMachinePicture(machine, PICTURE));
    picture->setAnchor(0.5F, 0.5F);
    picture->setPosition(background.size().center() + PICTURE_PLACE);
    need<Label>(background, NAME)
        ->setText(host::ScriptProxy::truncationString(machine.machineShowName, LONGEST_NAME));
    need<Label>(background, TYPE)->setText(raceName);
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
    sheet_ = SheetInUse("Slots/tournament/SlotsTournament.plist");
    background = need(*addTournamentLayout(*this, "TournamentCompletedWidget"), BACKGROUND);
    for (const Tag button : {TOURNEYS, SLOTS, LOBBY, NO_CREDITS_TOURNEYS, NEW_GAME})
        need(*background, button)->setVisible(false);
    loadUI();
}

Ref<Button> SlotsTournamentPopup::showButton(Tag tag, std::function<void()> onTap) {
    const auto button = need<Button>(*background, tag);
    button->setVisible(true);
    button->onTap(std::move(onTap));
    return button;
}

void SlotsTournamentPopup::write(Tag tag, const std::string& text) {
    need<Label>(*background, tag)->setText(text);
}

void SlotsTournamentPopup::showEnd(const host::SlotsCurrentGameEndMessage& end,
                                   const std::optional<SlotsMachineInfo>& machine) {
    need<Sprite>(*background, LOGO)->setPicture("slot_tournament_completed_title.png");
    if (machine) showTournamentMachine(*background, *machine, end.name);
    write(TITLE, I18N("Here is your stats"));
    write(SCORE, GameUtil::formatNumberWithFormat(end.score));
    write(PRIZE_TITLE, I18N("Prize") + ":");
    write(PRIZE, GameUtil::formatNumberWithFormat(end.prize));
    // The rank stands between the two; the layout has no place for it.
    const auto above = need<Label>(*background, SCORE), below = need<Label>(*background, PRIZE);
    const auto caption = need<Label>(*background, SCORE_TITLE);
    const auto addLabel = [&](const std::string& text, float x, float anchor, Color color) {
        const auto label = background->add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), 25));
        label->setAnchor(anchor, 0.5F);
        label->setColor(color);
        label->setPosition(x, above->position().y - ROW);
    };
    for (const Tag tag : {PRIZE, PRIZE_TITLE}) need(*background, tag)->setY(above->position().y - 2 * ROW);
    addLabel(I18N("Ranking") + ":", caption->position().x, 1, caption->color());
    addLabel(std::to_string(end.ranking), below->position().x, 0, YELLOW);
}

void SlotsTournamentPopup::leaveTo(bool isTourneys) {
    remove();
    post(BackToSlotsSmallHallSceneInC{.isTourneys = isTourneys, .scrollToMachineName = {}});
}

}  // namespace slots
