#pragma once

#include <functional>
#include <optional>

#include "Common/Prelude.h"
#include "Common/TableGameUtil.h"

namespace host {
class PokerView;
}

namespace slots {

// A playing card. It shows its back while it is covered or unknown (suit 0). It can fly to a position, turn
// over, and be marked as part of the best hand.
class PokerCard : public Node {
  public:
    using Card = TableGameUtil::Card;

    static constexpr Size SIZE{94, 122};
    static constexpr float MAX_SCALE = 1.734F;

    struct Deal {
        Point startPos, endPos;
        std::optional<double> delay = {};
        bool dealDelay = false;  // waits before the card moves
        bool isTurnOpen = false;
        double turnOpenTime = 0.25;
        std::function<void()> moveEndHandler = {};  // not called if the card turns over on arrival
        float moveSpeed = 900;                      // points per second
    };

    explicit PokerCard(Card card = {}) : card_(card) {}
    void init() override;

    Card card() const { return card_; }
    // Returns 1, 0 or -1. Compares only ranks, with the ace as the lowest.
    int compare(const PokerCard& other) const;

    void open();
    void cover();
    bool isCover() const { return !isOpen_; }
    // Changes the card. It becomes visible with the next open().
    void modify(Card card) { card_ = card; }
    void show(Card card);

    // dealCard() hides the card while it waits for its delay, turnOverCard() leaves it visible.
    void dealCard(const Deal& deal) { doCardAnimation(deal, false); }
    void turnOverCard(const Deal& deal) { doCardAnimation(deal, true); }
    void turnOverInPlace(double seconds);
    bool isFlipping() const { return isFlipping_; }
    void stopFlipping();
    // Tilts the card, as on a table that is seen from the side.
    void set3DRotationAngle(float degrees);
    // Shrinks the card from its maximum size to slightly more than its natural size.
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
    Ref<host::PokerView> face_;  // null until the face is first shown
    Ref<Sprite> maxBg_;
    float tilt_ = 0;
    bool isOpen_ = true;
    bool isFlipping_ = false;
    TimerHandle reduceTimer_;
    float scaleNum_ = MAX_SCALE;  // current scale while pokerReduce() shrinks the card
};

}  // namespace slots
