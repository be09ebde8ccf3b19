#pragma once

#include <vector>

#include "Slots/App/Theme/View/Hall/ThemePackItem.h"

namespace slots {

struct SlotsMachineInfo;
struct SlotsMachineJackpot;
struct SlotsThemeMachine;
struct SlotsThemeWorldConfig;
class SlotsJackpotTitle;

// The house of one machine. A tap downloads the machine or enters it; held for two seconds, it offers to
// remove it. The player's level opens it.
class SlotsThemeEntranceItem : public ThemePackItem {
  public:
    SlotsThemeEntranceItem(const SlotsThemeWorldConfig& world, const SlotsThemeMachine& machine);
    void init() override;

    void refreshState() override;
    void refreshJackpotValue(const SlotsMachineJackpot& jackpot);
    void tick(double dt);

  protected:
    virtual void addPictures();
    virtual bool isUnlock() const;
    virtual void showLock();
    virtual void setState(DownloadState) {}

    // The catalogue's entry, null when it has none.
    const SlotsMachineInfo* info() const;
    void SendUnlockCommand() const;
    void SendUnlock() const;
    bool isShownUnlocked() const;
    void updateLanterns();
    // Both a tap and a long press.
    void handlePresses(Node& part);

    const SlotsThemeWorldConfig& world_;
    const SlotsThemeMachine& machine_;

  private:
    void initBackground();
    void initTheme();
    void addEntranceView();
    // Its jackpots, and what the machine has beside them.
    void addExternInfoView();
    int unlockLevel() const;
    void onEnteranceSlotsGame(Node& sender, const Touch& touch);
    void onBannerClicked();
    void onLongTouch();

    Ref<Sprite> button_, pad_, badge_;
    Ref<BitmapLabel> level_;
    std::vector<Ref<Sprite>> lanterns_;
    Ref<SlotsJackpotTitle> jackpots_;
    double pressSeconds_ = -1;  // seconds; below 0 while nobody presses
    bool isLongTouch_ = false;
};

}  // namespace slots
