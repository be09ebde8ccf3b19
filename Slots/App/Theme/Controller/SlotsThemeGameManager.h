#pragma once

#include <string>
#include <vector>

#include "Slots/App/Edition.h"
#include "Slots/App/Theme/Model/SlotsThemeGameConfig.h"

namespace slots {

struct SpinRequest;

// Machines in themed worlds: the worlds of the running edition, and the player's bet in them, one for all
// lines, from a list that grows with his level.
class SlotsThemeGameManager : public Edition {
  public:
    explicit SlotsThemeGameManager(const std::string& edition);

    const SlotsThemeGameConfig gameConfig;

    // The pack that comes with the program counts as downloaded.
    void initMachineInfo() const;

    // ---- worlds; null or "" when there is none ----
    // Playable worlds only: the VIP world has its table by name.
    const SlotsThemeWorldConfig* getWorldConfigById(int id) const;
    const SlotsThemeWorldConfig* getWorldConfigByName(const std::string& worldName) const;
    const SlotsThemeWorldInfo* getWorldInfoById(int id) const;
    const SlotsThemeWorldInfo* getWorldInfoByName(const std::string& worldName) const;
    // Picture of a world on the gates of its neighbours.
    std::string getWorldEntranceInfoByName(const std::string& worldName) const;

    // The world whose hall was opened last: machines lead back there.
    void setCurrentWorldName(const std::string& worldName) { currentWorldName_ = worldName; }
    const std::string& currentWorldName() const { return currentWorldName_; }
    int getCurrentWorldId() const;
    // At once, whatever was asked of the running scene before.
    void replaceScene(const std::string& sceneName, const SceneArgs& args = {});
    // It came with the program: there is no pack to ask for.
    void openFirstWorld();

    // Level at which a machine of that world opens.
    static int unlockLevel(int worldId, const SlotsThemeMachine& machine);

    // ---- level and bet ----
    int getCurrentLevel() const;
    // A new level may bring another list, in which the bet keeps its place.
    Chips getBet() const { return getBetByLevel(currentBetPosition()); }
    void addBet() { betIndex_ = currentBetPosition() % getCurrentBetCount() + 1; }
    void subBet() { betIndex_ = currentBetPosition() > 1 ? currentBetPosition() - 1 : getCurrentBetCount(); }
    Chips getBetMax() const;
    Chips getBetByLevel(int position) const;  // from 1, in the list of the player's level
    int getCurrentBetCount() const;

    // Of the next spin, high roller included.
    Chips getTotalBet() const;

    // ---- as an edition ----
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
    // Scene of the world that the player came from, at first of world 1.
    std::string getCurrentWorldSceme() const;
    SpinRequest spinRequest() const;
    const std::vector<Chips>& bets() const;
    int currentBetPosition() const { return betIndex_ <= getCurrentBetCount() ? betIndex_ : 1; }

    std::string currentWorldName_;
    int betIndex_ = 5;  // of the bet for all lines, from 1 in the list of the player's level
};

// Only in an edition with themed worlds.
SlotsThemeGameManager& themeGame();

}  // namespace slots
