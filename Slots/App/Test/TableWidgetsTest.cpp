#include <array>

#include "Common/Widget/Table/AllTableWidget.h"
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
#include "Slots/App/Test/TestBaseScene.h"
#include "host/service/GameServiceClientManager.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

constexpr int WIDGET_Z = 10;

}  // namespace

// What a table game opens over its table: chat, tips, menu, room levels and the bet slider.
class TableWidgetsTest : public TestBaseScene {
  public:
    void init() override {
        TestBaseScene::init();
        whenLoggedIn();  // or nobody hears what is said
        addChatButtons();
        addTipButtons();
        addTableButtons();
    }

  private:
    void showInMiddle(const Ref<Node>& widget) {
        Scene::add(widget, WIDGET_Z)->setPosition(screenSize().center());
    }

    void addChatButtons() {
        const auto client = [] {
            return host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
        };
        addTestButton(0, "phrases", [=, this] { Scene::add(create<ChatWidget>(client()), WIDGET_Z); });
        addTestButton(0, "faces", [=, this] { Scene::add(create<EmotionWidget>(client()), WIDGET_Z); });
        addTestButton(0, "talk", [=, this] { showInMiddle(create<TalkWidget>(client())); });
    }

    void addTipButtons() {
        auto& modal = host::ModalViewManager::sharedInstance();
        addTestButton(1, "exit", [&] {
            modal.showWidget(create<ExitWidget>("Are you sure to exit?", [&] {
                modal.showWidget(create<CommonTipWidget>("You said sure"));
            }));
        });
        addTestButton(1, "daily bonus", [this] { Scene::add(create<DailyBonusTips>(), WIDGET_Z); });
        addTestButton(1, "watch", [this] { showInMiddle(create<WatchTipWidget>(WatchTipWidget::Args{})); });
        addTestButton(1, "tip", [this] { note("Good luck!"); });
    }

    void addTableButtons() {
        addTestButton(2, "menu", [this] {
            const CommonGameSettingWidget::Delegate game{.onHelp = [this] { note("Help"); },
                                                         .onGuide = [this] { note("Guide"); }};
            Scene::add(create<CommonGameSettingWidget>(game, 1000), WIDGET_Z);
        });
        addTestButton(2, "room levels", [this] {
            showInMiddle(create<AllTableWidget>(
                AllTableWidget::Args{.moduleName = "Texas",
                                     .delegate = [this](const std::string& room) { note(room); },
                                     .minBetTable = {1000, 5000, 20000, 100000, 500000, 2000000}}));
        });
        addTestButton(2, "bet slider", [this] { toggleSlider(); });
        addTestButton(3, "dealer", [this] {
            if (!dealer_) {
                dealer_ = Scene::add(create<DealerSpineView>());
                dealer_->setPosition(520, 160);
            }
            dealer_->playAnimation();
        });
        addSeatButtons();
        addTestButton(3, "loading", [this] {
            const auto view = Scene::add(create<LoadingView>("blackjack"), WIDGET_Z);
            view->run(act::sequence({act::delay(3), act::removeSelf()}));
        });
        addTestButton(3, "hall tile", [this] {
            const auto tile = Scene::add(create<ExtendHallBannerItem>());
            tile->setPosition(742, 218);
            tile->setBuddyPlayers({{"1", "Sophie", "avatar_3.png"}, {"2", "Maximilian", "avatar_5.png"}});
            tile->onJoin = [this, &tile = *tile] { note("Joins " + tile.buddyUserName()); };
            tile->refreshItem({"Texas/Hall/Texas_level1.png", 2500, "level1", 6});
        });
        addTestButton(0, "sound", [this] { showInMiddle(create<SoundWidget>()); });
        addTestButton(2, "new table", [this] {
            Scene::add(create<ProgressButton>())->setPosition(642, 80);
            Scene::add(create<ProgressButton>(ProgressButton::Look::BJTexas))->setPosition(842, 80);
        });
    }

    // Both looks of a seat, and its great moments.
    void addSeatButtons() {
        const auto seat = [this](bool isRound, float x) {
            if (auto& old = seats_.at(isRound ? 0 : 1)) old->remove();
            const auto added = Scene::add(create<PlayerSeatView>(
                PlayerSeatView::Args{.name = "Maximilian", .isRound = isRound, .vipLevel = 2}));
            added->setPlayerHead("avatar_7.png");
            added->setPos({x, 165});
            added->setPlayerChips(25000);
            seats_.at(isRound ? 0 : 1) = added;
            return added;
        };
        addTestButton(4, "big win", [=] { seat(true, 160)->playBigWinEffect(); });
        addTestButton(4, "fireworks", [=] { seat(false, 380)->showFireworksAnimation(); });
        addTestButton(4, "rank", [=] { seat(true, 160)->addRank(2); });
    }

    void note(const std::string& text) { Scene::add(create<CommonTipWidget>(text), WIDGET_Z); }

    // It covers the last buttons of a narrow window, so the next tap takes it away.
    void toggleSlider() {
        if (slider_) {
            slider_->remove();
            slider_ = nullptr;
            return;
        }
        using Change = CommonSliderWidget::Change;
        slider_ = Scene::add(create<CommonSliderWidget>(CommonSliderWidget::Args{
            .slideHandler =
                [](CommonSliderWidget& slider, Change change) {
                    if (change == Change::plus) slider.setPercent(slider.percent() + 10);
                    if (change == Change::sub) slider.setPercent(slider.percent() - 10);
                    slider.setBetLabel(std::to_string(static_cast<int>(slider.percent()) * 100));
                },
            .isRight = true}));
        slider_->setPosition(screenSize().width - 60, 0);
        slider_->setPercent(20);
        slider_->setBetLabel("2000");
    }

    Ref<CommonSliderWidget> slider_;
    Ref<DealerSpineView> dealer_;
    std::array<Ref<PlayerSeatView>, 2> seats_;
};

static const bool registered = TestBaseScene::add<TableWidgetsTest>("TableWidgetsTest");

}  // namespace slots
