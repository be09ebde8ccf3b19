#pragma once

#include <string>

#include "host/view/DialogView.h"

namespace host {

// Profile of the player, or of another player in the room.
class ProfileView : public DialogView {
  public:
    explicit ProfileView(std::string userId) : DialogView("Hall/Profile"), userId_(std::move(userId)) {}
    void init() override;

  private:
    void showSelf();
    void showOther();
    void showPlayerLeft();
    void showAvatar(const std::string& icon);
    void showVip(int level);

    std::string userId_;
};

}  // namespace host
