/*
 * Drives the card table's widgets through a real scene and engine steps, and its plain helpers
 * directly. Widget tests add a node to the scene, start an effect, let a chosen time pass and then
 * look at the end state. Many of them interrupt one effect with another, because that is where a
 * widget could stop halfway or act twice. The remaining tests cover text, seat order and layout,
 * which need no running scene.
 */
#include <gmock/gmock.h>

#include "Common/TableGameUtil.h"
#include "Common/Widget/CommTip.h"
#include "Common/Widget/Table/BetTable.h"
#include "Common/Widget/Table/ChatText.h"
#include "Common/Widget/Table/ChipView.h"
#include "Common/Widget/Table/ColorChipView.h"
#include "Common/Widget/Table/PlayerSeatView.h"
#include "Common/Widget/Table/PokerCard.h"
#include "Common/Widget/Table/PokerCardInfoView.h"
#include "Common/Widget/Table/SeatCountdown.h"
#include "host/HostEvents.h"
#include "host/widget/WebGiftFlyView.h"
#include "tests/game/GameFixture.h"

namespace slots {
namespace {

using testing::ElementsAre;

class TableWidgets : public GameFixture {
  protected:
    TableWidgets() {
        scene = create<Scene>();
        Engine::get().director().replaceScene(scene);
        Engine::get().step();
    }
    // Converts seconds to whole steps at 60 per second, so 0.1 s is 6 steps; a fraction of a step
    // is cut off.
    static void play(double seconds) { Engine::get().step(static_cast<int>(seconds * 60)); }

    Ref<Scene> scene;
};

TEST(TableChat, UnknownFaceNumbersAreIgnored) {
    EXPECT_EQ(ChatText::facePicture(ChatText::faceMessage(1021)), "chat_1021.png");
    // The picture name is built from message text, so anything but a known number after the prefix
    // must give no picture: paths, suffixes, signs and numbers too large for an integer included.
    for (const char* hostile : {"#ChatIcon_", "#ChatIcon_../../x", "#ChatIcon_0", "#ChatIcon_22",
                                "#ChatIcon_7.png", "#ChatIcon_-3", "#ChatIcon_99999999999999", "#"})
        EXPECT_FALSE(ChatText::facePicture(hostile)) << hostile;
}

TEST(TableFaces, SocialAvatarsAreRequestedInLargeSize) {
    const std::string avatar = "https://graph.network.example/7/picture";
    // The size is joined with a question mark or an ampersand, depending on whether the address
    // already has a query, and is not added twice. Addresses of other hosts stay as they are.
    const std::pair<std::string, std::string> addresses[] = {
        {avatar, avatar + "?type=large"},
        {avatar + "?v=2", avatar + "?v=2&type=large"},
        {avatar + "?type=large", avatar + "?type=large"},
        {"https://pictures.example/7.png", "https://pictures.example/7.png"}};
    for (const auto& [address, wanted] : addresses)
        EXPECT_EQ(TableGameUtil::handleHeadIcon(address).url, wanted);
}

TEST(TableSeats, SeatsAreOrderedFromOwnSeat) {
    PokerTableView table({{1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}});
    // Each seat's x equals its number at the start, so the list tells which place every id has
    // been given.
    const auto places = [&] {
        std::vector<float> found;
        for (const auto& [id, place] : table.getPlayerPositionTable()) found.push_back(place.x);
        return found;
    };
    table.addPlayer(3, true);
    // Own seat 3 takes the first place, 4 and 5 follow, and 1 and 2 wrap around to places 4 and 5.
    EXPECT_THAT(places(), ElementsAre(4, 5, 1, 2, 3));
    EXPECT_EQ(table.getPlayerPosition(1), (Point{4, 0}));
    table.sortPlayerSeats({});  // the player stands up, and nobody changes position
    EXPECT_THAT(places(), ElementsAre(4, 5, 1, 2, 3));
    EXPECT_FALSE(table.getPlayerPosition(1));

    table.setPlayerIds({7, 2, 5});
    EXPECT_EQ(table.getNextPlayer(7), 2);
    EXPECT_FALSE(table.getNextPlayer(4));
}

TEST_F(TableWidgets, AmountIsSplitIntoChips) {
    // The chips need not add up to the amount: 12,200 contains two thousands and two hundreds, but
    // each value is listed once.
    EXPECT_THAT(ChipView::splitChip(12200), ElementsAre(10000, 1000, 100));
    EXPECT_THAT(ChipView::splitChip(12080), ElementsAre(10000, 1000, 50, 25, 5));
    EXPECT_THAT(ChipView::splitChip(-5), ElementsAre());
    EXPECT_EQ(ChipView::splitChip(300000).size(), 3u);
}

TEST_F(TableWidgets, RemovedStackIgnoresFurtherCalls) {
    const auto stack = scene->add(create<ChipView>());
    stack->setChip(12200);
    stack->fly({200, 550}, *scene);
    play(2);
    EXPECT_TRUE(scene->children().empty());
    // The reference keeps the stack alive after its flight has taken it out of the scene. Late
    // calls must not put new nodes there.
    stack->addChip(1000);
    stack->fly({200, 550}, *scene);
    EXPECT_TRUE(scene->children().empty());
}

TEST_F(TableWidgets, StackHoldsAtMostFiveChipsPerColor) {
    using Color = ColorChipView::ChipColor;
    const auto stack = create<ColorChipView>();
    stack->addChip(2, Color::red);
    stack->addChip(3, Color::blue);
    // Red goes from 2 to 4, while blue would go from 3 to 6 and stops at 5.
    stack->makeDouble();
    using Group = ColorChipView::Group;
    EXPECT_THAT(stack->getColorGroup(), ElementsAre(Group{4, Color::red}, Group{5, Color::blue}));
    stack->showByOneColor(Color::blue, true);
    // The chosen color moves to the front, and the other one stays in the list with its flag
    // cleared.
    EXPECT_THAT(stack->getColorGroup(), ElementsAre(Group{5, Color::blue}, Group{4, Color::red, false}));
}

TEST_F(TableWidgets, CoveredCardsTurnOverOneAfterAnother) {
    const auto hand = scene->add(create<PokerCardInfoView>());
    for (int i = 0; i < 3; ++i) {
        const auto card = create<PokerCard>();
        if (i != 1) card->cover();
        hand->giveCard({.card = card});
    }
    // Numbers belong to cards by position, not by order among the covered ones: the third card
    // gets 99, although the second skips its 0. The fourth number has no card and is ignored. 51
    // is the last of 52 numbers counted from zero and gives {4, 13}.
    hand->turnOnCoverCards({51, 0, 99, 4});
    play(1);
    EXPECT_EQ(hand->cardsRow()[0]->card(), (PokerCard::Card{4, 13}));
    EXPECT_EQ(hand->cardsRow()[1]->card(), PokerCard::Card{}) << "only covered cards turn over";
    EXPECT_EQ(hand->cardsRow()[2]->card(), PokerCard::Card{}) << "99 is not a card";
    EXPECT_FALSE(hand->cardsRow()[2]->isCover());
    hand->splitCards(hand->cardsRow(), {create<PokerCard>()});
    EXPECT_EQ(hand->cardsRow().size(), 3u);
    EXPECT_EQ(hand->cardsRow2().size(), 1u);
}

TEST_F(TableWidgets, CardTurnedOverInFlightReachesItsPosition) {
    const auto hand = scene->add(create<PokerCardInfoView>());
    hand->setGiveCardStartPos({500, 300});
    const auto card = create<PokerCard>();
    card->cover();
    hand->giveCard({.card = card, .isDeal = true, .delay = 0});
    play(0.1);
    // After 0.1 s the card is still on its way, so turning it over must not cancel the movement.
    hand->turnOnCoverCards({5});
    play(3);
    // A second hand takes a card without dealing it, which gives the resting position to compare
    // with.
    const auto laid = create<PokerCardInfoView>();
    laid->giveCard({.card = create<PokerCard>()});
    EXPECT_EQ(card->position(), laid->cardsRow()[0]->position());
    EXPECT_FALSE(card->isCover());
}

TEST_F(TableWidgets, HandFoldedDuringDealEndsInMiddleOfTable) {
    const auto foldedAt = [&](double secondsAfterDeal, int folds) {
        const auto seat = scene->add(
            create<PlayerSeatView>(PlayerSeatView::Args{.name = "Ann", .isMyself = true, .isRound = true}));
        seat->setNewStyle(true);
        seat->setPos({screenSize().width / 2, 150});
        seat->addCardInfoView(create<PokerCardInfoView>());
        // Holding the cards here keeps their positions readable after the fold has emptied the
        // hand's row.
        const std::vector hand{create<PokerCard>(), create<PokerCard>()};
        for (const auto& card : hand) seat->getCardView()->giveCard({.card = card, .isDeal = true});
        play(secondsAfterDeal);
        for (int i = 0; i < folds; ++i) {
            seat->getCardView()->foldCard();
            play(0.2);
        }
        play(1);
        EXPECT_TRUE(seat->getCardView()->cardsRow().empty());
        return hand.front()->position();
    };
    // The first call waits until the deal is over and folds once, which gives the reference point.
    // The second folds during the deal and again 0.2 s later, while the first fold may still be
    // running; neither may divert the cards.
    const Point middle = foldedAt(3, 1);
    const Point onItsWay = foldedAt(0.1, 2);
    EXPECT_NEAR(onItsWay.x, middle.x, 0.1);
    EXPECT_NEAR(onItsWay.y, middle.y, 0.1);
}

TEST_F(TableWidgets, SeatUnfoldsDuringFoldAndRemovesItsGift) {
    const auto seat = scene->add(create<PlayerSeatView>(PlayerSeatView::Args{.id = 1, .name = "Ann"}));
    seat->playGiveUpEffect();
    play(0.1);
    // The second effect starts while the first is still changing the seat, and has to bring the
    // width back to exactly 1.
    seat->playReloadedEffect();
    play(1);
    EXPECT_FLOAT_EQ(seat->scaleX(), 1);

    // The gift is a child of the scene and not of the seat, so it would stay behind if the seat
    // did not remove it itself.
    const auto gift = scene->add(host::WebGiftFlyView::create());
    seat->setGift(gift);
    seat->remove();
    EXPECT_TRUE(gift->wasRemoved());
}

TEST_F(TableWidgets, TurnTimesOutOnce) {
    struct Case {
        double seconds, gone, ends;
    };
    // The time-out must fall between 0.6 s before the given end and 0.1 s after it. For 10 s with
    // 3 gone, nothing happens up to 6.8 s and one call has come by 7.5 s. With 12 of 10 s gone
    // there is no time before the end to check.
    for (const Case& turn : {Case{10, 0, 10.2}, Case{10, 3, 7.4}, Case{10, 12, 0.1}, Case{1.5, 0, 2.4}}) {
        int timeOuts = 0;
        const auto countdown = scene->add(create<SeatCountdown>(
            SeatCountdown::Args{.seconds = turn.seconds, .isRound = true, .onTimeOut = [&] { ++timeOuts; }}));
        countdown->start(turn.gone);
        if (turn.ends > 1) {
            play(turn.ends - 0.6);
            EXPECT_EQ(timeOuts, 0) << turn.seconds << " s, " << turn.gone << " s elapsed";
            play(0.6);
        }
        play(0.1);
        EXPECT_EQ(timeOuts, 1) << turn.seconds << " s, " << turn.gone << " s elapsed";
        // The callback refers to this round's counter, so the countdown has to leave the scene
        // before that variable goes out of scope.
        countdown->remove();
    }
}

TEST_F(TableWidgets, FullTableAlertRequestsAnotherTable) {
    // The button's request goes through the current service client, so one must be registered and
    // selected before the tap.
    host::GameServiceClientManager::sharedInstance().registerServiceClient(::server::SLOTS_ZONE);
    host::GameServiceClientManager::sharedInstance().setCurrentServiceClientName(::server::SLOTS_ZONE);
    const auto tip = scene->add(create<CommTip>(CommTipArgs{.tipType = TipType::FULL_SIT}));
    const auto button = tip->findByName("tipOk");
    // A tap is a press and a release at the same point.
    for (const auto phase : {TouchPhase::Began, TouchPhase::Ended})
        button->handleTouch({phase, button->worldPosition(), button->worldPosition()});
    EXPECT_THAT(server->sent, ElementsAre("play"));
    EXPECT_TRUE(tip->wasRemoved());
}

TEST_F(TableWidgets, CountdownIncludesTimeInBackground) {
    const auto countdown = scene->add(create<SeatCountdown>(SeatCountdown::Args{.seconds = 10}));
    // The event carries the seconds spent in the background. Before start there is no turn to
    // shorten, so the percentage stays 0.
    host::events().post(host::MyAppEnterForegroundEvent{5});
    EXPECT_EQ(countdown->percent(), 0);
    countdown->start();
    host::events().post(host::MyAppEnterForegroundEvent{4.4});
    // No step runs after start, so the whole change comes from the event.
    EXPECT_NEAR(countdown->percent(), 50, 0.01);
    EXPECT_EQ(countdown->getTimeLeft(), 4);
}

TEST(TableAreas, AreaIsFoundByPointAndItemsStartAtTopLeft) {
    const BetTable<int> areas({{1, {0, 0, 100, 50}}, {2, {110, 0, 100, 50}}});
    EXPECT_EQ(areas.findAreaByPos({0, 0}), 1);
    EXPECT_EQ(areas.findAreaByPos({150, 25}), 2);
    // The first area ends at x = 100 and the second begins at 110, so 105 lies in the gap.
    EXPECT_FALSE(areas.findAreaByPos({105, 25}));

    std::vector<Ref<Node>> items;
    const ResultImgTable results({.rowNum = 2, .colNum = 3, .rect = {0, 0, 300, 200}, .initItem = [&](int) {
                                      return items.emplace_back(create<Node>());
                                  }});
    // Two rows and three columns in 300 by 200 give cells of 100 by 100, and items sit at their
    // centers. Since y grows upwards, the first row is at 150 and item 3 begins the second at 50.
    EXPECT_EQ(items.at(2)->position(), (Point{250, 150}));
    EXPECT_EQ(items.at(3)->position(), (Point{50, 50}));
}

TEST(TableNames, ShortNamesEndWithWholeCharacters) {
    EXPECT_EQ(PlayerSeatView::getShortName("Ninechars"), "Ninechars");
    // Nine bytes fit; a longer name keeps at most eight before the dots.
    EXPECT_EQ(PlayerSeatView::getShortName("Tencharact"), "Tenchara...");
    // Each accented letter takes two bytes, so the third one would fill bytes 8 and 9. The cut
    // moves back to 7 bytes.
    EXPECT_EQ(PlayerSeatView::getShortName("Jos\u00e9\u00e9\u00e9\u00e9"), "Jos\u00e9\u00e9...");
}

TEST_F(TableWidgets, WinCountsUpToChipsOfPlayer) {
    const auto seat =
        scene->add(create<PlayerSeatView>(PlayerSeatView::Args{.name = "Ann", .isRound = true}));
    seat->setPos({100, 100});
    seat->setPlayerChips(1000);
    seat->setPlayerChips(1500, true);
    // The win of 800 is not added to the old 1,000: the count has to stop at the 1,500 already
    // set, not at 1,800.
    seat->setWinChips(800);
    seat->dealWinEffect();
    play(2);
    EXPECT_EQ(seat->getPlayerChips(), 1500);
    // The amount is drawn by a label inside a sprite of the seat, so the search goes two levels
    // down.
    EXPECT_TRUE(std::ranges::any_of(seat->children(), [](const auto& child) {
        const auto background = std::dynamic_pointer_cast<Sprite>(child);
        return background && std::ranges::any_of(background->children(), [](const auto& each) {
                   const auto label = std::dynamic_pointer_cast<Label>(each);
                   return label && label->text() == "1,500";
               });
    }));
}

}  // namespace
}  // namespace slots
