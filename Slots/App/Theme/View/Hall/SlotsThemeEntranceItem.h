#pragma once

#include <vector>

#include "Slots/App/Theme/View/Hall/ThemePackItem.h"

namespace slots {

struct SlotsMachineInfo;
struct SlotsMachineJackpot;
struct SlotsThemeMachine;
struct SlotsThemeWorldConfig;
class SlotsJackpotTitle;

// The entrance of one machine, unlocked by the player's level. A tap downloads the machine or enters it.
// Holding it for two seconds offers to remove the download.
class SlotsThemeEntranceItem : public ThemePackItem {
  public:
    SlotsThemeEntranceItem(const SlotsThemeWorldConfig& world, const SlotsThemeMachine& machine);
    void init() override;

    void refreshState() override;
    void refreshJackpotValue(const SlotsMachineJackpot& jackpot);

  protected:
    virtual void addPictures();
    virtual bool isUnlock() const;
    virtual void showLock();
    virtual void setState(DownloadState) {}

    // Returns the machine's entry in the catalogue, or null.
    const SlotsMachineInfo* info() const;
    void SendUnlockCommand() const;
    void SendUnlock() const;
    bool isShownUnlocked() const;
    void updateLanterns();
    // Makes a part of the entrance take taps and long presses.
    void addTouchArea(Node& part);

    const SlotsThemeWorldConfig& world_;
    const SlotsThemeMachine& machine_;

  private:
    void initBackground();
    void initTheme();
    void addEntranceView();
    // Adds the jackpots and the pictures shown with them.
    void addExternInfoView();
    int unlockLevel() const;
    void onBannerClicked();
    void onLongTouch();

    Ref<Sprite> button_, entranceBackground_, badge_;
    Ref<BitmapLabel> level_;
    std::vector<Ref<Sprite>> lanterns_;
    Ref<SlotsJackpotTitle> jackpots_;
};

}  // namespace slots
