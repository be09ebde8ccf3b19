/*
 * Stages the light on the standing reels with one reusable shadow, additive lights and the effects
 * of the symbols themselves. darkenAllBut() cuts holes into the shadow and raises the symbols in
 * them; showLight() then reads their z-order to place a light above or below, so darkening has to
 * come first. Lights gather in lights_ until end() removes them, hides the shadow and settles the
 * symbols. spotlight() calls end() by a timer that runs on the shadow. Without a win, tick() stirs
 * single symbols, and land() answers each column that stops.
 */
#include "Slots/App/View/Base/SlotsReelShow.h"

#include <algorithm>

#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Base/SlotsWinShadow.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {
constexpr double REST_BETWEEN_STIRS = 3;
constexpr int DUST_Z = 95;  // over the symbols, under the shadow
constexpr int SHADOW_Z = 100;
constexpr int LIGHT_Z = 120;          // over the shadow, under the symbols that it leaves out
constexpr int REAR_LIGHT_Z = -1;      // without a shadow: behind all symbols
constexpr float LIGHT_SCALE = 1.75F;  // a rim round the symbol, which leaves its neighbours dark
constexpr double UPWARDS = 0.03;      // a stop takes so long from row to row
constexpr double NEXT_COLUMN = 0.09;  // winners come out from left to right
constexpr int SHAKING = 1;

// What shines behind high symbols when they win.
std::string lightOf(const SlotsItemSprite& symbol) {
    return "Slots_" + std::to_string(symbol.itemId) + "_light.png";
}

// Whether a symbol counts as high depends only on its light picture being there.
bool hasLight(const SlotsItemSprite& symbol) {
    return Engine::get().pictures().hasFrame(lightOf(symbol));
}
}  // namespace

// The shadow is built from config_, so the class must go on declaring config_ before shadow_:
// members are initialised in the order of their declaration.
SlotsReelShow::SlotsReelShow(SlotsSpinItemsWidget& reels)
    : reels_(reels),
      config_(reels.config()),
      shadow_(reels.itemPanel->add(create<SlotsWinShadow>(reels.itemPanel->size(), config_.winShadow),
                                   SHADOW_Z)) {
    shadow_->setVisible(false);
}

// ---- without a win ---------------------------------------------------------------------------------------

void SlotsReelShow::tick(double dt) {
    // Any tick on which play is not possible or the shadow shows sets the count back to 0, so a
    // stir needs three unbroken seconds of rest.
    restTime_ = reels_.delegate.checkCanPlay() && !shadow_->visible() ? restTime_ + dt : 0;
    if (restTime_ < REST_BETWEEN_STIRS) return;
    restTime_ = 0;
    std::vector<SlotsItemSprite*> dear;
    reels_.forVisibleItems([&](SlotsItemSprite& symbol, Cell) {
        if (symbol.isSpecial() || hasLight(symbol)) dear.push_back(&symbol);
    });
    constexpr std::size_t STEP = 5;  // neighbours do not follow each other
    // With 7 such symbols the indices run 5, 3, 1, 6, 4, 2, 0, so each gets its turn.
    if (!dear.empty()) dear[(stirred_ += STEP) % dear.size()]->stir();
}

// The stop runs up the column from below, and dear symbols gleam. Special ones are heavy: dust flies up, and
// the reels shake.
void SlotsReelShow::land(int column) {
    bool isHeavy = false;
    for (int row = 1; row <= reels_.tableRowCount; ++row) {
        SlotsItemSprite& symbol = *reels_.item({column, row});
        // Dividing y by the pitch gives the height in rows, so each row further up starts 0.03
        // seconds later.
        symbol.land(UPWARDS * (reels_.getElementDefaultPostion(column, row).y / config_.rowPitch()));
        if (hasLight(symbol)) symbol.shine(0.1, 0.35);
        if (!symbol.isSpecial()) continue;
        isHeavy = true;
        raiseDust({column, row});
    }
    // Once per column, however many special symbols have landed in it.
    if (isHeavy) shake();
}

void SlotsReelShow::raiseDust(Cell cell) {
    const auto dust =
        reels_.itemPanel->add(create<ParticleEmitter>("Common/Particle/slotLanding.plist"), DUST_Z);
    // The dust rises from the lower edge of the whole symbol: for one of 3 cells that is two
    // pitches and half a cell below the middle of its own cell.
    const auto cellsBelow = static_cast<float>(config_.shapeOf(reels_.item(cell)->itemId).cells - 1);
    dust->setPosition(reels_.getElementDefaultPostion(cell.col, cell.row) -
                      Point{0, config_.elementHeight / 2 + cellsBelow * config_.rowPitch()});
    dust->run(act::sequence({act::delay(1), act::removeSelf()}));
}

void SlotsReelShow::shake() {
    // The moves aim at fixed places around the resting position and end on it. A shake that is cut
    // short by the next one therefore leaves no lasting shift, which relative moves would.
    const Point rest = screenSize().center() + config_.spinItemPosition;
    reels_.itemPanel->stopActions(SHAKING);
    std::vector<Ref<Action>> moves;
    for (const float y : {-7.0F, 5.0F, -3.0F, 2.0F, 0.0F}) {
        moves.push_back(act::moveTo(0.04, rest + Point{0, y}, Ease::sineInOut()));
    }
    reels_.itemPanel->run(act::sequence(std::move(moves)), SHAKING);
}

// ---- wins ------------------------------------------------------------------------------------------------

// Where no shadow covers the others, they step back into a shade of their own. Special symbols that are
// about to open a game keep their light.
void SlotsReelShow::celebrate(const std::vector<Cell>& winners) {
    if (winners.empty()) return;
    const bool hasWonGame = state().hasNewFreeSpins() || state().hasBonusGame();
    // The others stay as they are if the machine does not darken, if the shadow already covers
    // them, or if the win is too small for joy.
    const bool areOthersLit = !config_.darkensOthers || shadow_->visible() || !state().isWorthJoy();
    reels_.forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        // A tall symbol fills several cells, and the winning cell may be another one than its own.
        // It is spared if its column holds any winner, so that no winner is dimmed by mistake.
        const bool mayBelongToWinner =
            symbol.isTall() && std::ranges::count(winners, cell.col, &Cell::col) > 0;
        if (std::ranges::find(winners, cell) != winners.end()) {
            symbol.celebrate(NEXT_COLUMN * (cell.col - 1));
            showLight(cell);
        } else if (!areOthersLit && !mayBelongToWinner && !(hasWonGame && symbol.isSpecial())) {
            symbol.stepBack();
        }
    });
}

// High symbols have a light of their own.
void SlotsReelShow::showLight(Cell cell) {
    const SlotsItemSprite& symbol = *reels_.item(cell);
    if (!hasLight(symbol)) return;
    // Symbols raised by setZOrderForWin() may stand above the light, which then goes between them
    // and the shadow. For others it goes behind all symbols, or it would cover them.
    const bool isLifted = symbol.z() > LIGHT_Z;
    const auto light =
        reels_.itemPanel->add(create<Sprite>(lightOf(symbol)), isLifted ? LIGHT_Z : REAR_LIGHT_Z);
    lights_.push_back(light);
    light->setBlend(Blend::Add);
    light->setPosition(reels_.getElementDefaultPostion(cell.col, cell.row));
    light->setScale(0.3F);
    light->run(act::scaleTo(0.35, LIGHT_SCALE, Ease::backOut()));
    light->run(act::forever(act::rotateBy(8, 360)));
}

void SlotsReelShow::darkenAllBut(const std::vector<Cell>& cells) {
    if (!config_.darkensOthers) return;
    std::vector<Rect> holes;
    for (const Cell cell : cells) {
        holes.push_back(reels_.areaOf(cell));
        reels_.item(cell)->setZOrderForWin(true);
    }
    shadow_->setHoles(std::move(holes));
    shadow_->setVisible(true);
}

void SlotsReelShow::spotlight(const std::vector<Cell>& cells, double seconds) {
    // Drops the timer of an earlier spotlight, which would otherwise call end() too soon for this
    // one.
    shadow_->stopActions();
    darkenAllBut(cells);
    shadow_->run(act::sequence({act::delay(seconds), act::call([this] { end(); })}));
}

void SlotsReelShow::showOff(int itemId, double seconds) {
    const auto cells = reels_.cellsOf(itemId);
    // A shadow that already shows keeps its holes and its timer. Otherwise the other winners get
    // holes too, so that they do not go dark beside these symbols.
    if (!shadow_->visible()) {
        auto lit = reels_.winningCells();
        lit.insert(lit.end(), cells.begin(), cells.end());
        spotlight(lit, seconds);
    }
    reels_.forVisibleItems([itemId](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId == itemId) return;
        if (symbol.livesOn()) symbol.stopEffects();
        symbol.settle();
    });
    const float scale = config_.elementAnimationScript ? 1.08F : 1.2F;  // skeletons grow by themselves
    for (const Cell cell : cells) {
        // Column 1 starts at once, column 3 after 0.18 seconds.
        reels_.item(cell)->standOut(scale, NEXT_COLUMN * (cell.col - 1));
        showLight(cell);
    }
}

void SlotsReelShow::playFanfare() {
    constexpr double FIREWORKS_LAST = 7;
    const std::string fanfare = machineResource("Spine/scatter_fanfare");
    if (!Engine::get().files().exists(fanfare + ".json")) return;
    const auto scatters = reels_.cellsOf(config_.scatterElementId);
    // Clears earlier lights and raised symbols. It must come before spotlight(), since it would
    // hide the new shadow and stop its timer.
    end();
    spotlight(scatters, FIREWORKS_LAST);
    const auto play = [&](const char* animation, int column, int row) {
        const auto light = reels_.itemPanel->add(create<Skeleton>(fanfare), LIGHT_Z);
        light->setPosition(reels_.getElementDefaultPostion(column, row));
        light->play(animation);
        // Listed with the other lights, so the end() that spotlight() has timed removes the
        // skeletons as well.
        lights_.push_back(light);
    };
    for (const Cell cell : scatters) play("sunburst", cell.col, cell.row);
    // The middle cell: column 3 and row 2 on reels of 5 by 3.
    play("fireworks", (reels_.tableColumnCount + 1) / 2, (reels_.tableRowCount + 1) / 2);
}

void SlotsReelShow::end() {
    shadow_->stopActions();
    shadow_->setVisible(false);
    // The list is emptied before the first light is removed, so it holds no removed nodes
    // meanwhile.
    for (const auto& light : std::exchange(lights_, {})) light->remove();
    // Goes through the whole itemList, not just the visible symbols.
    for (const auto& symbol : reels_.itemList) {
        symbol->setZOrderForWin(false);
        if (symbol->livesOn()) symbol->stopEffects();
        symbol->settle();
    }
}

}  // namespace slots
