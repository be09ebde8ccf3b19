#include "Slots/App/View/Farm/SlotsFarmEggBonusWidget.h"

#include <algorithm>

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Farm/SlotsFarmGameView.h"
#include "Slots/App/View/InnerGames/BonusBet.h"
#include "Slots/App/View/Public/TopBar.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

const bool registered = BonusGamePages::all().add<SlotsFarmEggBonusWidget>("SlotsFarmEggBonusWidget");

constexpr const char* SHEET = "SlotsFarmEggBonus.plist";
constexpr float TABLE_SCALE = 1.15F;
constexpr int SHADE_Z = 10;
constexpr int LAMP_Z = 20;
constexpr int SHADE_OPACITY = 200;
constexpr Color GREY{128, 128, 128};
constexpr float EGGS_WIDTH = 800;
constexpr float HOME_WIDTH = 56;

struct Egg {
    Point place;  // relative to the centre of the page
    const char* idle;
};
constexpr std::array EGG_LAYOUT{
    Egg{{-306, 122}, "eggdaiji2"}, Egg{{-106, 122}, "eggdaiji1"}, Egg{{94, 122}, "eggdaiji3"},
    Egg{{294, 122}, "eggdaiji2"},  Egg{{-342, -90}, "eggdaiji1"}, Egg{{-174, -90}, "eggdaiji3"},
    Egg{{-6, -90}, "eggdaiji2"},   Egg{{162, -90}, "eggdaiji3"},  Egg{{330, -90}, "eggdaiji1"},
};
constexpr std::array LAMP_OFFSETS{Point{-206, 270}, Point{-6, 270}, Point{194, 270}};

const std::vector<Chips>& values() {
    return app().stateManager->bonusGame().bet;
}

// Returns the width of the players' ranking, which is shown at both edges of the screen in tournaments.
float rankingWidth() {
    return currentTournament() ? 108 : 0;
}

// Returns the scale (at most 1) at which content of this width leaves `edges` points free on both sides of
// the screen.
float scaleToFit(float edges, float width) {
    return std::min(1.0F, (screenSize().width - 2 * edges) / width);
}

std::size_t randomIndex(std::size_t count) {
    return static_cast<std::size_t>(Engine::get().random().whole(0, static_cast<int>(count) - 1));
}

}  // namespace

// ---- building --------------------------------------------------------------------------------------------

void SlotsFarmEggBonusWidget::loadUI() {
    SlotsFarmTableGame::loadUI();
    sound = "SlotsAudio_bonus_animation_enter";
    music = "SlotsAudio_bonus_bgm";
    sheet_ = ScopedSpriteSheet(machineResource(SHEET));
    // Gives the page its natural size, although its parent, the layer of the reels, is enlarged for this
    // game.
    const Size table = delegate.tableBg->size();
    setSize({table.width * TABLE_SCALE, table.height * TABLE_SCALE});
    setAnchor(0.5F, 0.5F);
    setScale(1 / TABLE_SCALE);
    setPosition(delegate.tableLayer->size().center() - Point{45, 0});

    if (delegate.isFreeSpin()) {
        const auto daylight = add(create<Sprite>(machineResource("Slots_background1.png")), -1);
        daylight->setScale(TABLE_SCALE);
        daylight->setPosition(size().center());
    }
    shade_ = add(create<Panel>(size(), BLACK), SHADE_Z);
    shade_->setOpacity(0);
    eggLayer_ = add(create<Node>());
    eggLayer_->setPosition(size().center());
    eggLayer_->setCascadeOpacity(true);
    eggLayer_->setOpacity(0);
    eggLayer_->setScale(scaleToFit(rankingWidth(), EGGS_WIDTH));
    loadTopBar("SlotsFarm_EggBonusBar", delegate, SlotsWidgetZIndex::TableFg + 2,
               {screenSize().width / 2 + 2, screenSize().height});
    // Width of the HOME button, which stays in the corner if the top bar has no background and doesn't slide
    // out.
    const float home = delegate.topBar->isTransparent() ? HOME_WIDTH : 0;
    topBar->setScale(scaleToFit(std::max(rankingWidth(), home), topBar->size().width));
    fillTopBar();
    showEnterRoomAnimation();
}

void SlotsFarmEggBonusWidget::fillTopBar() {
    for (std::size_t level = 1; level <= config().chickenPrizes.size(); ++level) {
        const std::string number = std::to_string(level);
        need<Label>(*topBar, "complete_" + number)->setText(I18N("COMPLETE TO WIN"));
        need<Label>(*topBar, "value_" + number)
            ->setText(std::to_string(config().chickenPrizes[level - 1] * bonusLineCount()));
        for (std::size_t i = 1; i <= level; ++i) {
            need(*topBar, "chicken_" + number + "_" + std::to_string(i))->setColor(GREY);
        }
    }
    need<Label>(*topBar, "pickLeftCaption")->setText(I18N("PICK LEFT") + I18N(":"));
    need<Label>(*topBar, "totalWinCaption")->setText(I18N("TOTAL WIN") + I18N(":"));
    need<BitmapLabel>(*topBar, "pickLeft")->setText(std::to_string(PICK_COUNT));
    const auto total = need<BitmapLabel>(*topBar, "totalWin");
    total->setText("0");
    totalWinScroll_ =
        std::make_unique<SlotsNumberScrollEffect>([total](const std::string& text) { total->setText(text); });
    every(0, [this](double dt) { totalWinScroll_->update(dt); });
}

void SlotsFarmEggBonusWidget::addEggs() {
    eggLayer_->add(create<Sprite>("slots_eggBonus_bg.png"), -1);
    for (std::size_t i = 0; i < EGG_COUNT; ++i) {
        eggList_[i] = eggLayer_->add(create<Skeleton>(machineResource("Spine/eggbonus")));
        Skeleton& egg = *eggList_[i];
        egg.setName("egg" + std::to_string(i + 1));
        egg.setPosition(EGG_LAYOUT[i].place);
        egg.play(EGG_LAYOUT[i].idle, true);
        egg.onTap([this, i] { onSelectItem(i); });
        egg.setTouchSize({130, 130});
    }
}

void SlotsFarmEggBonusWidget::addLamps() {
    for (std::size_t i = 0; i < lightList_.size(); ++i) {
        lightList_[i] = add(create<Skeleton>(machineResource("Spine/eggbonus")), LAMP_Z);
        lightList_[i]->setPosition(size().center() + LAMP_OFFSETS[i]);
        lightList_[i]->play("deng1");
        lightList_[i]->queue(0, "deng2", true);
    }
}

void SlotsFarmEggBonusWidget::showEnterRoomAnimation() {
    if (delegate.isFreeSpin() && !delegate.isTournament()) farmView().placeBarn(false);
    delegate.tableLayer->run(act::scaleTo(0.5, TABLE_SCALE));
    delegate.tableLayer->run(act::moveBy(0.5, {delegate.isTournament() ? 0.0F : 45.0F, -45}));
    clearTable(0.5);
    addEggs();
    dropTopBar(1, 1.5);
    const auto play = [](const char* name) { return act::call([name] { playSound(name); }); };
    run(act::sequence({act::delay(2.5), play("SlotsAudio_eggbonus_topbar")}));
    shade_->run(act::sequence({act::fadeTo(0.5, SHADE_OPACITY), act::delay(1.8), act::fadeOut(0.3)}));
    run(act::sequence({act::delay(2), act::call([this] {
                           addLamps();
                           eggLayer_->run(act::fadeIn(0.3));
                       }),
                       act::delay(0.3), play("SlotsAudio_eggbonus_light"),
                       act::call([this] { sendSelectBonusMessage(); })}));
}

// ---- picking ---------------------------------------------------------------------------------------------

void SlotsFarmEggBonusWidget::receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) {
    std::vector<std::size_t> results;
    for (const auto& pick : response.wheelList) {
        const bool isKnown = !pick.empty() && pick[0] >= 0 && pick[0] < static_cast<int>(values().size());
        if (isKnown) results.push_back(static_cast<std::size_t>(pick[0]));
    }
    if (results.size() < PICK_COUNT) {
        ExitWithServiceError();
        return;
    }
    resultList_ = std::move(results);
    for (std::size_t i = 0; i < values().size(); ++i) {
        if (std::ranges::find(resultList_, i) == resultList_.end()) leftNumList_.push_back(values()[i]);
    }
}

void SlotsFarmEggBonusWidget::onSelectItem(std::size_t egg) {
    const bool isPicked = std::ranges::find(selectedItems_, egg) != selectedItems_.end();
    if (resultList_.empty() || isPicked || selectedItems_.size() == PICK_COUNT) return;
    const Chips value = values()[resultList_[selectedItems_.size()]];
    selectedItems_.push_back(egg);
    need<BitmapLabel>(*topBar, "pickLeft")->setText(std::to_string(PICK_COUNT - selectedItems_.size()));
    if (value == 0) {
        showChicken(*eggList_[egg]);
    } else {
        totalWin_ += value * bonusLineCount();
    }
    const double revealed = showEggAnimation(egg, value, true);
    after(revealed, [this] { winEffectCompleted(); });
}

void SlotsFarmEggBonusWidget::showChicken(const Node& egg) {
    const int level = std::min(++chickenCount_, static_cast<int>(config().chickenPrizes.size()));
    const auto worth = [](int count) { return count == 0 ? Chips{0} : nth(config().chickenPrizes, count); };
    totalWin_ += (worth(level) - worth(level - 1)) * bonusLineCount();

    const Point start = delegate.toLocal(egg.worldPosition());
    const std::string chickens = "chicken_" + std::to_string(level) + "_";
    const Point target = delegate.toLocal((need(*topBar, chickens + "1")->worldPosition() +
                                           need(*topBar, chickens + std::to_string(level))->worldPosition()) *
                                          0.5F);
    after(1.5, [this, start, target, level] {
        const auto spark =
            delegate.add(create<ParticleEmitter>(machineResource("SlotsFarm_wheelBonus_particle.plist")),
                         SlotsWidgetZIndex::SmallEffect);
        spark->setPosition(start);
        spark->run(act::sequence({act::moveTo(0.8, target, Ease::sineOut()), act::hide(),
                                  act::call(guarded(this,
                                                    [level](SlotsFarmEggBonusWidget& game) {
                                                        for (int i = 1; i <= level; ++i) {
                                                            game.highlightChickens(i, i == level);
                                                        }
                                                    })),
                                  act::removeSelf()}));
    });
}

void SlotsFarmEggBonusWidget::highlightChickens(int level, bool glows) {
    for (int i = 1; i <= level; ++i) {
        const auto chicken = need(*topBar, "chicken_" + std::to_string(level) + "_" + std::to_string(i));
        chicken->run(act::tintTo(0.5, WHITE));
        if (!glows) continue;
        const auto glow = chicken->add(create<Sprite>("Slots_bonus_chiken.png"));
        glow->setBlend(Blend::Brighten);
        glow->setPosition(chicken->size().center());
        glow->setOpacity(0);
        glow->run(act::sequence({act::fadeIn(0.5), act::delay(0.3), act::fadeOut(0.3), act::removeSelf()}));
    }
}

// ---- content of the eggs ---------------------------------------------------------------------------------

double SlotsFarmEggBonusWidget::showEggAnimation(std::size_t egg, Chips value, bool isPicked) {
    Skeleton& skeleton = *eggList_[egg];
    if (!isPicked) skeleton.setColor(GREY);
    int crack = Engine::get().random().whole(1, 3);
    if (value == 0) {
        crack = 4;
    } else if (isPicked) {
        const std::size_t drawn = randomIndex(unusedCracks_.size());
        crack = unusedCracks_[drawn];
        unusedCracks_.erase(unusedCracks_.begin() + static_cast<std::ptrdiff_t>(drawn));
    }
    const std::string animation = "ji" + std::to_string(crack);
    skeleton.play(animation);
    skeleton.queue(0, animation + "a", true);
    if (isPicked) playSound("SlotsAudio_eggbonus_chicken" + std::to_string(crack));
    if (value == 0) return 2;
    showValue(egg, value, isPicked);
    return 1.8;
}

void SlotsFarmEggBonusWidget::showValue(std::size_t egg, Chips value, bool isPicked) {
    const auto label = eggLayer_->add(create<BitmapLabel>("font/font_number_slots_bonus_select.fnt",
                                                          std::to_string(value * bonusLineCount())),
                                      1);
    if (!isPicked) label->setColor(GREY);
    label->setPosition(eggList_[egg]->position() + Point{0, 20});
    label->setScale(0);
    label->run(act::sequence({act::delay(0.7), act::scaleTo(0.2, 0.8F), act::scaleTo(0.1, 0.6F),
                              act::scaleTo(0.1, 0.7F), act::scaleTo(0.1, 0.6F), act::delay(0.3),
                              act::moveBy(0.1, {0, 5}), act::moveBy(0.2, {0, -35})}));
}

void SlotsFarmEggBonusWidget::winEffectCompleted() {
    if (totalWin_ > totalWinScroll_->toNumber()) totalWinScroll_->showScrollEffect(totalWin_, 1);
    if (selectedItems_.size() == PICK_COUNT) after(3, [this] { showLeftItems(); });
}

// ---- the end ---------------------------------------------------------------------------------------------

void SlotsFarmEggBonusWidget::showLeftItems() {
    if (std::exchange(isShowLeftItems_, true)) return;
    for (std::size_t egg = 0; egg < EGG_COUNT && !leftNumList_.empty(); ++egg) {
        if (std::ranges::find(selectedItems_, egg) != selectedItems_.end()) continue;
        const std::size_t drawn = randomIndex(leftNumList_.size());
        showEggAnimation(egg, leftNumList_[drawn], false);
        leftNumList_.erase(leftNumList_.begin() + static_cast<std::ptrdiff_t>(drawn));
    }
    after(3, [this] { sendLeaveGameMessage(); });
}

void SlotsFarmEggBonusWidget::receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& response) {
    SlotsFarmTableGame::receiveLeaveBonusGameMessage(response);
    showLeaveRoomAnimation();
}

void SlotsFarmEggBonusWidget::showLeaveRoomAnimation() {
    for (const auto& lamp : lightList_) {
        if (lamp) lamp->play("deng3");
    }
    run(act::sequence({act::delay(0.3), act::call([] { playSound("SlotsAudio_eggbonus_light"); }),
                       act::delay(0.7), act::call([this] { shade_->run(act::fadeTo(0.3, SHADE_OPACITY)); }),
                       act::delay(0.3), act::call([this] { closeWidget(); })}));
}

}  // namespace slots
