#pragma once

#include <string>
#include <vector>

#include "Slots/App/Controller/StateManager/SlotsStake.h"
#include "Slots/App/Theme/Controller/ThemeEdition.h"
#include "Slots/App/Theme/Model/SlotsThemeGameConfig.h"

namespace slots {

// The worlds of the running edition, and the player's bet in them: one for all lines, from a list that grows
// with his level.
class SlotsThemeGameManager : public ThemeEdition {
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
    // Where the machine stands, the VIP world apart.
    const SlotsThemeWorldInfo* worldOfMachine(const std::string& machineName) const;
    // Picture of a world on the gates of its neighbours.
    std::string getWorldEntranceImage(const std::string& worldName) const;

    // The world whose hall was opened last: machines lead back there.
    void setCurrentWorldName(const std::string& worldName) { currentWorldName_ = worldName; }
    const std::string& currentWorldName() const { return currentWorldName_; }
    int getCurrentWorldId() const;
    // At once, whatever was asked of the running scene before.
    void replaceScene(const std::string& sceneName, const SceneArgs& args = {}) override;
    // It came with the program: there is no pack to ask for.
    void openFirstWorld();

    // Level at which a machine of that world opens.
    static int unlockLevel(int worldId, const SlotsThemeMachine& machine);

    // ---- level and bet ----
    int playerLevel() const override;
    Chips getBet() const { return stake_.bet(); }
    void addBet() { stake_.stepBet(1); }
    void subBet() { stake_.stepBet(-1); }
    // A new level may bring other bets and another high-roller multiple: the running stake becomes the
    // highest new one that is not above it. False when the level is no new one.
    bool followLevel();
    Chips getBetMax() const;
    Chips getBetByLevel(int position) const;  // from 1, in the list of the player's level
    int getCurrentBetCount() const;

    // Of the next spin, high roller included.
    Chips getTotalBet() const;

    // ---- as an edition ----
    std::string hallMusic() const override { return gameConfig.backgroundMusic; }
    Chips getTotalBet(const SlotsBaseStateManager& state) const override;
    int unlockedMultiple() const override;
    int highRollerLevel() const override;
    void startSpin() override;
    std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName) const override;
    Chips helpedBelow(bool) const override { return getBetByLevel(1); }
    void restoreUserHabit(SlotsBaseStateManager& state) override;
    void saveUserHabit(const SlotsBaseStateManager& state) override;

  protected:
    std::string machineOfWorld(int worldId, int index) const override;
    std::string worldSceneOf(const std::string& machineName) const override;
    std::string currentWorldScene() const override;

  private:
    const std::vector<Chips>& betsAt(int level) const;
    const std::vector<Chips>& bets() const { return betsAt(playerLevel()); }
    int multipleAt(int level) const;  // of high rollers; -1 = none is open yet

    std::string currentWorldName_;
    SlotsStake stake_;     // one bet for all lines
    int stakeLevel_ = -1;  // of which it has been chosen
};

// Only in an edition with themed worlds.
SlotsThemeGameManager& themeGame();

}  // namespace slots
