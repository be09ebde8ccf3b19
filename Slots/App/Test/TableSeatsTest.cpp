/*
 * Puts three seats in a row and offers buttons for hands, turns, win effects and player details.
 * init gives the ids to seating_ and sorts them for player 1 before it adds the seats, because
 * addPlayer asks seating_ for their positions. seats_ is filled in the order of the ids, and the
 * lookups by player id depend on that. A turn runs through the seat's countdown, whose handler
 * begins the turn of the next player, so turns go round until the button stops them.
 */
#include <utility>

#include "Common/Widget/Table/PokerCard.h"
#include "Common/Widget/Table/PokerCardInfoView.h"
#include "Common/Widget/Table/SeatCountdown.h"
#include "Common/Widget/Table/SeatGlow.h"
#include "Slots/App/Test/TestSeat.h"

namespace slots {
namespace {

constexpr int PLAYERS = 3;
constexpr int FRAMED_SEAT = 2;
constexpr int ROULETTE_SEAT = 3;
constexpr float SEAT_Y = 130;
constexpr float SEAT_DISTANCE = 340;
constexpr Chips WIN = 800;
constexpr int SEAT_Z = 1;  // speech bubbles cover the buttons

// The middle place comes first, then left and right. On a screen 960 wide the x values are 480,
// 140 and 820.
std::vector<Point> seatPositions() {
    const float middle = screenSize().width / 2;
    return {{middle, SEAT_Y}, {middle - SEAT_DISTANCE, SEAT_Y}, {middle + SEAT_DISTANCE, SEAT_Y}};
}

}  // namespace

// Tests a player between two others, one with a framed seat, one with the seat of roulette tables. Most
// buttons apply to all three seats.
class TableSeatsTest : public TestSeatsScene {
  public:
    TableSeatsTest() : seating_(seatPositions()) {}
    void init() override {
        TestBaseScene::init();
        // Ids first, then the order, then the seats: addPlayer reads a position with value(),
        // which needs one to exist for the id.
        seating_.setPlayerIds({1, 2, 3});
        seating_.sortPlayerSeats(1);
        for (int id = 1; id <= PLAYERS; ++id) addPlayer(id);
        addHandButtons();
        addTurnButtons();
        addWinButtons();
        addPlayerButtons();
    }

  private:
    void addPlayer(int id);
    void addHandButtons();
    void addTurnButtons();
    void addWinButtons();
    void addPlayerButtons();
    void rotateSeats();
    void beginTurn(int id);

    PokerTableView seating_;
    int currentPlayer_ = 0;  // whose turn it is; 0: nobody's
    // Grows with each press; rotateSeats takes the remainder.
    int moves_ = 0;
    // One flag for the whole table, so that the seats switch together.
    bool isAllIn_ = false;
    bool sendsEmoticon_ = false;
};

void TableSeatsTest::addPlayer(int id) {
    // Applies to the round seats; the framed one keeps its own default scale.
    constexpr float SCALE = 0.7F;
    constexpr double TURN_SECONDS = 5;
    const bool isFramed = id == FRAMED_SEAT;
    const auto seat =
        add(create<TestSeat>(PlayerSeatView::Args{
                .id = id,
                .userId = "10000" + std::to_string(id),
                .name = "Maximiliane",
                .isMyself = id == 1,
                .isRound = !isFramed,
                .isRoulette = id == ROULETTE_SEAT,
                .countDownTimeInterval = TURN_SECONDS,
                .countDownHandler =
                    [this](PlayerSeatView&) { beginTurn(seating_.getNextPlayer(currentPlayer_).value()); },
                .giftTouchEventHandler =
                    [this](PlayerSeatView& receiver) {
                        // The cast holds because all seats of this scene are created as TestSeat.
                        // The gift starts at the seat of player 1, the first in seats_; a receiver
                        // with a black account gets none.
                        if (!receiver.IsBlackAccount())
                            static_cast<TestSeat&>(receiver).receiveGift(0, seats_.front()->position());
                    }}),
            SEAT_Z);
    seat->setNewStyle(!isFramed);
    if (!isFramed) seat->setDefaultScale(SCALE);
    seat->setPlayerHead("avatar_" + std::to_string(id) + ".png");
    seat->setPos(seating_.getPlayerPosition(id).value());
    seat->setPlayerChips(25000);
    // Appended in the order of the ids, so the seat of player 1 is at index 0. The gifts and the
    // lookups by id rely on it.
    seats_.push_back(seat);
}

void TableSeatsTest::addHandButtons() {
    addAllSeatsButton(0, "deal", [](TestSeat& seat) { seat.dealHand(); });
    addAllSeatsButton(0, "show hands", [](TestSeat& seat) { seat.showHoldCards({11, 2}); });
    addTestButton(0, "split", [this] {
        const auto& hand = nth(seats_, FRAMED_SEAT)->getCardView();
        // Splitting takes two cards, so nothing happens before a deal or with fewer cards in the
        // row.
        if (!hand || hand->cardsRow().size() < 2) return;
        // auto copies the row, so both cards stay available while splitCards rearranges the hand.
        const auto cards = hand->cardsRow();
        hand->splitCards({cards[0]}, {cards[1]});
        nth(seats_, FRAMED_SEAT)->giveCard(create<PokerCard>(PokerCard::Card{3, 10}));
    });
    addAllSeatsButton(0, "fold", [](TestSeat& seat) { seat.fold(); });
}

void TableSeatsTest::addTurnButtons() {
    addTestButton(1, "turns", [this] {
        // The same button starts and stops: with nobody's turn it begins with player 1, otherwise
        // it ends the round.
        if (currentPlayer_ == 0) return beginTurn(1);
        for (const auto& seat : seats_) seat->countdown().stop();
        currentPlayer_ = 0;
    });
    addTestButton(1, "1 s left", [this] {
        // With 0 there is no seat to look up, so the button does nothing between rounds.
        if (currentPlayer_ > 0) nth(seats_, currentPlayer_)->countdown().setCurrentTimeLeft(1);
    });
    addTestButton(1, "long turn", [this] {
        if (currentPlayer_ > 0) nth(seats_, currentPlayer_)->countdown().setCountDownTimeInterval(20);
    });
    addTestButton(1, "move round", [this] { rotateSeats(); });
}

void TableSeatsTest::beginTurn(int id) {
    // Set before the countdown starts, because the countdown's handler works out the next player
    // from it.
    currentPlayer_ = id;
    nth(seats_, id)->countdown().start();
}

// Moves all players on by one seat, to check the places of cards, bets and gifts on every side of the table.
void TableSeatsTest::rotateSeats() {
    ++moves_;
    // Table positions count from 1. On the first press moves_ is 1, so indexes 0, 1 and 2 go to
    // positions 2, 3 and 1; the third press brings all back to the start. Ids and turn order
    // aren't changed here.
    for (int i = 0; i < PLAYERS; ++i)
        seats_[static_cast<std::size_t>(i)]->setPos(
            seating_.getAllPositionTable((i + moves_) % PLAYERS + 1).value());
}

void TableSeatsTest::addWinButtons() {
    addTestButton(2, "all in", [this] {
        // Flipped once before the loop; flipping it inside would give neighbouring seats opposite
        // effects.
        isAllIn_ = !isAllIn_;
        for (const auto& seat : seats_) {
            if (isAllIn_) {
                seat->glow().playAllInEffect();
            } else {
                seat->glow().stopAllInEffect();
            }
        }
    });
    addAllSeatsButton(2, "small win", [](TestSeat& seat) { seat.toggleSmallWin(); });
    addAllSeatsButton(2, "big win", [](TestSeat& seat) { seat.playBigWinEffect(); });
    addAllSeatsButton(2, "fireworks", [](TestSeat& seat) { seat.showFireworksAnimation(); });
    addAllSeatsButton(3, "win", [](TestSeat& seat) {
        // Adds to the chips the seat has now: the first press takes a seat from 25000 to 25800,
        // the second to 26600.
        seat.setPlayerChips(seat.getPlayerChips() + WIN, true);
        seat.setWinChips(WIN);
        seat.dealWinEffect();
    });
    addAllSeatsButton(3, "bet", [](TestSeat& seat) { seat.toggleBet(); });
    addAllSeatsButton(3, "value", [](TestSeat& seat) { seat.showNextHandValue(true); });
    addAllSeatsButton(3, "gift", [this](TestSeat& seat) {
        // The button alternates for each seat on its own, depending on whether that seat holds a
        // gift.
        if (seat.getGift()) {
            seat.deleteGift();
        } else {
            seat.receiveGift(0, seats_.front()->position());
        }
    });
}

void TableSeatsTest::addPlayerButtons() {
    addTestButton(4, "message", [this] {
        // exchange returns the old value, so the first press sends "Awesome!", the second the
        // emoticon, and so on in turn.
        const char* message = std::exchange(sendsEmoticon_, !sendsEmoticon_) ? "#ChatIcon_11" : "Awesome!";
        for (const auto& seat : seats_) seat->sayMessage(message);
    });
    addAllSeatsButton(4, "flip name", [](TestSeat& seat) { seat.flipName(2); });
    addAllSeatsButton(4, "rename", [](TestSeat& seat) { seat.modifyNickName("Anna"); });
    // The id serves as the rank, so the three seats show different ranks: 1, 2 and 3.
    addAllSeatsButton(4, "rank", [](TestSeat& seat) { seat.addRank(seat.getPlayerId()); });
}

static const bool registered = TestBaseScene::add<TableSeatsTest>("TableSeatsTest");

}  // namespace slots
