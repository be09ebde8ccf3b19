/*
 * Opens the widgets of table games from five columns of buttons, and shows larger sample objects
 * one at a time below them. Widgets that talk to the server get the current service client; many
 * of the choices made in a widget come back through its delegates and appear as a tip from
 * showTip. Chat messages arrive through the notification hub instead and are spoken by the
 * player's seat. sample_, slider_ and tip_ hold what is on show, so that a later press or a
 * delegate can remove it.
 */
#include <fmt/format.h>

#include <array>
#include <limits>
#include <map>
#include <utility>

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Common/TableGameUtil.h"
#include "Common/Widget/CommTip.h"
#include "Common/Widget/Table/AllTableWidget.h"
#include "Common/Widget/Table/BetTable.h"
#include "Common/Widget/Table/ChatPanel.h"
#include "Common/Widget/Table/CommonGameSettingWidget.h"
#include "Common/Widget/Table/CommonSliderWidget.h"
#include "Common/Widget/Table/DealerSpineView.h"
#include "Common/Widget/Table/ExtendHallBannerItem.h"
#include "Common/Widget/Table/LoadingView.h"
#include "Common/Widget/Table/PlayerSeatView.h"
#include "Common/Widget/Table/ProgressButton.h"
#include "Common/Widget/Table/SoundWidget.h"
#include "Common/Widget/Table/TableTips.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Test/TestRoomScene.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

// Above the buttons, which are added without a z value.
constexpr int WIDGET_Z = 10;
constexpr Chips MIN_TABLE_CHIPS = 1000;  // minimum to play at the table

// Asked for at each use rather than kept, since the current client can change, for example through
// serviceClientForName.
Ref<host::ServiceClient> client() {
    return host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
}

// A table with two bet areas. A touch places chips in an area, which shows the sum of its bets.
class BetTableSample : public Sprite {
  public:
    BetTableSample() : Sprite("Common/Table/table.png") {}
    void init() override {
        Sprite::init();
        // The areas, the outline and the table of labels are all computed from the sprite's size,
        // so this follows Sprite::init.
        const auto [width, height] = size();
        // Two halves side by side. With a size of 1000 x 500, area 1 covers x from 0 to 500 and
        // area 2 from 500 to 1000.
        areas_.emplace(
            std::map<int, Rect>{{1, {0, 0, width / 2, height}}, {2, {width / 2, 0, width / 2, height}}});
        // The five corners of the table. At 1000 x 500 they are (0, 250), (200, 0), (800, 0),
        // (1000, 250) and (500, 500).
        outline_ = {
            {0, height / 2}, {width / 5, 0}, {width * 4 / 5, 0}, {width, height / 2}, {width / 2, height}};
        bets_.emplace(ResultImgTable::Args{
            .rowNum = 1,
            .colNum = 2,
            .rect = {0, 0, width, height},
            .initItem = [this](int) { return add(create<Label>("0", TextStyle::Number)); },
            .updateItem =
                [this](int area, Node& item) {
                    // The cast holds because initItem creates labels. An area without a bet gets
                    // the entry 0 on its first lookup.
                    static_cast<Label&>(item).setText(TableGameUtil::getChipsImageByValue(betByArea_[area]));
                }});
        onTouch([this](Node&, const Touch& touch) {
            // Waits for the end of the touch, so that one touch makes one bet. The areas and the
            // outline use local coordinates, hence the conversion.
            if (touch.phase == TouchPhase::Ended) bet(toLocal(touch.position));
        });
    }

  private:
    void bet(Point place) {
        constexpr Chips BET = 500;
        const auto area = areas_->findAreaByPos(place);
        // The rectangles reach beyond the table's slanted edges, so both tests are needed. At 1000
        // x 500 the point (10, 10) is in the rectangle of area 1 but outside the outline, and
        // places no bet.
        if (!area || !TableGameUtil::InsidePolygon(outline_, place)) return;
        betByArea_[*area] += BET;
        TableGameUtil::flyChips(*this, {size().width / 2, 0}, place);
        // Comes after the sum has changed, because updateItem reads betByArea_: two touches in one
        // area show the value for 1000.
        bets_->updateItem();
    }

    // Optional because they can be built only in init, once the size is known.
    std::optional<BetTable<int>> areas_;
    std::optional<ResultImgTable> bets_;
    std::vector<Point> outline_;
    // Keyed by the area numbers 1 and 2 that areas_ uses.
    std::map<int, Chips> betByArea_;
};

}  // namespace

// Tests the pages that table games open over their table: chat, tips, menu, room levels and the bet slider.
// Below the buttons are the player, who says what is chosen in the chat, and one of the objects of a table.
class TableWidgetsTest : public TestRoomScene {
  public:
    void init() override {
        TestRoomScene::init();
        addChatButtons();
        addTipButtons();
        addMenuButtons();
        addTableButtons();
        addSampleButtons();
        auto& hub = app().notificationCenter;
        listen<ExitLobbyUiMessage>(hub, [this](const auto&) { showTip("To the lobby"); });
        // player_ is read when a message arrives, not now, so the listener may be added before the
        // player is created.
        listen<PublicMessage>(hub, [this](const auto& chat) { player_->sayMessage(chat.message); });
        player_ =
            Scene::add(create<PlayerSeatView>(PlayerSeatView::Args{.name = "Maximilian", .isInVite = true}));
        player_->setPlayerHead("avatar_7.png");
        player_->setPos({120, 110});
        player_->setPlayerChips(25000);
    }

  private:
    void showInMiddle(const Ref<Node>& widget) {
        // Scene::add puts a node into the scene, whereas TestBaseScene::add<T> registers a scene
        // under a name.
        Scene::add(widget, WIDGET_Z)->setPosition(screenSize().center());
    }
    void showTip(const std::string& text) { Scene::add(create<CommonTipWidget>(text), WIDGET_Z); }

    void addChatButtons() {
        addTestButton(0, "phrases", [this] { Scene::add(create<ChatWidget>(client()), WIDGET_Z); });
        addTestButton(0, "faces", [this] { Scene::add(create<EmotionWidget>(client()), WIDGET_Z); });
        addTestButton(0, "talk", [this] { showInMiddle(create<TalkWidget>(client())); });
        addTestButton(0, "sound", [this] { showInMiddle(create<SoundWidget>()); });
    }

    void addTipButtons() {
        addTestButton(1, "exit", [this] {
            // The dialog is handed to the modal view manager instead of being added to this scene.
            // Its handler runs on confirmation and answers with a tip in the scene.
            host::ModalViewManager::sharedInstance().showWidget(
                create<ExitWidget>("Are you sure to exit?", [this] { showTip("You said sure"); }));
        });
        addTestButton(1, "daily bonus", [this] { Scene::add(create<DailyBonusTips>(), WIDGET_Z); });
        addTestButton(1, "watch", [this] { showWatchTip(); });
        addTestButton(1, "tip", [this] { showTip("Good luck!"); });
    }

    // Asks an inactive player whether to continue. Every other time the table is full, and the player may
    // look for another one.
    void showWatchTip() {
        WatchTipWidget::Args tip;
        tip.okDelegate = [this] {
            TableGameUtil::standUp();
            // tip_ is looked up when the button is pressed; by then the last line of this method
            // has set it.
            tip_->remove();
        };
        // exchange returns the old value: the first press shows the tip without a change of table,
        // the second with it.
        tip.isChangeTable = std::exchange(isFull_, !isFull_);
        if (tip.isChangeTable) {
            tip.cancelDelegate = [this] {
                showTip("To another table");
                tip_->remove();
            };
        }
        // The assignment happens before the widget enters the scene, so its delegates find tip_
        // set.
        showInMiddle(tip_ = create<WatchTipWidget>(std::move(tip)));
    }

    void addMenuButtons() {
        addTestButton(2, "menu", [this] { showMenu(true, {.onGuide = [this] { showTip("Guide"); }}); });
        addTestButton(2, "menu, watching", [this] { showMenu(false, {}); });
        // No balance can exceed this minimum, so the player counts as too poor whatever the
        // account holds.
        addTestButton(2, "menu, poor",
                      [this] { showMenu(false, {})->setMinCarryChips(std::numeric_limits<Chips>::max()); });
        addTestButton(2, "menu, race", [this] {
            showMenu(true, {.onReturnBack = [this] { showTip("Gives the race up"); }, .isRaceRoom = true});
        });
    }

    // Shows the menu for a seated player or for a spectator. The server of this build has no spectators.
    Ref<CommonGameSettingWidget> showMenu(bool isSeated, CommonGameSettingWidget::Delegate game) {
        // The entry carries the id of the current user, so that it stands for the player of this
        // session.
        host::OnlineUserModel self;
        self.setUserId(host::SessionManager::sharedManager().getPlayerInfo()->getUserId());
        // A play id of 1 stands for a seated player here, -1 for a spectator.
        self.setPlayId(isSeated ? 1 : -1);
        // Entered at the client before the menu is created, so that the menu finds the player's
        // state in place.
        client()->addPlayer(self, true);
        // Set here for all four menu buttons; the other callbacks come from the caller.
        game.onHelp = [this] { showTip("Help"); };
        return Scene::add(create<CommonGameSettingWidget>(std::move(game), MIN_TABLE_CHIPS), WIDGET_Z);
    }

    void addTableButtons() {
        addTestButton(3, "room levels", [this] {
            showInMiddle(create<AllTableWidget>(
                AllTableWidget::Args{.moduleName = "Texas",
                                     .delegate = [this](const std::string& room) { showTip(room); },
                                     .minBetTable = {1000, 5000, 20000, 100000, 500000, 2000000}}));
        });
        addTestButton(3, "loading", [this] {
            const auto view = Scene::add(create<LoadingView>("blackjack"), WIDGET_Z);
            // The view takes itself away after three seconds, so no reference to it is kept.
            view->run(act::sequence({act::delay(3), act::removeSelf()}));
        });
        addTestButton(3, "bet slider", [this] { toggleSlider(); });
        addTestButton(3, "no seat", [this] { showNextTip(); });
    }

    void showNextTip() {
        constexpr std::array TIPS{TipType::WATCH_CHAT, TipType::FULL_SIT, TipType::WATCH_GIFT,
                                  TipType::FULL_CHAT, TipType::FULL_GIFT};
        // Goes through the five kinds in turn: on the sixth press tips_ is 5, and 5 % 5 = 0 starts
        // again with WATCH_CHAT.
        CommTipArgs tip{.tipType = TIPS.at(tips_++ % TIPS.size())};
        const bool offersSeat = tip.tipType == TipType::WATCH_CHAT || tip.tipType == TipType::WATCH_GIFT;
        // The two WATCH kinds go out without a handler; the three FULL kinds answer with a tip.
        if (!offersSeat) tip.okHandler = [this] { showTip("To another table"); };  // there is no other table
        CommTip::show(std::move(tip));
    }

    // Shows or hides the bet slider, which covers the last buttons of a narrow window.
    void toggleSlider() {
        if (slider_) {
            slider_->remove();
            // The null pointer marks the slider as closed, so that the next press creates a new
            // one.
            slider_ = nullptr;
            return;
        }
        using Change = CommonSliderWidget::Change;
        slider_ = Scene::add(create<CommonSliderWidget>(CommonSliderWidget::Args{
            .slideHandler =
                [](CommonSliderWidget& slider, Change change) {
                    // Both steps come before the label, which reads the new percentage: plus at 20
                    // sets 30 and the label "3000". Any other change just renews the label.
                    if (change == Change::plus) slider.setPercent(slider.percent() + 10);
                    if (change == Change::sub) slider.setPercent(slider.percent() - 10);
                    slider.setBetLabel(std::to_string(static_cast<int>(slider.percent()) * 100));
                },
            .isRight = true}));
        slider_->setPosition(screenSize().width - 60, 0);
        slider_->setPercent(20);
        // Matches the handler's formula for the start value: 20 * 100 = 2000.
        slider_->setBetLabel("2000");
    }

    void addSampleButtons() {
        addTestButton(4, "dealer", [this] {
            // A dealer already on show is kept and plays again; any other sample is replaced by a
            // new dealer. Either way sample_ is a DealerSpineView afterwards, which the static
            // cast on the next line relies on.
            if (!std::dynamic_pointer_cast<DealerSpineView>(sample_)) showSample(create<DealerSpineView>());
            std::static_pointer_cast<DealerSpineView>(sample_)->playAnimation();
        });
        addTestButton(4, "new table", [this] {
            // An empty node holds both buttons, so that showSample can place and remove them as
            // one sample.
            const auto both = showSample(create<Node>());
            both->add(create<ProgressButton>())->setPosition(-100, 0);
            both->add(create<ProgressButton>(ProgressButton::Look::BJTexas))->setPosition(100, 0);
        });
        addTestButton(4, "bet areas", [this] { showSample(create<BetTableSample>())->setScale(0.35F); });
        addTestButton(4, "hall tile", [this] {
            const auto tile = showSample(create<ExtendHallBannerItem>());
            tile->setBuddyPlayers(
                {{"1", "Sophie", "avatar_3.png", "level1"}, {"2", "Maximilian", "avatar_5.png", "level1"}});
            // Captures a plain reference, because the handler is stored in the tile itself: a Ref
            // would make the tile keep itself alive. The handler can't outlast the tile that owns
            // it.
            tile->onJoin = [this, &tile = *tile] {
                showTip(fmt::format("Joins {} ({}), {}", tile.buddyUserName(), tile.buddyUserId(),
                                    tile.buddyRoomLevel()));
            };
            tile->refreshItem({"Texas/Hall/Texas_level1.png", 2500, "level1", 6});
        });
    }

    template <class T>
    Ref<T> showSample(Ref<T> thing) {
        // Removes the previous sample first, so the place below the buttons holds one at a time.
        // The sample is returned with its own type, which lets callers go on setting it up.
        if (sample_) sample_->remove();
        sample_ = thing;
        Scene::add(thing)->setPosition(screenSize().width / 2, 130);
        return thing;
    }

    Ref<PlayerSeatView> player_;
    Ref<CommonSliderWidget> slider_;
    Ref<Node> sample_, tip_;
    std::size_t tips_ = 0;
    // Whether the next watch tip offers another table; flipped by each showWatchTip.
    bool isFull_ = false;
};

static const bool registered = TestBaseScene::add<TableWidgetsTest>("TableWidgetsTest");

}  // namespace slots
