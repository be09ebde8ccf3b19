#include "Slots/App/View/Town/SlotsTownFreeSpinStartView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsFreeSpinChoiceRequest.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Town/SlotsTownGameView.h"
#include "Slots/App/View/Town/SlotsTownStateManager.h"
#include "engine/layout/LayoutLoader.h"
#include "host/HostEvents.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

const bool registered = StartPages::all().add("SlotsTownFreeSpinStartView", [](SlotsBaseGameView& view) {
    return create<SlotsTownFreeSpinStartView>(viewAs<SlotsTownGameView>(view));
});

// Script with the dishes' animations. The number of the dish is added to these animation numbers.
constexpr const char* SCRIPT = "animation11";
constexpr int STEAMING_ANIMATIONS = 1, EATING_ANIMATIONS = 6;

constexpr double MAX_ANIMATION_SECONDS = 15;
constexpr int DESK_TEXT_Z = 10;
constexpr float COLUMN_OFFSETS[] = {-310, -160, 0, 160, 310};  // relative to the centre

Ref<Node> createSizedNode(Size size) {
    const auto node = create<Node>();
    node->setSize(size);
    node->setCascadeOpacity(true);  // lets the cook fade out with the page
    return node;
}

}  // namespace

SlotsTownFreeSpinStartView::SlotsTownFreeSpinStartView(SlotsTownGameView& view)
    : SlotsBaseFreeSpinStartWidget(view), view_(view) {
    music = "SlotsAudio_freespin_start";
}

void SlotsTownFreeSpinStartView::loadUI() {
    SlotsBaseFreeSpinStartWidget::loadUI();
    background_ = need(*mainWidget, "background");
    desk_ = need(*background_, "desk");
    desk_->setCostly(true);  // ignores repeated taps that began on an earlier page: the choice is final
    for (const auto& node : {mainWidget, background_, desk_}) node->setCascadeOpacity(true);
    if (const auto animation = desk_->findByName("cloth")) animation->setCascadeOpacity(true);
    addTexts();
    addDishes();
    choice_ = add(create<SlotsFreeSpinChoiceRequest>([this] { closeWidget(); }));
    listen<host::EffectEvent>(host::events(), [this](const host::EffectEvent& event) {
        if (event.name == "PandaAnimaitonWillEnd") finishChoice();
    });
}

void SlotsTownFreeSpinStartView::addTexts() {
    const auto& choices = config().freeSpinChoices;
    const auto write = [this](const std::string& picture, float x, float y) {
        const auto text = desk_->add(create<Sprite>("Slots_freespin_start_" + picture + ".png"), DESK_TEXT_Z);
        text->setPosition(background_->size().center() + Point{x, y} - desk_->position());
    };
    for (std::size_t i = 0; i < std::min(choices.size(), std::size(COLUMN_OFFSETS)); ++i) {
        write(std::to_string(choices[i].spins), COLUMN_OFFSETS[i], 120);
        write("allwins", COLUMN_OFFSETS[i], -40);
        write("substituting", COLUMN_OFFSETS[i], -110);
        write("x" + std::to_string(choices[i].multiplier), COLUMN_OFFSETS[i], -140);
    }
}

void SlotsTownFreeSpinStartView::addDishes() {
    const int count = static_cast<int>(config().freeSpinChoices.size());
    for (int dish = 1; dish <= count; ++dish) {
        const auto plate = desk_->findByName("dish" + std::to_string(dish));
        if (!plate) continue;
        if (const auto picture = std::dynamic_pointer_cast<Sprite>(plate)) picture->setRenderVisible(false);
        plate->setCascadeOpacity(true);
        displayAnimation(STEAMING_ANIMATIONS + dish, *plate);
        plate->onTouch([this, dish](Node&, const Touch& touch) {
            if (touch.phase == TouchPhase::Began) foodSelected(dish);
        });
        dishes_.push_back(plate);
    }
}

void SlotsTownFreeSpinStartView::foodSelected(int dish) {
    if (selected_ > 0) return;
    selected_ = dish;
    for (const auto& plate : dishes_) plate->setTouchEnabled(false);
    playSound("slotsAudio_freespin_start_select");
    // The animated cook covers the menu, and the page the reels. Drawing all of them would be too slow.
    desk_->setVisible(false);
    showReelBackground(false);
    cook_ = displayAnimation(EATING_ANIMATIONS + dish, *background_);
    const bool isShown = host::SlotsScriptEffect::hasScript(machineResource(SCRIPT));
    // Continues after a time limit, even if the cook's animation never ends.
    after(isShown ? MAX_ANIMATION_SECONDS : 0, [this] { finishChoice(); });
}

void SlotsTownFreeSpinStartView::onExit() {
    showReelBackground(true);
    SlotsBaseFreeSpinStartWidget::onExit();
}

void SlotsTownFreeSpinStartView::showReelBackground(bool isShown) {
    view_.tableBg->setVisible(isShown);
}

Ref<Node> SlotsTownFreeSpinStartView::displayAnimation(int animation, Node& area) const {
    const auto stage = area.add(createSizedNode(area.size()), DESK_TEXT_Z + 1);
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(stage);
    player.playAnimationByType(machineResource(SCRIPT), 0, 0, area.size().width, area.size().height,
                               animation);
    return stage;
}

// Applies the chosen dish. The page waits for the server's acceptance, as the free spins of a refused dish
// would be charged as normal spins.
void SlotsTownFreeSpinStartView::finishChoice() {
    if (selected_ == 0 || std::exchange(isFinished_, true)) return;
    view_.chooseDish(selected_);
    view_.changeFreeSpinBg(true);
    showReelBackground(true);
    need(*mainWidget, "shade")->run(act::fadeOut(0.3));
    // Lets the board and its title fade out before the cook, through whom they would be visible.
    background_->setCascadeOpacity(false);
    background_->run(act::fadeOut(0.1));
    for (const auto& part : background_->children()) part->run(act::fadeOut(part == cook_ ? 0.3 : 0.1));
    background_->setAnchor(0.5F, 0.5F);
    background_->run(act::moveTo(0.3, background_->parent()->size().center()));
    background_->run(act::sequence(
        {act::scaleTo(0.3, 2.4F), act::call([this] { choice_->send(state().freeSpinCount()); })}));
}

}  // namespace slots
