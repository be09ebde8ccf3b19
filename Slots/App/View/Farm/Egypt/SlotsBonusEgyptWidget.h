#pragma once

#include <optional>
#include <vector>

#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Bonus game with up to three chambers full of jars, coffins and caskets. Each hides chips, the key to the
// next chamber, or the black cat, which ends the search. At the end, one of three idols multiplies the chips
// found.
class SlotsBonusEgyptWidget : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void onEnter() override;

  protected:
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) override;

  private:
    static constexpr std::size_t CHAMBER_COUNT = 3;

    struct Outcome {
        std::vector<std::vector<int>> chambers;  // finds per chamber; the key or the cat is last
        int multiplier = 0;
    };
    static std::optional<Outcome> readOutcome(const std::vector<std::vector<int>>& picks);

    // ---- page changes ----
    bool isResultPage() const { return outcome_ && pageNum_ == outcome_->chambers.size(); }
    std::size_t pageIndex() const;  // in the table of layouts
    // Loads the large pictures of the page that initUI() will show.
    void prefetchPage() const;
    void initUI();
    void initResultUI();
    void addFires();
    void createTopBar();
    void changePage();
    struct PageTransition {
        float zoom;
        double zoomSeconds, fadeInSeconds;
        double fadeInRate, fadeOutRate;  // rates for Ease; 1 = even
    };
    void startPageTransition(const PageTransition& transition);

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

    std::optional<Outcome> outcome_;  // empty until the server responds
    std::size_t pageNum_ = 0;
    std::size_t pickedCount_ = 0;  // in the current chamber
    int showingCount_ = 0;         // finds that still delay the next page
    bool canPlay_ = false;         // whether an idol can be chosen
    Chips showWinValue_ = 0;

    Ref<Node> page_;
    Ref<Panel> shadow_;  // covers the page while it changes
    Ref<Sprite> imgTips_;
    Ref<BitmapLabel> lblValue_;
    std::vector<Ref<Node>> items_;
    std::vector<Ref<Skeleton>> idols_;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
