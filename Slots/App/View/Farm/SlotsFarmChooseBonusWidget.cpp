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
constexpr std::array<Point, 3> SCARECROW_OFFSETS{Point{-180, -100}, Point{0, 100}, Point{200, -100}};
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
    delegate.spinItemsView->showBonusItems(false);  // hides the bonus symbols, which scarecrows replace
}

// Shows the bonus symbols again if no bonus game follows.
void SlotsFarmChooseBonusWidget::onExit() {
    if (state().bonusGame().bonusGameType == 0) delegate.spinItemsView->showBonusItems(true);
    SlotsBaseChooseBonusWidget::onExit();
}

// ---- the scarecrows --------------------------------------------------------------------------------------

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
        selectItemList_[i] = createScarecrow();
        Node& scarecrow = *selectItemList_[i].picture;
        const Point place = screenSize().center() + SCARECROW_OFFSETS[i];
        scarecrow.setName("scarecrow" + std::to_string(i + 1));
        scarecrow.setPosition(i < starts.size() ? starts[i] : place);
        scarecrow.setScale(delegate.tableScale());
        scarecrow.run(act::scaleTo(0.8, 1));
        scarecrow.run(act::moveTo(0.8, place));
        scarecrow.onTap([this, i] { onItemSelected(i); });
    }
}

SlotsFarmChooseBonusWidget::Scarecrow SlotsFarmChooseBonusWidget::createScarecrow() {
    Scarecrow scarecrow;
    scarecrow.picture = add(create<Sprite>("Slots_10.png"));
    scarecrow.picture->setRenderVisible(false);
    const Point middle = scarecrow.picture->size().center();
    scarecrow.animation = scarecrow.picture->add(create<Skeleton>(machineResource("Spine/animation10")));
    scarecrow.animation->setPosition(middle + Point{10, -25});
    scarecrow.animation->play("animation", true);
    const std::string sparks = machineResource("slots_chooseBonus_particle.plist");
    if (Engine::get().files().exists(sparks)) {
        scarecrow.sparks = scarecrow.picture->add(create<ParticleEmitter>(sparks), -1);
        scarecrow.sparks->setPosition(middle);
    }
    return scarecrow;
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
        Scarecrow& scarecrow = selectItemList_[i];
        scarecrow.picture->setTouchEnabled(false);
        scarecrow.animation->remove();
        scarecrow.picture->setRenderVisible(true);
        if (i == selected) {
            revealChosen(scarecrow);
            continue;
        }
        const auto drawn = static_cast<std::size_t>(
            Engine::get().random().whole(0, static_cast<int>(bonusGameList_.size()) - 1));
        revealOther(scarecrow, bonusGameList_[drawn]);
        bonusGameList_.erase(bonusGameList_.begin() + static_cast<std::ptrdiff_t>(drawn));
    }
}

Ref<Sprite> SlotsFarmChooseBonusWidget::addTitle(Scarecrow& scarecrow) const {
    scarecrow.picture->add(create<Sprite>("Slots_chooseBonus_text_bg.png"))->setPosition(TITLE_POSITION);
    const auto title = scarecrow.picture->add(create<Sprite>("Slots_chooseBonus_text.png"), 1);
    title->setPosition(TITLE_POSITION);
    return title;
}

void SlotsFarmChooseBonusWidget::revealOther(Scarecrow& scarecrow, int game) const {
    stopSparks(scarecrow.sparks);
    const auto title = addTitle(scarecrow);
    scarecrow.picture->setCascadeColor(true);
    scarecrow.picture->run(act::tintTo(0.5, GREY));
    title->run(act::sequence(
        {act::fadeOut(0.5), act::call([&picture = *title, game] { picture.setPicture(titlePicture(game)); }),
         act::fadeIn(0.5)}));
}

void SlotsFarmChooseBonusWidget::revealChosen(Scarecrow& scarecrow) {
    const std::string name = titlePicture(app().stateManager->bonusGame().bonusGameType);
    const auto title = addTitle(scarecrow);
    scarecrow.picture->run(act::forever(act::sequence({act::scaleTo(0.8, 1.2F), act::scaleTo(0.8, 1.1F)})));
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
    for (Scarecrow& scarecrow : selectItemList_) {
        stopSparks(scarecrow.sparks);
        scarecrow.picture->run(act::sequence({act::moveBy(0.2, {0, 30}, Ease::sineOut()),
                                              act::moveBy(0.5, {0, -screenSize().height}, Ease::sineIn())}));
    }
    shade_->run(act::sequence({act::fadeOut(1), act::call([this] {
                                   delegate.onBonusChooseCompleted();
                                   closeWidget();
                               })}));
}

}  // namespace slots
