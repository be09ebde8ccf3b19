#include "Slots/App/View/Base/SlotsForesight.h"

#include <set>

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

// A sound, or what the names of some pictures begin with. "./" is the machine's folder, in it "./." what
// bears the machine's name, and "~" the folder of the player's language.
struct Sight {
    Coming coming;
    const char* files;
};

constexpr Sight SIGHTS[] = {
    {Coming::Lobby, "Slots/Hall/slots_hall_background."},
    {Coming::Lobby, "Slots/jackpot/slots_machine_jackpot_win_"},
    {Coming::Lobby, "Slots/SlotsCommon/Spine/Slots_smallhall_jackpot_title."},
    {Coming::Lobby, "font/font_slots_jackpot."},

    {Coming::Machine, "./Slots_userJackpot_progress_font."},
    {Coming::Machine, "Hall/HallRes/avatars-round"},
    {Coming::Machine, "Slots/SlotsCommon/HighRoller/SlotsHighRollerLight."},
    {Coming::Machine, "Slots/SlotsCommon/Slots_autospin_help."},
    {Coming::Machine, "Slots/SlotsCommon/SlotsCommon-tips."},
    {Coming::Machine, "Common/common_sendchips_icon."},
    {Coming::Machine, "Slots/seatEffect/Slots_seatEffect_round"},

    {Coming::Spin, "./rushing."},
    {Coming::Spin, "Common/Particle/particle_dust."},
    {Coming::Spin, "Common/Particle/particle_spark."},

    {Coming::Win, "./.-lights."},
    {Coming::Win, "./Slots_win_plate."},
    {Coming::Win, "./Spine/win."},
    {Coming::Win, "Slots/SlotsCommon/SlotsCommon-gamble."},
    {Coming::Win, "Slots/~slot_public_text-gamble."},
    {Coming::Win, "font/font_dailybonus_number_big."},
    {Coming::Win, "font/font_number_slots_flynumber."},
    {Coming::Win, "Common/coins/goldcoin."},

    {Coming::GreatWin, "./.-party"},
    {Coming::GreatWin, "./Spine/party."},
    {Coming::GreatWin, "./Spine/feast."},
    {Coming::GreatWin, "./~slot_text-party"},
    {Coming::GreatWin, "font/font_number_slots_bigwin."},
    {Coming::GreatWin, "Slots/SlotsCommon/SlotsCommon-big-win."},
    {Coming::GreatWin, "Slots/SlotsCommon/particle_star."},
    {Coming::GreatWin, "Slots/Audio/SlotsAudio_win_act1.mp3"},
    {Coming::GreatWin, "Slots/Audio/SlotsAudio_MegaWin.mp3"},

    {Coming::FiveKind, "Slots/SlotsCommon/Spine/5fkind."},

    {Coming::FreeSpins, "./Spine/animation11"},
    {Coming::FreeSpins, "./Spine/scatter_fanfare."},
    {Coming::FreeSpins, "./Spine/skeleton"},
    {Coming::FreeSpins, "./Spine/feast."},
    {Coming::FreeSpins, "./.-party-slots_party_rays."},
    {Coming::FreeSpins, "./.-world"},
    {Coming::FreeSpins, "./.-pages."},
    {Coming::FreeSpins, "./Slots_freespin_start"},

    {Coming::FreeSpinLook, "./Slots_bg1_freespin."},
    {Coming::FreeSpinLook, "./Slots_bg2_freespin."},
    {Coming::FreeSpinLook, "./Slots_background1_freespin."},
    {Coming::FreeSpinLook, "./Slots_bg2_2_freespin."},
    {Coming::FreeSpinLook, "./Slots_freespin_cover."},
    {Coming::FreeSpinLook, "./Slots_boat."},
    {Coming::FreeSpinLook, "./Spine/Slots_boat."},
    {Coming::FreeSpinLook, "./Spine/freespin."},
    {Coming::FreeSpinLook, "./Spine/Slots_bg1_freespin"},
    {Coming::FreeSpinLook, "./Spine/Slots_bg2_freespin."},
    {Coming::FreeSpinLook, "./Spine/fever."},
    {Coming::FreeSpinLook, "./Spine/passing."},
    {Coming::FreeSpinLook, "./.-night."},

    {Coming::FreeSpinEnd, "./Slots_freespin_end"},
    {Coming::FreeSpinEnd, "./Slots_freespin_number."},
    {Coming::FreeSpinEnd, "./Spine/feast."},
    {Coming::FreeSpinEnd, "./.-party"},
    {Coming::FreeSpinEnd, "Slots/SlotsCommon/SlotsCommon-coins."},
    {Coming::FreeSpinEnd, "./.-world."},
    {Coming::FreeSpinEnd, "./.-pages."},

    {Coming::UsualLook, "./Slots_bg1."},
    {Coming::UsualLook, "./Slots_bg2."},
    {Coming::UsualLook, "./Slots_background1."},
    {Coming::UsualLook, "./Slots_bg2_2."},
    {Coming::UsualLook, "./Spine/Slots_bg1."},
    {Coming::UsualLook, "./Spine/Slots_bg2."},

    {Coming::BonusGame, "./Spine/animation10"},
    {Coming::BonusGame, "./Spine/bonusgame."},
    {Coming::BonusGame, "./Spine/pick."},
    {Coming::BonusGame, "./Spine/eggbonus."},
    {Coming::BonusGame, "./SlotsFarmEggBonus."},
    {Coming::BonusGame, "font/font_number_slots_pick"},
    {Coming::BonusGame, "./.-choice"},
    {Coming::BonusGame, "./.-picks"},
    {Coming::BonusGame, "./.-party"},
};

std::string pathOf(std::string files) {
    if (const auto language = files.find('~'); language != std::string::npos)
        files.replace(language, 1, localizedPath());
    if (files.starts_with("./")) {
        files.erase(0, 2);
        if (files.starts_with('.')) files.replace(0, 1, state().roomName());
        files = machineResource(files);
    }
    if (!files.ends_with('.')) return files;
    files.pop_back();
    return localizedSkeleton(files) + '.';
}

}  // namespace

void foresee(Coming coming) {
    for (const Sight& sight : SIGHTS) {
        if (sight.coming != coming) continue;
        const std::string path = pathOf(sight.files);
        if (path.ends_with(".mp3")) {
            host::SoundManager::sharedInstance().preloadEffect(path);
        } else {
            Engine::get().pictures().expect(path);
        }
    }
}

void foreseeResult(const SlotsBaseGameView& view) {
    using Celebration = SlotsBaseGameView::Celebration;
    const Celebration page = view.celebration();
    if (state().win() > 0 || state().hasNewFreeSpins() || state().hasBonusGame()) foresee(Coming::Win);
    if (page >= Celebration::Big) foresee(Coming::GreatWin);
    if (page == Celebration::FiveKind) foresee(Coming::FiveKind);
    if (state().hasNewFreeSpins()) foresee(Coming::FreeSpins);
    if (state().hasBonusGame()) foresee(Coming::BonusGame);
    if (view.isFreeSpin() && state().freeSpinCount() == 0) foresee(Coming::FreeSpinEnd);
    // Winning symbols have a picture book and a page each.
    std::set<int> winners;
    for (const Cell cell : view.spinItemsView->winningCells())
        winners.insert(state().getSpinResult(cell.col, cell.row));
    for (const int symbol : winners) {
        const std::string number = std::to_string(symbol);
        for (const char* ending : {".", "_"})
            Engine::get().pictures().expect(machineResource("Spine/animation" + number + ending));
        Engine::get().pictures().expect(machineResource(state().roomName() + "-symbol" + number + "."));
    }
}

}  // namespace slots
