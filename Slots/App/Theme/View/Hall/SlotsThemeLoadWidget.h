#pragma once

#include <string>

#include "Common/Prelude.h"

namespace engine {
class ProgressBar;
}

namespace slots {

// Covers a world while the player is being signed in. Each step of the log-in sets a new target, to which the
// progress bar climbs.
class SlotsThemeLoadWidget : public Node {
  public:
    enum LoadPercent {
        START = 3,
        DOWNLOAD_SERVER_CONFIG = 10,
        LOGIN_IN_BIGHALL = 20,
        UPDATE_USER_INFO_IN_BIGHALL = 30,
        DOWNLOAD_GAME_CONFIG = 40,
        LOGIN_IN_SLOT = 50,
        UPDATE_USER_INFO_IN_SLOT = 60,
        UPDATE_USER_LEVEL = 70,
        UPDATE_JACKPOT = 80,
        LOAD_FINISH = 100
    };

    SlotsThemeLoadWidget(std::string picture, int percent)
        : picture_(std::move(picture)), percent_(percent) {}
    void init() override;
    void update(double dt) override;

    void updatePercent(int target) { target_ = target; }
    bool needRemove() const { return shownPercent() >= LOAD_FINISH; }

  private:
    int shownPercent() const { return static_cast<int>(percent_); }
    void show();

    const std::string picture_;
    double percent_;
    int target_ = static_cast<int>(percent_);
    Ref<ProgressBar> bar_;
    Ref<Label> label_;
};

}  // namespace slots
