#include "Slots/App/View/Farm/SlotsBonusFarmFlowerWidget.h"

#include <algorithm>

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Farm/SlotsFarmGameView.h"
#include "Slots/App/View/InnerGames/BonusBet.h"

namespace slots {
namespace {

const bool registered = BonusGamePages::all().add<SlotsBonusFarmFlowerWidget>("SlotsBonusFarmFlowerWidget");

constexpr const char* SHEET = "SlotsFarmFlowerBonus.plist";
constexpr const char* MUSIC = "SlotsAudio_bonus_flower_bgm";
constexpr int MAX_CANS = 5;
constexpr int LAST_PAGE = 3;

// Results of a watering. All other values are the sprout's prize, in total bets.
constexpr int WITHERED = 0;
constexpr int SEED = -1;

constexpr Size GARDEN{1136, 640};
constexpr Rect WINDOW{135, 40, 873, 810};
constexpr Size PAGE{872, 550};
constexpr float SLIDE_DISTANCE = PAGE.width * 1.025F;
constexpr std::array<float, 3> ROWS{375, 215, 55};
constexpr std::array<std::array<float, 3>, 3> COLUMNS{{{148, 398, 628}, {268, 498, 748}, {148, 398, 628}}};
constexpr float BED_BELOW_FLOWER = 50;
constexpr std::array CROPS{"yumi", "lajiao", "boluo"};

void playFlowerSound(const std::string& name) {
    playSound("SlotsAudio_bonus_flower_" + name);
}

std::string pagePicture(const char* name, int number) {
    return name + std::to_string(std::min(number, LAST_PAGE)) + ".png";
}

}  // namespace

// ---- building --------------------------------------------------------------------------------------------

void SlotsBonusFarmFlowerWidget::loadUI() {
    SlotsFarmTableGame::loadUI();
    sheet_ = ScopedSpriteSheet(machineResource(SHEET));
    // The landscape stays in place while gardens slide over it. It has a layer of its own behind the symbols,
    // which are still falling when the layer of the gardens moves in front of them.
    const auto field = create<Sprite>("Slots/casinofarm/resources/Slots_bonus_bg_flower.png");
    addGarden(field_)->add(field);
    field->setPosition(Point{GARDEN.width / 2, GARDEN.height / 2} - Point{WINDOW.x, WINDOW.y});
    window_ = addGarden(garden_);

    loadTopBar("SlotsFarm_FlowerBonusBar", *garden_, 1,
               {GARDEN.width / 2, (GARDEN.height + screenSize().height) / 2});
    need<Label>(*topBar, "pickLeftCaption")->setText(I18N("PICK LEFT") + I18N(":"));
    need<Label>(*topBar, "totalWinCaption")->setText(I18N("TOTAL WIN") + I18N(":"));
    need<BitmapLabel>(*topBar, "totalWin")->setText("0");

    clearTable(1);
    enlargeTable();
    after(1, [this] { initBonusTableLayer(); });
    after(1.5, [] { playFlowerSound("topbar"); });
    after(3.3, [this] { sendSelectBonusMessage(); });
}

// Adds a layer for a garden, at first behind the symbols. Returns a panel as large as the opening of the
// reels' frame, which clips the layer's content.
Ref<Panel> SlotsBonusFarmFlowerWidget::addGarden(Ref<Node>& garden) const {
    garden = create<Node>();
    garden->setWaitsForPictures(true);
    delegate.tableLayer->add(garden, SlotsWidgetZIndex::SpinItems - 1);
    garden->setSize(GARDEN);
    garden->setAnchor(0.5F, 0.5F);
    garden->setScale(1 / 1.15F);
    const bool isNight = delegate.isFreeSpin() && !delegate.isTournament();
    garden->setPosition(screenSize().center() + Point{-50, 38} + (isNight ? Point{47, 0} : Point{}));
    auto window = garden->add(create<Panel>(Size{WINDOW.width, WINDOW.height}));
    window->setPosition(WINDOW.x, WINDOW.y);
    window->setClipping(true);
    return window;
}

void SlotsBonusFarmFlowerWidget::enlargeTable() {
    const bool isNight = delegate.isFreeSpin() && !delegate.isTournament();
    const Point moved = delegate.isTournament() ? config().tableMovePos : Point{};
    delegate.tableLayer->run(act::scaleTo(1, isNight ? 1.135F : 1.15F));
    delegate.tableLayer->run(act::moveBy(1, isNight ? Point{-5, -45} : Point{58, -45} - moved));
}

void SlotsBonusFarmFlowerWidget::initBonusTableLayer() {
    garden_->setZ(SlotsWidgetZIndex::TableFg + 1);
    dropTopBar(0, 1);
    changePage();
}

void SlotsBonusFarmFlowerWidget::onEnter() {
    SlotsFarmTableGame::onEnter();
    after(1.8, [this] { loopedMusic_ = loopSound(MUSIC); });
}

void SlotsBonusFarmFlowerWidget::onExit() {
    for (Ref<Node>* garden : {&garden_, &field_}) {
        if (const auto gone = std::exchange(*garden, nullptr)) gone->remove();
    }
    loopedMusic_.reset();
    SlotsFarmTableGame::onExit();
}

Ref<Node> SlotsBonusFarmFlowerWidget::initItems() {
    auto page = create<Node>();
    page->setSize(PAGE);
    page->setAnchor(0.5F, 0.5F);
    for (std::size_t index = 0; index < 9; ++index) addFlower(*page, index);
    for (std::size_t row = 0; row < ROWS.size(); ++row) {
        const auto bed = page->add(create<Sprite>(pagePicture("Slots_bonus_bg_", pageNum_)),
                                   static_cast<int>(row) * 2 + 1);
        bed->setPosition(PAGE.width / 2, ROWS[row] - BED_BELOW_FLOWER);
    }
    return page;
}

void SlotsBonusFarmFlowerWidget::addFlower(Node& page, std::size_t index) {
    const std::size_t row = index / 3;
    const auto flower =
        page.add(create<Skeleton>(machineResource("Spine/flower_bonus")), static_cast<int>(row) * 2);
    flower->setName("flower" + std::to_string(index + 1));
    flower->setPosition(COLUMNS[row][index % 3], ROWS[row]);
    flower->play("xiaomiao", true);
    // Gives the sprouts different speeds, so that they don't sway in step.
    flower->setTimeScale(1.05 - 0.01 * Engine::get().random().whole(1, 10));
    flower->onTap([this, sprout = Weak<Skeleton>(flower)] { onSelectItem(sprout.lock()); });
    flower->setTouchSize({140, 160});
}

// ---- watering --------------------------------------------------------------------------------------------

void SlotsBonusFarmFlowerWidget::receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) {
    for (const auto& watering : response.wheelList) {
        if (!watering.empty()) resultList_.push_back(watering[0]);
    }
    if (resultList_.empty()) {
        ExitWithServiceError();
        return;
    }
    checkPageWinValue();
    canPlay_ = true;
}

// Counts how often the player can water in this garden: until the result that is a seed, which leads to the
// next garden, or until the cans are empty.
void SlotsBonusFarmFlowerWidget::checkPageWinValue() {
    const auto seed = std::ranges::find(resultList_, SEED);
    const auto untilSeed = std::distance(resultList_.begin(), seed) + (seed == resultList_.end() ? 0 : 1);
    wateringsLeft_ = std::min(static_cast<int>(untilSeed), MAX_CANS);
}

void SlotsBonusFarmFlowerWidget::showCans() {
    for (int can = 1; can <= MAX_CANS; ++can) {
        need(*topBar, "can_" + std::to_string(can))->setVisible(can <= shownCans_);
    }
}

void SlotsBonusFarmFlowerWidget::onSelectItem(const Ref<Skeleton>& flower) {
    if (!canPlay_ || wateringsLeft_ == 0) return;
    const int value = resultList_.front();
    resultList_.pop_front();
    --wateringsLeft_;
    --shownCans_;
    ++pendingResults_;
    showCans();
    flower->setTouchEnabled(false);
    flower->setTimeScale(1);
    if (value == SEED) {
        showKeyItem(*flower);
    } else {
        showNormalSelectAnimation(flower, value != WITHERED);
    }
    after(value == SEED ? 3 : 2.5, [this, flower, value] { showItemSelect(*flower, value); });
}

void SlotsBonusFarmFlowerWidget::showNormalSelectAnimation(const Ref<Skeleton>& flower, bool hasCrop) {
    playFlowerSound("watering");
    const auto can = page_->add(create<Skeleton>(machineResource("Spine/bonusshuihu")), 10);
    can->setPosition(flower->position());
    can->play("animation");
    const std::string crop = CROPS[static_cast<std::size_t>(std::min(pageNum_, LAST_PAGE) - 1)];
    can->onEnd([flower, hasCrop, crop](int, const std::string&) {
        playFlowerSound(hasCrop ? "win" : "fail");
        flower->play(hasCrop ? crop : "kuwei");
        if (hasCrop) flower->queue(0, crop + "1", true);
    });
}

void SlotsBonusFarmFlowerWidget::showKeyItem(const Node& flower) {
    playFlowerSound("key");
    const auto seed = garden_->add(create<Sprite>(pagePicture("Slots_bonus_element_key", pageNum_)), 20);
    seed->setPosition(garden_->toLocal(flower.worldPosition()) - Point{0, 30});
    const auto text = seed->add(create<Sprite>("Slots_bonus_element_playagain.png"), 1);
    text->setPosition(seed->size().center());
    const auto shine = seed->add(create<Sprite>("Slots_bonus_key_bg.png"), -1);
    shine->setPosition(seed->size().center());
    shine->setScale(0);
    shine->run(act::sequence({act::delay(0.5), act::scaleTo(0.3, 1)}));
    shine->run(act::forever(act::rotateBy(1, 360)));

    seed->setScale(0);
    seed->run(act::sequence({act::scaleTo(0.5, 0.5F), act::delay(1.1), act::scaleTo(1.5, 1)}));
    seed->run(act::sequence(
        {act::moveBy(0.3, {0, 50}), act::moveBy(0.5, {0, -30}, Ease::elasticOut()), act::delay(0.8),
         act::moveTo(1.5, {GARDEN.width / 2, GARDEN.height / 2}, Ease::in(0.5)), act::delay(0.4),
         act::moveBy(1, {-screenSize().width, 0}, Ease::in(4)), act::removeSelf()}));
}

void SlotsBonusFarmFlowerWidget::showItemSelect(const Node& flower, int value) {
    if (value > 0) {
        const int worth = value * bonusLineCount();
        showWinValue_ += worth;
        need<BitmapLabel>(*topBar, "totalWin")->setText(std::to_string(showWinValue_));
        const auto number = page_->add(
            create<BitmapLabel>("font/font_number_slots_bonus_select.fnt", std::to_string(worth)), 11);
        number->setPosition(flower.position() + Point{0, 35});
        number->setScale(0);
        number->run(act::scaleTo(0.3, 0.6F));
    }
    after(0.3, [this] { winEffectCompleted(); });
}

void SlotsBonusFarmFlowerWidget::winEffectCompleted() {
    if (--pendingResults_ == 0 && wateringsLeft_ == 0) changePage();
}

// ---- pages -----------------------------------------------------------------------------------------------

void SlotsBonusFarmFlowerWidget::changePage() {
    canPlay_ = false;
    if (pageNum_ > 0 && resultList_.empty()) {
        endPlay();
        return;
    }
    ++pageNum_;
    checkPageWinValue();
    shownCans_ = MAX_CANS;  // always all, as the actual number would reveal when the seed comes
    if (page_) slideOut(0.4);

    page_ = window_->add(initItems());
    const Point rest = Point{GARDEN.width / 2, GARDEN.height / 2} - Point{WINDOW.x, WINDOW.y};
    page_->setPosition(rest + Point{SLIDE_DISTANCE, -16});
    page_->setScale(1.05F);
    page_->run(
        act::sequence({act::delay(1.5), act::moveBy(1.5, {-SLIDE_DISTANCE, 0}, Ease::in(2)), act::delay(0.2),
                       act::together({act::scaleTo(0.1, 1), act::moveBy(0.1, {0, 16})}), act::call([this] {
                           canPlay_ = true;
                           showCans();
                       })}));
    after(2.05, [] { playFlowerSound("change_scene"); });
}

void SlotsBonusFarmFlowerWidget::slideOut(double delay) {
    page_->run(act::sequence({act::together({act::scaleTo(0.1, 1.05F), act::moveBy(0.1, {0, -16})}),
                              act::delay(delay), act::call([] { playFlowerSound("scene_out"); }),
                              act::moveBy(1.5, {-PAGE.width, 0}, Ease::in(2)), act::removeSelf()}));
}

void SlotsBonusFarmFlowerWidget::endPlay() {
    sendLeaveGameMessage();
    after(1.3, [this] { slideOut(0.4); });
    after(3.8, [this] { closeWidget(); });
}

}  // namespace slots
