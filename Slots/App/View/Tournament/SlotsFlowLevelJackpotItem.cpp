/*
 * Plays the reward for reaching a gem in the top bar. A burst sprite takes the gem's place, and
 * when its frames end, the reward number starts from the same point. After a short pause,
 * lightning flashes over a darkened screen. Each part is started by a callback in the action
 * sequence of the part before it.
 */
#include "Slots/App/View/Tournament/SlotsFlowLevelJackpotItem.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Tournament/SlotsTournamentTopBar.h"

namespace slots {

SlotsFlowLevelJackpotItem::SlotsFlowLevelJackpotItem(int level, SlotsTournamentTopBar& topBar,
                                                     SlotsTournamentBottomBar& bottomBar)
    : SlotsFlowTournamentJackpot(bottomBar), level_(level), topBar_(topBar) {
    name = "Level Jackpot";
    // Adding the level gives each level its own place in the order of steps.
    flowSort = SlotsWorkflowSort::LevelJackpot + level;
}

void SlotsFlowLevelJackpotItem::startFlow() {
    const Point gem = topBar_.getJackpotGemPosition(level_);
    topBar_.setLevelJackpotGemVisible(level_, false);
    const auto burst = panel->add(create<Sprite>(), 100);
    burst->setPosition(gem);
    const std::string sheet = "gem" + std::to_string(level_);
    // The burst is hidden rather than removed when its frames end, because its sequence still has
    // to wait 0.3 seconds and start the lightning. The reward is read only at that moment, not
    // when the step begins.
    burst->run(act::sequence(
        {tournamentEffect(sheet, sheet + "boom", 11), act::call([this, gem] {
             const Chips reward = currentTournament()->getTournamentLevelJackpotReward(level_);
             playJackpotNumberAnimation(reward, gem, {.delaySeconds = 1.6, .time = 0.8, .targetY = 50},
                                        level_);
         }),
         act::hide(), act::delay(0.3), act::call([this] { playLightningAnimation(); }), act::removeSelf()}));
}

void SlotsFlowLevelJackpotItem::playLightningAnimation() {
    const auto shade = panel->add(create<Panel>(screenSize(), Color{0, 0, 0, 153}), 20);
    const auto lightning = shade->add(create<Sprite>());
    lightning->setPosition(screenSize().center() + Point{0, 30});
    lightning->run(act::sequence({act::repeat(2, tournamentEffect("lightning", "lightning", 8)),
                                  act::call([&dark = *shade] { dark.remove(); })}));
}

}  // namespace slots
