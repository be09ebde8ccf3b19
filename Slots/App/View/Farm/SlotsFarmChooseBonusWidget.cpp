#include "Slots/App/View/Farm/SlotsFarmChooseBonusWidget.h"

#include <algorithm>

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {

const bool registered = BonusChoosePages::all().add<SlotsFarmChooseBonusWidget>("SlotsFarmChooseBonusWidget");

constexpr int SHADE_OPACITY = 200;
constexpr std::array<Point, 3> CHOICE_OFFSETS{Point{-180, -100}, Point{0, 100}, Point{200, -100}};
constexpr Point TITLE_POSITION{145, 87};
constexpr Color GREY{128, 128, 128};

std::string titlePicture(int game) {
    return "Slots_chooseBonus_text" + std::to_string(game) + ".png";
}

void stopSparks(Ref<ParticleEmitter>& sparks) {
    if (const auto emitter = std::exchange(sparks, nullptr)) emitter->remove();
}

}  // namespace

void SlotsFarmChooseBonusWidget::loadUI() {
    SlotsBaseChooseBonusWidget::loadUI();
    music = "SlotsAudio_choose_bonus_bgm";
    shade_ = addDimOverlay(*this, 255);
    shade_->setOpacity(0);
    shade_->run(act::fadeTo(0.5, SHADE_OPACITY));
    createSelectItems();
}

void SlotsFarmChooseBonusWidget::onEnter() {
    SlotsBaseChooseBonusWidget::onEnter();
    delegate.spinItemsView->showBonusItems(false);  // as this page shows them
}

// Shows the bonus symbols again if no bonus game follows.
void SlotsFarmChooseBonusWidget::onExit() {
    if (state().bonusGame().bonusGameType == 0) delegate.spinItemsView->showBonusItems(true);
    SlotsBaseChooseBonusWidget::onExit();
}

// ---- the symbols -----------------------------------------------------------------------------------------

std::vector<Point> SlotsFarmChooseBonusWidget::getStartPosition() const {
    const SlotsBaseStateManager& state = *app().stateManager;
    const SlotsMachineConfig& config = *state.getMachineConfig();
    std::vector<Point> places;
    for (int column = 1; column <= config.tableColumnCount; ++column) {
        for (int row = 1; row <= config.tableRowCount; ++row) {
            if (state.getSpinResult(column, row) != config.bonusElementId) continue;
            const Point inReels = delegate.spinItemsView->getElementDefaultPosition(column, row);
            places.push_back(delegate.spinItemsView->itemPanel->toWorld(inReels));
        }
    }
    return places;
}

void SlotsFarmChooseBonusWidget::createSelectItems() {
    const std::vector<Point> starts = getStartPosition();
    for (std::size_t i = 0; i < selectItemList_.size(); ++i) {
        selectItemList_[i] = createChoice();
        Node& choice = *selectItemList_[i].picture;
        const Point place = screenSize().center() + CHOICE_OFFSETS[i];
        choice.setName("choice" + std::to_string(i + 1));
        choice.setPosition(i < starts.size() ? starts[i] : place);
        choice.setScale(delegate.tableScale());
        choice.run(act::scaleTo(0.8, 1));
        choice.run(act::moveTo(0.8, place));
        choice.onTap([this, i] { onItemSelected(i); });
    }
}

SlotsFarmChooseBonusWidget::Choice SlotsFarmChooseBonusWidget::createChoice() {
    Choice choice;
    choice.picture = add(create<Sprite>("Slots_10.png"));
    choice.picture->setRenderVisible(false);
    const Point middle = choice.picture->size().center();
    choice.animation = choice.picture->add(create<Skeleton>(machineResource("Spine/animation10")));
    choice.animation->setPosition(middle + Point{10, -25});
    choice.animation->play("animation", true);
    const std::string sparks = machineResource("slots_chooseBonus_particle.plist");
    if (Engine::get().files().exists(sparks)) {
        choice.sparks = choice.picture->add(create<ParticleEmitter>(sparks), -1);
        choice.sparks->setPosition(middle);
    }
    return choice;
}

// ---- the choice ------------------------------------------------------------------------------------------

void SlotsFarmChooseBonusWidget::enterGameCompleted(const SlotsMiniBonusEnterSucceededMessage& response) {
    std::erase(bonusGameList_, response.bonusGameType);
    acceptsTaps_ = true;
}

void SlotsFarmChooseBonusWidget::onItemSelected(std::size_t index) {
    if (!std::exchange(acceptsTaps_, false)) return;
    playSound("SlotsAudio_choose_bonus");
    refreshItems(index);
}

void SlotsFarmChooseBonusWidget::refreshItems(std::size_t selected) {
    for (std::size_t i = 0; i < selectItemList_.size(); ++i) {
        Choice& choice = selectItemList_[i];
        choice.picture->setTouchEnabled(false);
        choice.animation->remove();
        choice.picture->setRenderVisible(true);
        if (i == selected) {
            revealChosen(choice);
            continue;
        }
        const auto drawn = static_cast<std::size_t>(
            Engine::get().random().whole(0, static_cast<int>(bonusGameList_.size()) - 1));
        revealOther(choice, bonusGameList_[drawn]);
        bonusGameList_.erase(bonusGameList_.begin() + static_cast<std::ptrdiff_t>(drawn));
    }
}

Ref<Sprite> SlotsFarmChooseBonusWidget::addTitle(Choice& choice) const {
    choice.picture->add(create<Sprite>("Slots_chooseBonus_text_bg.png"))->setPosition(TITLE_POSITION);
    const auto title = choice.picture->add(create<Sprite>("Slots_chooseBonus_text.png"), 1);
    title->setPosition(TITLE_POSITION);
    return title;
}

void SlotsFarmChooseBonusWidget::revealOther(Choice& choice, int game) const {
    stopSparks(choice.sparks);
    const auto title = addTitle(choice);
    choice.picture->setCascadeColor(true);
    choice.picture->run(act::tintTo(0.5, GREY));
    title->run(act::sequence(
        {act::fadeOut(0.5), act::call([&picture = *title, game] { picture.setPicture(titlePicture(game)); }),
         act::fadeIn(0.5)}));
}

void SlotsFarmChooseBonusWidget::revealChosen(Choice& choice) {
    const std::string name = titlePicture(app().stateManager->bonusGame().bonusGameType);
    const auto title = addTitle(choice);
    choice.picture->run(act::forever(act::sequence({act::scaleTo(0.8, 1.2F), act::scaleTo(0.8, 1.1F)})));
    const auto reveal = [&picture = *title, name] {
        picture.setPicture(name);
        const auto glow = picture.add(create<Sprite>(name));
        glow->setBlend(Blend::Brighten);
        glow->setPosition(picture.size().center());
        glow->run(act::forever(act::sequence({act::fadeOut(0.8), act::fadeIn(0.8)})));
    };
    title->run(act::sequence({act::fadeOut(0.5), act::call(reveal), act::fadeIn(0.5), act::delay(1),
                              act::call([this] { showLeaveAnimation(); })}));
}

void SlotsFarmChooseBonusWidget::showLeaveAnimation() {
    for (Choice& choice : selectItemList_) {
        stopSparks(choice.sparks);
        choice.picture->run(act::sequence({act::moveBy(0.2, {0, 30}, Ease::sineOut()),
                                           act::moveBy(0.5, {0, -screenSize().height}, Ease::sineIn())}));
    }
    shade_->run(act::sequence({act::fadeOut(1), act::call([this] {
                                   delegate.onBonusChooseCompleted();
                                   closeWidget();
                               })}));
}

}  // namespace slots
