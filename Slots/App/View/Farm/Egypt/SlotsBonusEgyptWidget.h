#pragma once

#include <optional>
#include <vector>

#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Up to three chambers full of jars. A jar hides chips, the key to the next chamber, or the black cat, which
// leads to the last one at once: there one of three idols multiplies what was found.
class SlotsBonusEgyptWidget : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void onEnter() override;

  protected:
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& answer) override;

  private:
    static constexpr std::size_t CHAMBER_COUNT = 3;

    struct Outcome {
        std::vector<std::vector<int>> chambers;  // what is found in each, the key or the cat last
        int multiplier = 0;
    };
    static std::optional<Outcome> readOutcome(const std::vector<std::vector<int>>& picks);

    // ---- from page to page ----
    bool isResultPage() const { return outcome_ && pageNum_ == outcome_->chambers.size(); }
    void initUI();
    void initResultUI();
    void addFires();
    void createTopBar();
    void changePage();
    struct PageTransition {
        float zoom;
        double zoomSeconds, fadeInSeconds;
        double fadeInRate, fadeOutRate;  // rates of their easing
    };
    void startPageTransition(const PageTransition& turn);

    // ---- picking ----
    void addVessel(std::size_t index);
    void onSelectItem(std::size_t index);
    void showItemSelect(Node& item, int find);
    void showChips(const Node& item, int find);
    void showKey(const Node& item);
    void showCat(const Node& item);
    void winEffectCompleted();
    void onSelectResultItem(std::size_t index);
    void showOtherItems();
    void addValue(const Node& item, const char* font, const std::string& text);
    void setTotal(Chips total);

    std::optional<Outcome> outcome_;  // nothing until the server has told it
    std::size_t pageNum_ = 0;
    std::size_t pickedCount_ = 0;  // on this page
    int showingCount_ = 0;         // finds that still appear
    bool canPlay_ = false;         // the idols stand
    Chips showWinValue_ = 0;

    Ref<Node> page_;
    Ref<Panel> shadow_;  // over the page while it changes
    Ref<Sprite> imgTips_;
    Ref<BitmapLabel> lblValue_;
    std::vector<Ref<Node>> items_;
    std::vector<Ref<Skeleton>> idols_;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
