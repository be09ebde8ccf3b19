#pragma once

#include <functional>
#include <optional>

#include "Common/Prelude.h"
#include "Common/TableGameUtil.h"

namespace host {
class PokerView;
}

namespace slots {

// One playing card. It shows its face, or its back while it is covered or nobody knows what it is (suit 0);
// it flies to its place, turns over and can be marked as part of the best hand.
class PokerCard : public Node {
  public:
    using Card = TableGameUtil::Card;

    static constexpr Size SIZE{94, 122};
    static constexpr float MAX_SCALE = 1.734F;

    struct Deal {
        Point startPos, endPos;
        std::optional<double> delay = {};
        bool dealDelay = false;  // a pause before the card moves
        bool isTurnOpen = false;
        double turnOpenTime = 0.25;
        std::function<void()> moveEndHandler = {};  // not called for a card that turns open
        float moveSpeed = 900;                      // points a second
    };

    explicit PokerCard(Card card = {}) : card_(card) {}
    void init() override;

    Card card() const { return card_; }
    // 1, 0 or -1 by rank alone; the ace is the lowest.
    int compare(const PokerCard& other) const;

    void open();
    void cover();
    bool isCover() const { return !isOpen_; }
    // The next open() shows it.
    void modify(Card card) { card_ = card; }
    void show(Card card);

    // Both deal the card; while they wait, the first hides it and the second leaves it in view.
    void dealCard(const Deal& deal) { doCardAnimation(deal, false); }
    void turnOverCard(const Deal& deal) { doCardAnimation(deal, true); }
    void turnOverInPlace(double seconds);
    bool isFlipping() const { return isFlipping_; }
    void stopFlipping();
    // Leans back as on a table that is seen from the side.
    void set3DRotationAngle(float degrees);
    // Shrinks from its largest size to little more than its natural one.
    void pokerReduce();

    void showMaxGroupBg();
    void hideMaxGroupBg();
    void resetMaxGroup();
    bool isInMaxGroup() const { return maxBg_ != nullptr; }

    void setCardOpacity(int opacity);
    void setShadowEnableVisible(bool visible);

  private:
    void doCardAnimation(const Deal& deal, bool isVisibleFirst);
    void refresh();
    Ref<Action> flip(double seconds, std::function<void()> changeFace);
    Ref<Action> quarterTurn(double seconds, float from, float to);
    void removeMaxBg();

    Card card_;
    Ref<Sprite> back_;
    Ref<host::PokerView> face_;  // once there is one to show
    Ref<Sprite> maxBg_;
    float tilt_ = 0;
    bool isOpen_ = true;
    bool isFlipping_ = false;
    TimerHandle reduceTimer_;
    float scaleNum_ = MAX_SCALE;  // of the next step
};

}  // namespace slots
