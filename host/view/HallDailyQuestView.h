#pragma once

#include "host/session/PlayerInfo.h"
#include "host/view/DialogView.h"

namespace host {

// Daily quests, with a card for each quest in the player's record.
class HallDailyQuestView : public DialogView {
  public:
    HallDailyQuestView() : DialogView("Hall/DailyQuests") {}
    static engine::Ref<HallDailyQuestView> create(engine::Size) {
        return engine::create<HallDailyQuestView>();
    }
    void init() override;
    void update(double dt) override;

  private:
    void addCards(const std::vector<DailyQuest>& quests);
    void showQuest(int number, const DailyQuest& quest);
    void claim(int number);
    void onClaimResult(std::size_t number, bool success);

    std::vector<engine::Ref<engine::Node>> cards_;
};

}  // namespace host
