#include "Slots/App/View/Farm/Egypt/SlotsBonusEgyptWidget.h"

#include <array>

#include "Common/GameUtil.h"
#include "Common/Widget/ShakeForever.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Farm/Egypt/SlotsEgyptGameView.h"
#include "Slots/App/View/InnerGames/BonusBet.h"

namespace slots {
namespace {

const bool registered = BonusGamePages::all().add<SlotsBonusEgyptWidget>("SlotsBonusEgyptWidget");

constexpr const char* SHEET = "SlotsEgyptBonus.plist";
constexpr const char* TOTAL_FONT = "font/font_number_slots_bonus_Egypt.fnt";
constexpr const char* SELECTED_FONT = "font/font_number_slots_bonus_select.fnt";
constexpr const char* OTHER_FONT = "font/font_number_slots_bonus_other.fnt";
constexpr int SHAKE_ACTION = 1;  // action tag
constexpr int ABOVE_ITEMS_Z = 10;

constexpr int CAT = 0;
constexpr int KEY = -1;
constexpr std::array<std::size_t, 3> VESSELS_PER_CHAMBER{8, 6, 7};

struct PageLayout {
    const char* layout;
    Point focus;  // point that stays in place when the page is scaled, as shares of its size
};
constexpr std::array<PageLayout, 4> PAGES{{{"Slots_BonusPage1", {0.3F, 0.7F}},
                                           {"Slots_BonusPage2", {0.5F, 0.8F}},
                                           {"Slots_BonusPage3", {0.2F, 0.7F}},
                                           {"Slots_BonusPageResult", {0.425F, 0.5F}}}};
// Skeletons of the containers in the three chambers.
constexpr std::array VESSELS{"Spine/jar", "Spine/coffin", "Spine/chest"};
constexpr std::array IDOL_START_OFFSETS{130.0F, -130.0F, 0.0F};

}  // namespace

// ---- result ----------------------------------------------------------------------------------------------

std::optional<SlotsBonusEgyptWidget::Outcome> SlotsBonusEgyptWidget::readOutcome(
    const std::vector<std::vector<int>>& picks) {
    Outcome outcome;
    bool isOpen = false;  // whether the current chamber can have further finds
    bool isMultiplierNext = false;
    for (const auto& pick : picks) {
        if (pick.empty() || outcome.multiplier != 0) return {};
        const int find = pick.front();
        if (isMultiplierNext) {
            if (find < 1) return {};
            outcome.multiplier = find;
            continue;
        }
        if (!isOpen) outcome.chambers.emplace_back();
        outcome.chambers.back().push_back(find);
        if (outcome.chambers.back().size() > VESSELS_PER_CHAMBER[outcome.chambers.size() - 1]) return {};
        isOpen = find != CAT && find != KEY;
        isMultiplierNext = find == CAT || (find == KEY && outcome.chambers.size() == CHAMBER_COUNT);
    }
    return outcome.multiplier == 0 ? std::nullopt : std::optional(std::move(outcome));
}

void SlotsBonusEgyptWidget::receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) {
    outcome_ = readOutcome(response.wheelList);
    if (!outcome_) ExitWithServiceError();
}

// ---- pages -----------------------------------------------------------------------------------------------

void SlotsBonusEgyptWidget::loadUI() {
    SlotsBaseBonusWidget::loadUI();
    music = "SlotsAudio_bonus_bgm_2";
    setSize(screenSize());
    setTouchEnabled(true);
    sheet_ = ScopedSpriteSheet(machineResource(SHEET));
    prefetchPage();
    shadow_ = add(create<Panel>(screenSize(), BLACK), 1);
    shadow_->run(
        act::sequence({act::delay(0.2), act::call([this] { initUI(); }), act::fadeOut(0.8, Ease::out(0.3))}));
}

void SlotsBonusEgyptWidget::onEnter() {
    SlotsBaseBonusWidget::onEnter();
    sendSelectBonusMessage();
}

std::size_t SlotsBonusEgyptWidget::pageIndex() const {
    return isResultPage() ? CHAMBER_COUNT : pageNum_;
}

void SlotsBonusEgyptWidget::prefetchPage() const {
    Pictures& pictures = Engine::get().pictures();
    pictures.prefetch(machineResource("Slots_bonus_bg_" + std::to_string(pageIndex() + 1) + ".png"));
    if (!isResultPage()) pictures.prefetch(machineResource(VESSELS[pageNum_]) + ".png");
}

void SlotsBonusEgyptWidget::initUI() {
    const PageLayout& look = PAGES[pageIndex()];
    if (page_) page_->remove();
    page_ = add(GameUtil::widgetFromLayoutFile(machineLayout(look.layout)));
    const Size size = page_->size();
    page_->setAnchor(look.focus);
    page_->setPosition(screenSize().center() +
                       Point{(look.focus.x - 0.5F) * size.width, (look.focus.y - 0.5F) * size.height});
    pickedCount_ = 0;
    createTopBar();
    addFires();
    items_.clear();
    while (const auto item = page_->findByName("item" + std::to_string(items_.size() + 1)))
        items_.push_back(item);
    if (isResultPage()) {
        initResultUI();
        return;
    }
    for (std::size_t i = 0; i < items_.size(); ++i) addVessel(i);
    page_->setScale(1.2F);
    page_->run(act::scaleTo(0.8, 1));
}

void SlotsBonusEgyptWidget::addFires() {
    const auto chamber = need(*page_, "chamber");
    const auto fires = chamber->add(create<Skeleton>(machineResource("Spine/fires")));
    fires->setPosition(chamber->size().center());
    fires->play("chamber", true);
}

void SlotsBonusEgyptWidget::createTopBar() {
    const auto bar = need(*page_, "topBar");
    const float y = bar->size().height / 2;
    const auto addPicture = [&](const char* frame, float x) {
        const auto picture = bar->add(create<Sprite>(frame));
        picture->setPosition(x, y);
        return picture;
    };
    addPicture("Slots_bonus_top_bar_text_left.png", 134);
    imgTips_ = addPicture("Slots_bonus_tips_2.png", 400);
    addPicture("Slots_bonus_top_bar_text_right.png", 620);
    const auto panel = need(*bar, "total");
    lblValue_ = panel->add(create<BitmapLabel>(TOTAL_FONT, std::to_string(showWinValue_)));
    lblValue_->setPosition(panel->size().center());
}

void SlotsBonusEgyptWidget::setTotal(Chips total) {
    showWinValue_ = total;
    lblValue_->setText(std::to_string(total));
}

void SlotsBonusEgyptWidget::changePage() {
    const bool isCat = outcome_->chambers[pageNum_].back() == CAT;
    ++pageNum_;
    prefetchPage();
    for (const auto& item : items_) item->setTouchEnabled(false);
    if (!isCat) {
        startPageTransition(
            {.zoom = 2, .zoomSeconds = 0.6, .fadeInSeconds = 0.8, .fadeInRate = 2, .fadeOutRate = 0.3});
        return;
    }
    run(shakeForever({2, 0}, 0.05), SHAKE_ACTION);
    after(0.5, [this] {
        startPageTransition(
            {.zoom = 1.5F, .zoomSeconds = 0.8, .fadeInSeconds = 0.6, .fadeInRate = 1, .fadeOutRate = 1});
    });
}

void SlotsBonusEgyptWidget::startPageTransition(const PageTransition& transition) {
    page_->run(act::scaleTo(transition.zoomSeconds, transition.zoom));
    shadow_->run(act::sequence({act::fadeIn(transition.fadeInSeconds, Ease::out(transition.fadeInRate)),
                                act::delay(0.2), act::call([this] { initUI(); }), act::delay(0.2),
                                act::fadeOut(0.8, Ease::out(transition.fadeOutRate))}));
}

// ---- picking ---------------------------------------------------------------------------------------------

void SlotsBonusEgyptWidget::addVessel(std::size_t index) {
    Node& item = *items_[index];
    item.onTap([this, index] { onSelectItem(index); });
    const auto vessel = item.add(create<Skeleton>(machineResource(VESSELS[pageNum_])));
    vessel->setPosition(item.size().center());
    vessel->play(std::to_string(index % 3 + 1), true);  // the animations 1 to 3 show three variants
}

void SlotsBonusEgyptWidget::onSelectItem(std::size_t index) {
    if (!outcome_ || pickedCount_ == outcome_->chambers[pageNum_].size()) return;
    const int find = outcome_->chambers[pageNum_][pickedCount_++];
    ++showingCount_;
    Node& item = *items_[index];
    item.setTouchEnabled(false);
    playSound("SlotsAudio_bonus_pick");
    const Point place = item.position();
    item.run(act::sequence({act::moveBy(0.1, {0, 10}), act::delay(0.1), act::place(place),
                            act::call([this, &item, find] { showItemSelect(item, find); })}));
}

void SlotsBonusEgyptWidget::showItemSelect(Node& item, int find) {
    const auto dust = item.add(create<Skeleton>(machineResource("Spine/sand")));
    dust->setPosition(item.size().width / 2, 0);
    dust->play("animation");
    if (find == CAT) {
        showCat(item);
    } else if (find == KEY) {
        showKey(item);
    } else {
        showChips(item, find);
    }
}

void SlotsBonusEgyptWidget::showChips(const Node& item, int find) {
    const Chips value = find * bonusLineCount();
    addValue(item, SELECTED_FONT, std::to_string(value));
    setTotal(showWinValue_ + value);
    if (pickedCount_ < outcome_->chambers[pageNum_].size()) imgTips_->setPicture("Slots_bonus_tips_1.png");
    after(0.3, [this] { winEffectCompleted(); });
}

void SlotsBonusEgyptWidget::showKey(const Node& item) {
    playSound("SlotsAudio_bonus_key");
    const auto key = page_->add(create<Sprite>("Slots_bonus_element_key.png"), ABOVE_ITEMS_Z);
    key->setPosition(item.position());
    key->setScale(0);
    key->run(
        act::sequence({act::scaleTo(0.3, 1), act::delay(0.8), act::moveTo(0.8, page_->size().center())}));
    key->run(
        act::sequence({act::delay(1.2), act::call([this] { winEffectCompleted(); }), act::scaleTo(1, 3)}));
    const auto shine = key->add(create<Sprite>("Slots_bonus_key_bg.png"), -1);
    shine->setPosition(key->size().center());
    shine->setScale(0.5F);
    shine->run(act::forever(act::rotateBy(1, 360)));
}

void SlotsBonusEgyptWidget::showCat(const Node& item) {
    playSound("SlotsAudio_bonus_cat");
    const auto cat = page_->add(create<Skeleton>(machineResource("Spine/cat1")), ABOVE_ITEMS_Z);
    cat->setPosition(item.position() - Point{0, 95});
    cat->onEnd([this, &cat = *cat](int, const std::string& animation) {
        if (animation != "animation") return;
        cat.play("animation2", true);
        winEffectCompleted();
    });
    cat->play("animation");
}

void SlotsBonusEgyptWidget::winEffectCompleted() {
    --showingCount_;
    if (showingCount_ == 0 && pickedCount_ == outcome_->chambers[pageNum_].size())
        after(1, [this] { changePage(); });
}

void SlotsBonusEgyptWidget::addValue(const Node& item, const char* font, const std::string& text) {
    const auto label = page_->add(create<BitmapLabel>(font, text), ABOVE_ITEMS_Z);
    label->setPosition(item.position());
    label->setScale(0);
    label->run(act::scaleTo(0.3, 0.6F));
}

// ---- idols -----------------------------------------------------------------------------------------------

void SlotsBonusEgyptWidget::initResultUI() {
    stopActions(SHAKE_ACTION);
    setPosition(0, 0);
    sendLeaveGameMessage();
    for (std::size_t i = 0; i < items_.size(); ++i) {
        items_[i]->onTap([this, i] { onSelectResultItem(i); });
        const auto idol = page_->add(create<Skeleton>(machineResource("Spine/jackpot")), 1);
        idol->play("bonus" + std::to_string(i + 1), true);
        const float from = i < IDOL_START_OFFSETS.size() ? IDOL_START_OFFSETS[i] : 0;
        idol->setPosition(items_[i]->position() + Point{from, 0});
        idol->run(act::moveBy(1, {-from, 0}));
        idols_.push_back(idol);
    }
    page_->setScale(3);
    page_->run(act::sequence({act::scaleTo(1, 1), act::call([this] { canPlay_ = true; })}));
}

void SlotsBonusEgyptWidget::onSelectResultItem(std::size_t index) {
    if (!std::exchange(canPlay_, false)) return;
    playSound("SlotsAudio_jackpot_win");
    const std::string idle = "bonus" + std::to_string(index + 1);
    idols_[index]->play(idle + "a");
    idols_[index]->queue(0, idle, true);
    items_[index]->setTouchEnabled(false);
    after(0.5, [this, index] {
        addValue(*items_[index], SELECTED_FONT, "x" + std::to_string(outcome_->multiplier));
        setTotal(showWinValue_ * outcome_->multiplier);
    });
    after(1.8, [this] { showOtherItems(); });
    after(2.8, [this] { shadow_->run(act::fadeIn(0.8)); });
    after(3.8, [this] { closeWidget(); });
}

// Reveals the multipliers of the idols that were not chosen.
void SlotsBonusEgyptWidget::showOtherItems() {
    int other = 0;
    for (const auto& item : items_) {
        if (!item->touchEnabled()) continue;
        if (++other == outcome_->multiplier) ++other;
        item->setTouchEnabled(false);
        addValue(*item, OTHER_FONT, "x" + std::to_string(other));
    }
}

}  // namespace slots
