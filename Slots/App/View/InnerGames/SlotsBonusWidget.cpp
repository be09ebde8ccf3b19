#include "Slots/App/View/InnerGames/SlotsBonusWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {
namespace {

const bool registered = BonusGamePages::all().add<SlotsBonusWidget>("SlotsBonusWidget");

constexpr int OVERLAY_OPACITY = 200;
constexpr const char* SELECTED_FONT = "font/font_number_slots_bonus_select.fnt";
constexpr const char* OTHER_FONT = "font/font_number_slots_bonus_other.fnt";
// Animation that loops on a second track, if the game's skeleton has it.
constexpr const char* BACKGROUND_ANIMATION = "alive";
constexpr float PRIZE_SCALE = 0.6F;
constexpr double BLEND_SECONDS = 0.2;  // blends from the waiting animation to that of the result

}  // namespace

void SlotsBonusWidget::loadUI() {
    SlotsBaseBonusWidget::loadUI();
    music = "SlotsAudio_bonus_bgm";
    sound = "SlotsAudio_bonus_animation_enter";
    addDimOverlay(*this, OVERLAY_OPACITY);
    skeletonNode = add(create<Skeleton>(localizedSkeleton(machineResource("Spine/bonusgame"))));
    skeletonNode->setPosition(screenSize().center() + config().spineBonusAnimationPos);
    skeletonNode->onEnd([this](int, const std::string& animation) { onAnimationEnd(animation); });
    skeletonNode->onEvent([this](int, const std::string& event) { onAnimationEvent(event); });
    skeletonNode->play("animation");
    if (skeletonNode->hasAnimation(BACKGROUND_ANIMATION)) skeletonNode->set(1, BACKGROUND_ANIMATION, true);

    const auto cover = add(create<Panel>(screenSize()), 1);
    cover->onTouch([this](Node&, const Touch& touch) {
        if (touch.phase == TouchPhase::Began) acceptsShot_ = state_ == State::Wait;
        if (touch.phase != TouchPhase::Ended || !acceptsShot_) return;
        const bool hasTargets = skeletonNode->hasAnimation("animation2");
        onTarget(hasTargets ? skeletonNode->boxAt(touch.position)
                            : 0);  // if the skeleton has no targets, every tap hits the first one
    });
}

void SlotsBonusWidget::onExit() {
    stopSound("SlotsAudio_background_bonus");
    SlotsBaseBonusWidget::onExit();
}

// ---- the shot --------------------------------------------------------------------------------------------

void SlotsBonusWidget::onTarget(int target) {
    if (state_ != State::Wait || target < 0 || target >= static_cast<int>(TARGETS)) return;
    selectedIndex_ = static_cast<std::size_t>(target);
    state_ = State::WaitForResponse;
    sendSelectBonusMessage();
}

void SlotsBonusWidget::receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) {
    const int won = response.scoreWinIndex;  // counted from 1
    if (state_ != State::WaitForResponse || won < 1 || won > static_cast<int>(response.scoreList.size())) {
        ExitWithServiceError();
        return;
    }
    result_ = response.scoreList;
    winScore_ = nth(result_, won);
    result_.erase(result_.begin() + (won - 1));
    state_ = State::ShowWinner;
    skeletonNode->setBlendTime(BLEND_SECONDS);
    skeletonNode->play("animation" + std::to_string(selectedIndex_ + 3));
    playSound("SlotsAudio_background_bonus");
    sendLeaveGameMessage();
}

void SlotsBonusWidget::onAnimationEnd(const std::string& animation) {
    if (state_ == State::Appear) {
        state_ = State::Wait;
        onAppeared();
        skeletonNode->play("animation2", true);
    } else if (state_ == State::ShowWinner && animation != "animation2") {
        state_ = State::Completed;
        after(1.5, [this] { closeWidget(); });
    }
}

void SlotsBonusWidget::onAnimationEvent(const std::string& event) {
    if (event == "Event") {
        showSelected();
    } else if (event == "Event2" && selectedPrize_) {
        selectedPrize_->run(act::fadeOut(0.3));
        isShowingSelected_ = false;
    } else if (event == "Event3") {
        showAllPrizes();
    }
}

// ---- prizes ----------------------------------------------------------------------------------------------

Point SlotsBonusWidget::prizePosition(std::size_t target) const {
    const auto& places = config().spineBonusItemPos;
    return target < places.size() ? places[target] + SlotsOffset() : screenSize().center();
}

Ref<BitmapLabel> SlotsBonusWidget::addPrize(const char* font, Chips prize, Point place) {
    auto label = add(create<BitmapLabel>(font, "x" + std::to_string(prize)), 2);
    label->setPosition(place);
    return label;
}

void SlotsBonusWidget::showSelected() {
    const Point middle = config().spineBonusSelectedPos;
    const bool isOnTarget = middle == Point{};
    selectedPrize_ = addPrize(SELECTED_FONT, winScore_,
                              isOnTarget ? prizePosition(selectedIndex_) : middle + SlotsOffset());
    selectedPrize_->setScale(0);
    selectedPrize_->run(act::scaleTo(0.2, PRIZE_SCALE));
    isShowingSelected_ = true;
}

void SlotsBonusWidget::showAllPrizes() {
    std::size_t next = 0;
    for (std::size_t target = 0; target < TARGETS; ++target) {
        const bool isSelected = target == selectedIndex_;
        if ((isSelected && isShowingSelected_) || (!isSelected && next >= result_.size())) continue;
        const auto label = isSelected ? addPrize(SELECTED_FONT, winScore_, prizePosition(target))
                                      : addPrize(OTHER_FONT, result_[next++], prizePosition(target));
        label->setScale(PRIZE_SCALE);
        label->setOpacity(50);
        label->run(act::sequence({act::fadeIn(0.8), act::moveBy(0.5, {0, -40})}));
    }
}

}  // namespace slots
