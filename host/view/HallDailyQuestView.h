#pragma once

#include "host/session/PlayerInfo.h"
#include "host/view/DialogView.h"

namespace host {

// The day's quests, a card for each that the server names. Made to be a child of a modal wrapper, which it
// takes along when it is closed.
class HallDailyQuestView : public DialogView {
  public:
    HallDailyQuestView() : DialogView("Hall/DailyQuests") {}
    static engine::Ref<HallDailyQuestView> create(engine::Size) {
        return engine::create<HallDailyQuestView>();
    }
    void init() override;
    void onEnter() override;
    void update(double dt) override;

  private:
    void addCards(const std::vector<DailyQuest>& quests);
    void showQuest(int number, const DailyQuest& quest);
    void claim(int number);
    void onClaimResult(bool success);

    engine::Weak<engine::Node> wrapper_;
    std::vector<engine::Ref<engine::Node>> cards_;
    int pendingQuest_ = -1;
};

}  // namespace host
