#pragma once

#include "host/session/PlayerInfo.h"
#include "host/view/DialogView.h"

namespace host {

// Daily quests, with a card for each quest in the player's record. The view is a child of a modal wrapper and
// removes the wrapper when it closes.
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
