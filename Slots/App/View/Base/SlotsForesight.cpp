#include "Slots/App/View/Base/SlotsForesight.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

// A sound, a table that takes long to parse, or what the names of some pictures begin with. "./" is the
// machine's folder, in it "./." what bears the machine's name, and "~" the folder of the player's language.
struct Sight {
    Coming coming;
    const char* files;
};

constexpr Sight SIGHTS[] = {
    {Coming::Lobby, "Slots/Hall/slots_hall_background."},
    {Coming::Lobby, "Slots/Hall/slotSmallHall."},
    {Coming::Lobby, "Slots/jackpot/slots_machine_jackpot_win_"},
    {Coming::Lobby, "Slots/SlotsCommon/Spine/Slots_smallhall_jackpot_title."},
    {Coming::Lobby, "font/font_slots_jackpot."},

    {Coming::Entry, "./..plist"},
    {Coming::Entry, "./Spine/animation_userjackpot.json"},
    {Coming::Entry, "./Spine/Slots_bg1.json"},
    {Coming::Entry, "./Spine/Slots_bg2.json"},
    {Coming::Entry, "Slots/SlotsCommon/HighRoller/SlotsHighRollerLight."},

    {Coming::Machine, "./Slots_userJackpot_progress_font."},
    {Coming::Machine, "./.-tips"},
    {Coming::Machine, "Hall/HallRes/avatars-round"},
    {Coming::Machine, "./Spine/enterRoom."},
    {Coming::Machine, "./Spine/animation11."},
    {Coming::Machine, "Slots/SlotsCommon/HighRoller/"},
    {Coming::Machine, "Slots/SlotsCommon/Slots_autospin_help."},
    {Coming::Machine, "Slots/SlotsCommon/SlotsCommon-tips."},
    {Coming::Machine, "Common/common_sendchips_icon."},
    {Coming::Machine, "Common/PlayerHead/playerHeadChipBg."},
    {Coming::Machine, "Slots/jackpot/"},
    {Coming::Machine, "font/font_slots_jackpot."},
    {Coming::Machine, "Slots/seatEffect/Slots_seatEffect_round"},

    {Coming::Anything, "./"},
    {Coming::Anything, "./Spine/"},
    {Coming::Anything, "./Spine/tiger/"},
    {Coming::Anything, "./~"},
    {Coming::Anything, "./~Spine/"},
    {Coming::Anything, "font/"},
    {Coming::Anything, "Hall/HallRes/hall-gifts."},
    {Coming::Anything, "Hall/HallRes/hall-moods."},
    {Coming::Anything, "Common/Particle/"},
    {Coming::Anything, "Common/coins/"},
    {Coming::Anything, "Slots/~"},
    {Coming::Anything, "Slots/GuessPoker/"},
    {Coming::Anything, "Common/Poker/"},
    {Coming::Anything, "Slots/SlotsCommon/"},
    {Coming::Anything, "Slots/SlotsCommon/~Spine/"},
    {Coming::Anything, "Slots/SlotsCommon/Effect/"},
    {Coming::Anything, "Slots/SlotsCommon/LevelUp/"},
    {Coming::Anything, "Slots/SlotsCommon/Spine/"},

    {Coming::RaceScreen, "Slots/tournament/SlotsTournament_bg1."},
    {Coming::RaceScreen, "Slots/tournament/Effect/TournamentEffect_progress"},
    {Coming::RaceScreen, "Slots/tournament/SlotsTournament_myhead_bg."},
    {Coming::RaceScreen, "Hall/HallRes/avatars-square"},

    {Coming::RaceWin, "Slots/tournament/Effect/TournamentEffect_score."},
    {Coming::RaceWin, "Slots/tournament/Effect/TournamentEffect_lightning"},
    {Coming::RaceWin, "Slots/tournament/Effect/TournamentEffect_mjackpot."},

    {Coming::Race, "Slots/tournament/Effect/"},
    {Coming::Race, "Slots/tournament/SlotsTournament-stage."},

    {Coming::Win, "./.-symbol"},
    {Coming::Win, "Slots/SlotsCommon/SlotsCommon-gamble."},

    {Coming::GreatWin, "./.-party"},
    {Coming::GreatWin, "./Spine/party."},
    {Coming::GreatWin, "./Spine/party.json"},
    {Coming::GreatWin, "./~slot_text-party"},
    {Coming::GreatWin, "./Spine/animation_queen"},
    {Coming::GreatWin, "./Spine/animation_freespin_queen"},
    {Coming::GreatWin, "Slots/SlotsCommon/SlotsCommon-coins."},
    {Coming::GreatWin, "font/font_number_slots_bigwin."},
    {Coming::GreatWin, "Slots/Audio/SlotsAudio_BigWin.mp3"},
    {Coming::GreatWin, "Slots/Audio/SlotsAudio_MegaWin.mp3"},

    {Coming::DoubleUp, "Slots/GuessPoker/"},
    {Coming::DoubleUp, "Common/Poker/"},

    {Coming::NewLevel, "Slots/SlotsCommon/LevelUp/"},
    {Coming::NewLevel, "Slots/Audio/SlotsAudio_levelUp.mp3"},

    {Coming::FreeSpins, "./.-symbol11."},  // what brings them gleams, though its spin may win nothing
    {Coming::FreeSpins, "./Spine/animation11"},
    {Coming::FreeSpins, "./Spine/animation11.json"},
    {Coming::FreeSpins, "./Spine/skeleton"},
    {Coming::FreeSpins, "./Spine/animation_scatter"},
    {Coming::FreeSpins, "./Spine/hero"},
    {Coming::FreeSpins, "./Spine/start_hero."},
    {Coming::FreeSpins, "./Spine/tiger/"},
    {Coming::FreeSpins, "./.-world"},
    {Coming::FreeSpins, "./.-party"},
    {Coming::FreeSpins, "./.-pages."},
    {Coming::FreeSpins, "./Slots_freespin_start"},
    {Coming::FreeSpins, "./Slots_freespin_select"},
    {Coming::FreeSpins, "./Spine/animation_select"},
    {Coming::FreeSpins, "./Spine/freeSpinStart."},
    {Coming::FreeSpins, "./Slots_UFO"},
    {Coming::FreeSpins, "./Slots_bg_speed."},
    {Coming::FreeSpins, "./Spine/enterRoom."},

    {Coming::FreeSpinLook, "./Slots_bg1_freespin."},
    {Coming::FreeSpinLook, "./Slots_bg_freespin."},
    {Coming::FreeSpinLook, "./Slots_bg2_freespin."},
    {Coming::FreeSpinLook, "./Slots_background1_freespin."},
    {Coming::FreeSpinLook, "./Spine/freespin."},
    {Coming::FreeSpinLook, "./Spine/freespin-"},
    {Coming::FreeSpinLook, "./Spine/Slots_bg1_freespin"},
    {Coming::FreeSpinLook, "./Spine/Slots_bg_freespin"},
    {Coming::FreeSpinLook, "./.-night"},
    {Coming::FreeSpinLook, "./Slots_freespin_bg."},
    {Coming::FreeSpinLook, "./Spine/fire."},
    {Coming::FreeSpinLook, "./Spine/sticky."},

    {Coming::FreeSpinEnd, "./Slots_freespin_end"},
    {Coming::FreeSpinEnd, "Slots/SlotsCommon/SlotsCommon-coins."},
    {Coming::FreeSpinEnd, "./Slots_freespin_number."},
    {Coming::FreeSpinEnd, "./Spine/freespin_end."},
    {Coming::FreeSpinEnd, "./Spine/hero"},
    {Coming::FreeSpinEnd, "./~slot_text-pages."},
    {Coming::FreeSpinEnd, "./.-party"},
    {Coming::FreeSpinEnd, "./.-world."},
    {Coming::FreeSpinEnd, "Slots/Audio/SlotsAudio_FreespinWin.mp3"},

    {Coming::UsualLook, "./Slots_bg1."},
    {Coming::UsualLook, "./Slots_bg2."},
    {Coming::UsualLook, "./Slots_background1."},
    {Coming::UsualLook, "./Spine/Slots_bg1."},
    {Coming::UsualLook, "./Spine/Slots_bg2."},

    {Coming::BonusGame, "./Spine/animation1"},  // 10 and above: one of these symbols brings it
    {Coming::BonusGame, "./Spine/animation11.json"},
    {Coming::BonusGame, "./.-symbol10."},
    {Coming::BonusGame, "./Spine/visit."},
    {Coming::BonusGame, "./Spine/bonusgame."},
    {Coming::BonusGame, "./Spine/bonusgame.json"},
    {Coming::BonusGame, "./Spine/bonusgame-"},
    {Coming::BonusGame, "./Spine/pick_host."},
    {Coming::BonusGame, "./Spine/hero."},
    {Coming::BonusGame, "./Spine/fires."},
    {Coming::BonusGame, "./Spine/jar."},
    {Coming::BonusGame, "./~slot_text-pages."},
    {Coming::BonusGame, "./.-choice"},
    {Coming::BonusGame, "./SlotsFarm"},
    {Coming::BonusGame, "Slots/casinofarm/resources/Slots_bonus_bg_flower."},
    {Coming::BonusGame, "./SlotsAudio_bonus_flower_bgm.mp3"},
    {Coming::BonusGame, "./.-pages."},
    {Coming::BonusGame, "./.-picks"},
    {Coming::BonusGame, "./.-world."},
    {Coming::BonusGame, "./Slots_bonus_"},
    {Coming::BonusGame, "./bonusBg."},
    {Coming::BonusGame, "./SlotsEgypt"},
    {Coming::BonusGame, "font/font_number_slots_bonus"},
    {Coming::BonusGame, "Slots/Audio/SlotsAudio_BonusWin.mp3"},
};

std::string pathOf(std::string files, const std::string& machine) {
    if (const auto language = files.find('~'); language != std::string::npos)
        files.replace(language, 1, localizedPath());
    if (files.starts_with("./")) {
        files.erase(0, 2);
        if (files.starts_with('.')) files.replace(0, 1, machine);
        files = machineResource(machine, files);
    }
    if (!files.ends_with('.')) return files;
    files.pop_back();
    return localizedSkeleton(files) + '.';
}

}  // namespace

void foresee(Coming coming) {
    foresee(coming, app().stateManager ? state().roomName() : "");
}

void foresee(Coming coming, const std::string& machine) {
    const bool isSure = coming != Coming::Anything && coming != Coming::Race;
    const engine::Need need = isSure ? engine::Need::Coming : engine::Need::Soon;
    for (const Sight& sight : SIGHTS) {
        if (sight.coming != coming) continue;
        const std::string path = pathOf(sight.files, machine);
        if (path.ends_with(".mp3")) {
            host::SoundManager::sharedInstance().preloadEffect(path);
        } else if (path.ends_with(".json") || path.ends_with(".plist")) {
            Engine::get().pictures().expectTable(path);
        } else {
            Engine::get().pictures().expect(path, need);
        }
    }
}

void foreseeBehind(Node& page, Coming coming) {
    constexpr double FORGOTTEN_AFTER = 10;  // seconds
    foresee(coming);
    page.every(FORGOTTEN_AFTER, [coming](double) { foresee(coming); });
}

void foreseeResult(const SlotsBaseGameView& view) {
    if (state().win() > 0) foresee(Coming::Win);
    if (state().isGreatWin() || (state().isJackpot() && view.jackpotNode)) foresee(Coming::GreatWin);
    if (view.isTournament() && state().win() > 0) foresee(Coming::RaceWin);
    if (state().hasNewFreeSpins()) foresee(Coming::FreeSpins);
    if (state().hasBonusGame()) foresee(Coming::BonusGame);
    if (view.isFreeSpin() && state().freeSpinCount() == 0) foresee(Coming::FreeSpinEnd);
}

}  // namespace slots
