#pragma once

#include <optional>
#include <vector>

#include "Common/Prelude.h"
#include "Common/Widget/Table/PokerTableView.h"

namespace slots {

class PokerCard;

// The cards of one player, placed beside the seat on the side that faces the table. A split hand has a second
// row.
class PokerCardInfoView : public Node {
  public:
    using Row = std::vector<Ref<PokerCard>>;

    struct GiveCard {
        Ref<PokerCard> card;
        bool isRow2 = false;
        bool isDeal = false;  // the card flies in from the dealer
        std::optional<double> delay = {};
        bool dealDelay = false;
    };

    void init() override;

    // True: small tilted cards, as on newer tables.
    void setNewStyle(bool on) { newStyle_ = on; }
    void setMyself(bool on) { isMyself_ = on; }
    void setTableSide(std::optional<PokerTableSide> side);
    void resetCardPosition();

    void giveCard(const GiveCard& given);
    void splitCards(const Row& row1, const Row& row2 = {});
    void clearAllCards();
    // Turns covered cards over, one after another. `cards` are the server's card numbers.
    void turnOnCoverCards(const std::vector<int>& cards, bool isRow2 = false, double delay = 0);
    // Moves the cards of the first row back to the middle of the table.
    void foldCard();
    void playGiveUpEffect();
    void playReloadedEffect();

    void setGiveCardStartPos(Point pos) { startPos_ = pos; }
    // Sets the start position of dealt cards to the dealer, above the centre of the screen.
    void resetGiveCardStartPos();

    const Row& cardsRow() const { return cardsRow_; }
    const Row& cardsRow2() const { return cardsRow2_; }

  private:
    bool isOwnHand() const { return tableSide_ == PokerTableSide::middle && isMyself_; }
    struct CardPose;
    CardPose middlePose(int index) const;
    CardPose tiltedPose(int index) const;
    CardPose fannedPose(int index) const;
    CardPose poseOf(const PokerCard& card, int index, bool isRow2) const;
    void setCardPosition(PokerCard& card, int index, bool isRow2 = false) const;
    void playDealAnimationForMyself(const Ref<PokerCard>& card);
    void raiseOwnCard(PokerCard& card, int index);
    Node& clippedLayer();
    Point offsetFromScreenCenter(float raisedBy) const;

    Row cardsRow_, cardsRow2_;
    std::optional<PokerTableSide> tableSide_;
    std::optional<Point> startPos_;
    Ref<Node> clippedLayer_;
    bool newStyle_ = false;
    bool isMyself_ = false;
};

}  // namespace slots
