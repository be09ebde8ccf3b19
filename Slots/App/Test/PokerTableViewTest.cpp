#include "Slots/App/Test/PokerTableViewTest.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Common/Widget/Table/PokerCard.h"
#include "Common/Widget/Table/PokerCardInfoView.h"
#include "Common/Widget/Table/SeatCountdown.h"
#include "Common/Widget/Table/TableTips.h"
#include "host/HostEvents.h"

namespace slots {

namespace {

const bool registered = TestBaseScene::add<PokerTableViewTest>("PokerTableViewTest");

// Offsets from the middle of the screen, own seat first.
constexpr std::array SEAT_OFFSETS{Point{0, -150}, Point{-382, -80}, Point{-268, 220}, Point{268, 220},
                                  Point{382, -80}};

std::vector<Point> seatPositions() {
    std::vector<Point> places(SEAT_OFFSETS.begin(), SEAT_OFFSETS.end());
    for (Point& place : places) place = place + screenSize().center();
    return places;
}

// Marks the highest card, or removes the mark.
void markHighestCard(const TestSeat& seat) {
    if (!seat.getCardView() || seat.getCardView()->cardsRow().empty()) return;
    const auto& hand = seat.getCardView()->cardsRow();
    const auto& highest = **std::ranges::max_element(
        hand, [](const auto& one, const auto& other) { return one->compare(*other) < 0; });
    const bool isMarked = highest.isInMaxGroup();
    for (const auto& card : hand) {
        card->resetMaxGroup();
        card->setShadowEnableVisible(!isMarked && card.get() != &highest);
        if (!isMarked && card.get() == &highest) card->showMaxGroupBg();
    }
}

constexpr int TABLE_Z = -3;
constexpr int SEAT_Z = -1;
constexpr float CARD_SCALE = 0.7F;

}  // namespace

PokerTableViewTest::PokerTableViewTest() : seating_(seatPositions()) {}

void PokerTableViewTest::init() {
    TestBaseScene::init();
    addTable();
    addSeatButtons();
    addTurnButtons();
    addChatButtons();
}

void PokerTableViewTest::addTable() {
    constexpr int CARDS = 5;
    constexpr float TILT = 30;
    const Point center = screenSize().center();
    add(create<Sprite>("Blackjack/BlackjackScene/bjscene_bg.png"), TABLE_Z)->setPosition(center);
    add(create<Sprite>("TexasPoker_mm.png"), TABLE_Z)->setPosition(center.x, 540);
    add(create<Sprite>("Common/Table/table.png"), TABLE_Z)->setPosition(center - Point{0, 40});
    for (int rank = 1; rank <= CARDS; ++rank) {
        const auto card = add(create<PokerCard>(PokerCard::Card{1, rank}), TABLE_Z + 1);
        card->setScale(CARD_SCALE);
        card->setPosition(center + Point{static_cast<float>(80 * (rank - 1) - 150), 60});
        card->set3DRotationAngle(TILT);
        cards_.push_back(card);
    }
}

void PokerTableViewTest::addLastSeatButton(int column, const char* title, SeatAction action) {
    addTestButton(column, title, [this, action = std::move(action)] {
        if (!seats_.empty()) action(*seats_.back());
    });
}

void PokerTableViewTest::addSeatButtons() {
    addTestButton(0, "Add Player", [this] { addPlayer(); });
    addTestButton(0, "remove Player", [this] { removePlayer(); });
    addTestButton(0, "flip card", [this] { flipCards(); });
    addLastSeatButton(0, "big win", [](TestSeat& seat) { seat.playBigWinEffect(); });
    addLastSeatButton(0, "small win", [](TestSeat& seat) { seat.toggleSmallWin(); });
    addAllSeatsButton(0, "fold", [](TestSeat& seat) { seat.fold(); });
    constexpr double SECONDS_AWAY = 4;  // simulated time in the background, deducted from running turns
    addTestButton(0, "4 s away", [] { host::events().post(host::MyAppEnterForegroundEvent{SECONDS_AWAY}); });
}

void PokerTableViewTest::addTurnButtons() {
    addLastSeatButton(4, "draw card", [](TestSeat& seat) {
        if (seat.getCardView()) {
            seat.addCardInfoView(nullptr);
        } else {
            seat.dealHand();
        }
    });
    addLastSeatButton(4, "loading", [](TestSeat& seat) {
        if (seat.countdown().isCountingDown()) {
            seat.countdown().stop();
        } else {
            seat.countdown().start();
        }
    });
    addLastSeatButton(4, "bet", [](TestSeat& seat) { seat.toggleBet(); });
    addLastSeatButton(4, "reset", [](TestSeat& seat) {
        if (seat.getCardView()) seat.getCardView()->resetCardPosition();
    });
    addTestButton(4, "setPos", [this] {
        for (const auto& [number, place] : seating_.getPlayerPositionTable())
            if (number <= static_cast<int>(seats_.size())) nth(seats_, number)->setPos(place);
    });
    addLastSeatButton(4, "value", [](TestSeat& seat) { seat.showNextHandValue(); });
    addAllSeatsButton(4, "winner", [this](TestSeat& seat) {
        if (&seat != seats_.front().get()) seat.showHoldCards({11, 2});
    });
}

void PokerTableViewTest::addChatButtons() {
    constexpr double NAME_SECONDS = 2;
    addLastSeatButton(5, "flip name", [this](TestSeat& seat) {
        if (toggleOdd()) {
            seat.flipName(NAME_SECONDS, true);
        } else {
            seat.stopFlipName();
        }
    });
    addAllSeatsButton(5, "win name", [](TestSeat& seat) { seat.showWinName("THREE OF A KIND"); });
    addAllSeatsButton(5, "IconD", [this](TestSeat& seat) { addDealerIcon(seat); });
    addTestButton(5, "dealer max", [this] { emphasizeBestHand(); });
    addTestButton(5, "message", [this] {
        const char* message = toggleOdd() ? "Awesome!" : "#ChatIcon_11";
        for (const auto& seat : seats_) seat->sayMessage(message);
    });
    addTestButton(5, "gift", [this] {
        for (std::size_t i = 0; i < seats_.size(); ++i) seats_[i]->receiveGift(i, seats_.front()->position());
    });
    addLastSeatButton(5, "max group", [](TestSeat& seat) { markHighestCard(seat); });
}

// ---- seats -----------------------------------------------------------------------------------------------

void PokerTableViewTest::addPlayer() {
    constexpr float OTHER_PLAYERS_SCALE = 0.7F;
    constexpr int MAX_VIP_LEVEL = 3;
    if (seats_.size() == SEAT_OFFSETS.size()) return;
    const int number = static_cast<int>(seats_.size()) + 1;
    const bool isMyself = number == 1;
    seating_.addPlayer(number, isMyself);
    PlayerSeatView::Args args;
    args.userId = "100001";
    args.name = "Test Player";
    args.isMyself = isMyself;
    args.isRound = true;
    args.vipLevel = std::min(number, MAX_VIP_LEVEL);
    args.countDownTimeInterval = 10;
    const auto seat = add(create<TestSeat>(args), SEAT_Z);
    seat->setNewStyle(true);
    if (!isMyself) seat->setDefaultScale(OTHER_PLAYERS_SCALE);
    seat->setPlayerHead("avatar_" + std::to_string(number) + ".png");
    seat->setPos(seating_.getPlayerPosition(number).value());
    seat->setPlayerChips(3000);
    seats_.push_back(seat);
}

void PokerTableViewTest::removePlayer() {
    if (seats_.empty()) return;
    seating_.removePlayer(static_cast<int>(seats_.size()));
    seats_.back()->remove();
    seats_.pop_back();
    if (seats_.empty()) seating_.clearAllPlayerPositions();
}

void PokerTableViewTest::addDealerIcon(const TestSeat& seat) {
    constexpr float MIDDLE = 60;
    const Point from = seat.position() - screenSize().center();
    const Point offset = std::abs(from.x) < MIDDLE
                             ? Point{90, 100}
                             : Point{from.x > 0 ? -140.F : 140.F, from.y > 0 ? -80.F : 50.F};
    add(create<Sprite>("Common/Table/dealer_button.png"), SEAT_Z)->setPosition(seat.position() + offset);
}

// ---- cards -----------------------------------------------------------------------------------------------

void PokerTableViewTest::flipCards() {
    const auto flip = [](PokerCard& card, double seconds) {
        if (card.isFlipping()) {
            card.stopFlipping();
        } else {
            card.turnOverInPlace(seconds);
        }
    };
    add(create<CommonTipWidget>("Test Player had left."));
    for (const auto& card : cards_) flip(*card, 4);
    if (seats_.empty() || !seats_.front()->getCardView()) return;
    for (const auto& card : seats_.front()->getCardView()->cardsRow()) flip(*card, 2);
}

void PokerTableViewTest::emphasizeBestHand() {
    constexpr double STEP = 0.2;
    for (const auto& card : cards_) {
        const bool isRaised = card->scaleX() > CARD_SCALE;
        const bool isBest = Engine::get().random().whole(1, 5) > 3;
        if (isBest != isRaised) card->run(act::moveBy(STEP, {0, isBest ? 10.F : isRaised ? -10.F : 0.F}));
        card->run(isBest ? act::sequence({act::scaleTo(STEP, 0.95F), act::scaleTo(STEP, 0.8F)})
                         : act::scaleTo(STEP, 0.6F));
        card->setCardOpacity(isBest ? 255 : 180);
    }
    const bool isFirst = !toggleOdd();
    if (seats_.empty() || !seats_.front()->getCardView()) return;
    const auto& hand = seats_.front()->getCardView()->cardsRow();
    for (std::size_t i = 0; i < hand.size(); ++i) {
        if ((i == 0) == isFirst) {
            hand[i]->showMaxGroupBg();
        } else {
            hand[i]->hideMaxGroupBg();
        }
    }
}

}  // namespace slots
