#pragma once

#include <string>
#include <vector>

#include "Slots/App/Edition.h"
#include "Slots/App/Theme/Model/SlotsThemeGameConfig.h"

namespace slots {

struct SpinRequest;

// An edition with themed worlds: its worlds, and the player's bet there. It is one bet for all lines, from a
// list that depends on the player's level.
class SlotsThemeGameManager : public Edition {
  public:
    explicit SlotsThemeGameManager(const std::string& edition);

    const SlotsThemeGameConfig gameConfig;

    // Registers the pack that comes with the program as downloaded.
    void initMachineInfo() const;

    // ---- worlds ----
    // The next four functions return null if there is no such world. getWorldConfigById() doesn't find the
    // VIP world.
    const SlotsThemeWorldConfig* getWorldConfigById(int id) const;
    const SlotsThemeWorldConfig* getWorldConfigByName(const std::string& worldName) const;
    const SlotsThemeWorldInfo* getWorldInfoById(int id) const;
    const SlotsThemeWorldInfo* getWorldInfoByName(const std::string& worldName) const;
    // Returns the picture that stands for a world on the gates of its neighbours.
    std::string getWorldEntranceInfoByName(const std::string& worldName) const;

    // The world whose hall was opened last. Players who leave a machine return there.
    void setCurrentWorldName(const std::string& worldName) { currentWorldName_ = worldName; }
    const std::string& currentWorldName() const { return currentWorldName_; }
    int getCurrentWorldId() const;
    // Replaces the running scene, also if another change of scene is pending.
    void replaceScene(const std::string& sceneName, const SceneArgs& args = {});
    // Opens the first world, which comes with the program and needs no pack.
    void openFirstWorld();

    // Returns the level at which a machine of that world opens.
    static int unlockLevel(int worldId, const SlotsThemeMachine& machine);

    // ---- level and bet ----
    int getCurrentLevel() const;
    // The bet is a position in the list of the player's level. If a new level brings another list, the bet
    // keeps its position.
    Chips getBet() const { return getBetByLevel(currentBetPosition()); }
    void addBet() { betIndex_ = currentBetPosition() % getCurrentBetCount() + 1; }
    void subBet() { betIndex_ = currentBetPosition() > 1 ? currentBetPosition() - 1 : getCurrentBetCount(); }
    Chips getBetMax() const;
    Chips getBetByLevel(int position) const;  // counted from 1, in the list of the player's level
    int getCurrentBetCount() const;

    // Returns the total bet of the next spin, including the high-roller multiple.
    Chips getTotalBet() const;

    // ---- overrides of Edition ----
    void openHall(const SceneArgs& hall) override;
    void leaveMachine(const std::string& machineName) const override;
    std::string hallMusic() const override { return gameConfig.backgroundMusic; }
    const SlotsMachineInfo* machineUnlockedByLevel() const override;
    Chips getTotalBet(const SlotsBaseStateManager& state) const override;
    int checkHighRoller() const override;
    int highRollerLevel() const override;
    void startSpin() override;
    void logRefusedSpin() const override;
    std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName) const override;
    Chips getBetMin() const override { return getBetByLevel(1); }
    std::optional<Chips> betToSave() const override { return getBet(); }
    std::string userHabitKey(const std::string& machine) const override { return "Theme" + machine; }
    void restoreUserHabit(SlotsBaseStateManager& state, Chips bet) override;
    std::string controlName() const override { return "SlotsThemeNormalControl"; }
    bool hasGems() const override { return false; }
    bool offersChipsWhenRefused() const override { return true; }
    int daysBetweenRatePrompts() const override { return 1; }

  private:
    // Returns the scene of the world whose hall was opened last; at first that of world 1.
    std::string getCurrentWorldScene() const;
    SpinRequest spinRequest() const;
    const std::vector<Chips>& bets() const;
    int currentBetPosition() const { return betIndex_ <= getCurrentBetCount() ? betIndex_ : 1; }

    std::string currentWorldName_;
    int betIndex_ = 5;  // counted from 1, in the list of the player's level
};

// Returns the running edition, which must have themed worlds.
SlotsThemeGameManager& themeGame();

}  // namespace slots
