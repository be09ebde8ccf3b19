/*
 * Presents the symbols on the reels: landing effects, wins, idle movement and changes to many
 * symbols at once. Winning lines come from the state manager and are turned into lists of cells,
 * which feed celebrate() for the animation and darkenAllBut() for the shadow with its holes. The
 * shadow, the lights in winLights_ and the raised z-order of winners are shared by these effects.
 * hideWinShadow() takes all three back, so the line displays call it before they build a new one.
 */
#include <algorithm>
#include <set>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFever.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Base/SlotsWinShadow.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"

// The part of SlotsSpinItemsWidget that shows wins and moves all symbols at once.

namespace slots {
namespace {
constexpr float LANDING_BOUNCE = 15;
constexpr double REST_BETWEEN_STIRS = 3;
constexpr int DUST_Z = 95;            // over the symbols, under the shadow
constexpr int LIGHT_Z = 120;          // over the shadow, under the symbols that it leaves out
constexpr int REAR_LIGHT_Z = -1;      // without a shadow: behind all symbols
constexpr float LIGHT_SCALE = 1.75F;  // a rim round the symbol, which leaves its neighbours dark
constexpr double UPWARDS = 0.03;      // a stop takes so long from row to row
constexpr double NEXT_COLUMN = 0.09;  // winners come out from left to right
// Tags allow one of these actions to be stopped while others on the same node run on.
enum ActionTag { SHAKING = 1, SPOTLIGHT };

// What shines behind high symbols when they win.
std::string lightOf(const SlotsItemSprite& symbol) {
    // Symbol 7 gives "Slots_7_light.png". Whether that picture exists also decides which symbols
    // stir when idle and shine on landing.
    return "Slots_" + std::to_string(symbol.itemId) + "_light.png";
}
}  // namespace

// ---- visits ----------------------------------------------------------------------------------------------

void SlotsSpinItemsWidget::forVisibleItems(const Visit& visit) {
    for (int row = 1; row <= tableRowCount; ++row) {
        // Goes row by row and uses each symbol without a null check, so every visible cell must be
        // filled.
        for (int column = 1; column <= tableColumnCount; ++column) visit(*item({column, row}), {column, row});
    }
}

void SlotsSpinItemsWidget::forBufferItems(const Visit& visit) {
    for (int column = 1; column <= tableColumnCount; ++column) {
        for (int row = tableRowCount + 1; row <= itemList.rows(); ++row) {
            visit(*item({column, row}), {column, row});
        }
    }
}

void SlotsSpinItemsWidget::forWinningCells(int line, const std::function<void(Cell)>& f) const {
    const SlotsBaseStateManager& state = *app().stateManager;
    // A run starts at column 1: a count of 3 yields the cells of columns 1 to 3, each in the row
    // where the line crosses it. The minimum keeps the run inside the grid.
    const int count = std::min(state.lineResults.getLineElementCount(line), tableColumnCount);
    for (int column = 1; column <= count; ++column) {
        const Cell cell{column, state.getLinePoints(line, column)};
        // Cells without a symbol are left out, so the callers can use item(cell) unchecked.
        if (item(cell)) f(cell);
    }
}

std::vector<Cell> SlotsSpinItemsWidget::winningCells() const {
    const SlotsBaseStateManager& state = *app().stateManager;
    // A cell where two winning lines cross is listed twice.
    std::vector<Cell> cells;
    for (int line = 1; line <= state.getLineCount(); ++line) {
        if (state.lineResults.getLineIsWin(line))
            forWinningCells(line, [&](Cell cell) { cells.push_back(cell); });
    }
    return cells;
}

std::vector<Cell> SlotsSpinItemsWidget::cellsOf(int itemId) {
    std::vector<Cell> cells;
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        if (symbol.itemId == itemId) cells.push_back(cell);
    });
    return cells;
}

// ---- special symbols -------------------------------------------------------------------------------------

// While nothing else happens, one of the dear symbols stirs from time to time.
void SlotsSpinItemsWidget::stirNow(double dt) {
    // The clock returns to 0 whenever play is not possible or the shadow is up, so the 3 seconds
    // must pass without interruption.
    restTime_ = delegate.checkCanPlay() && !winShadow_->visible() ? restTime_ + dt : 0;
    if (restTime_ < REST_BETWEEN_STIRS) return;
    restTime_ = 0;
    std::vector<SlotsItemSprite*> dear;
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) {
        if (symbol.isSpecial() || Engine::get().pictures().hasFrame(lightOf(symbol))) dear.push_back(&symbol);
    });
    constexpr std::size_t STEP = 5;  // neighbours do not follow each other
    // The list is in row order, so entries next to each other are often neighbours on the reels.
    // With 7 entries and stirred_ at 0, the calls pick 5, 3, 1 and then 6.
    if (!dear.empty()) dear[(stirred_ += STEP) % dear.size()]->stir();
}

// The stop runs up the column from below, and dear symbols gleam. Special ones are heavy: dust flies up, and
// the reels shake.
void SlotsSpinItemsWidget::showLanding(int column) {
    bool isHeavy = false;
    for (int row = 1; row <= tableRowCount; ++row) {
        SlotsItemSprite& symbol = *item({column, row});
        // The lowest row has its middle at half a pitch and lands after 0.015 seconds, the next
        // one after 0.045 and the third after 0.075.
        symbol.land(UPWARDS * (getElementDefaultPostion(column, row).y / config().rowPitch()));
        // Relies on the winners being marked before the column lands, which receiveResult() does
        // through checkItemIsWin().
        if (symbol.isWin && delegate.isFreeSpin())
            SlotsFever::of(delegate).showWinnerLanding(symbol.worldPosition(), column);
        if (Engine::get().pictures().hasFrame(lightOf(symbol))) symbol.shine(0.1, 0.35);
        if (!symbol.isSpecial()) continue;
        isHeavy = true;
        const auto dust =
            itemPanel->add(create<ParticleEmitter>("Common/Particle/slotLanding.plist"), DUST_Z);
        // A tall symbol is held by its top cell and reaches down from there. For 3 cells, the dust
        // rises 2 pitches lower than for a single cell, at the symbol's foot.
        const auto cellsBelow = static_cast<float>(config().shapeOf(symbol.itemId).cells - 1);
        dust->setPosition(getElementDefaultPostion(column, row) -
                          Point{0, config().elementHeight / 2 + cellsBelow * config().rowPitch()});
        // Each emitter removes itself after a second; otherwise they would pile up in the panel
        // with every landing.
        dust->run(act::sequence({act::delay(1), act::removeSelf()}));
    }
    // One shake per column is enough, however many special symbols it holds.
    if (isHeavy) shake();
}

void SlotsSpinItemsWidget::shake() {
    // Computed from the layout, not read from the panel, because a new shake may interrupt one
    // that has the panel off its place. It must match the position set in loadUI().
    const Point rest = screenSize().center() + config().spinItemPosition;
    itemPanel->stopActions(SHAKING);
    std::vector<Ref<Action>> moves;
    // The final 0 brings the panel back to rest, 0.2 seconds after the start.
    for (const float y : {-7.0F, 5.0F, -3.0F, 2.0F, 0.0F}) {
        moves.push_back(act::moveTo(0.04, rest + Point{0, y}, Ease::sineInOut()));
    }
    itemPanel->run(act::sequence(std::move(moves)), SHAKING);
}

// ---- winning symbols -------------------------------------------------------------------------------------

void SlotsSpinItemsWidget::showAllWinAnimation() {
    checkItemIsWin();  // some reels get their result only while they land
    std::vector<Cell> winners;
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        // Reading the marks instead of the lines gives each winner once, even where lines cross.
        if (symbol.isWin) winners.push_back(cell);
    });
    celebrate(winners);
}

// Where no shadow covers the others, they step back into a shade of their own. Special symbols that are
// about to open a game keep their light.
void SlotsSpinItemsWidget::celebrate(const std::vector<Cell>& cells) {
    if (cells.empty()) return;
    const SlotsBaseStateManager& state = *app().stateManager;
    const bool hasWonGame = state.hasNewFreeSpins() || state.hasBonusGame();
    // Others are left alone in three cases: the machine does not darken, the shadow already does
    // it, or the win is not worth the effect.
    const bool areOthersLit = !darkensOthers() || winShadow_->visible() || !state.isWorthJoy();
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        // A tall symbol can cover a winning cell although it is held by another one. So no tall
        // symbol in a winner's column steps back.
        const bool mayBelongToWinner = symbol.isTall() && std::ranges::count(cells, cell.col, &Cell::col) > 0;
        if (std::ranges::find(cells, cell) != cells.end()) {
            // Winners in column 1 start at once, those in column 4 after 0.27 seconds.
            symbol.celebrate(NEXT_COLUMN * (cell.col - 1));
            showLight(cell);
        } else if (!areOthersLit && !mayBelongToWinner && !(hasWonGame && symbol.isSpecial())) {
            symbol.stepBack();
        }
    });
}

void SlotsSpinItemsWidget::offerFront(bool isOffered) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.offerFront(isOffered); });
}

void SlotsSpinItemsWidget::drawInFront(Canvas& canvas) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.drawInFront(canvas); });
}

// High symbols have a light of their own.
void SlotsSpinItemsWidget::showLight(Cell cell) {
    const std::string picture = lightOf(*item(cell));
    if (!Engine::get().pictures().hasFrame(picture)) return;
    // A symbol that darkenAllBut() has raised gets its light between itself and the shadow. This
    // is why the shadow has to be set up before the lights.
    const bool isLifted = item(cell)->z() > LIGHT_Z;
    const auto light = itemPanel->add(create<Sprite>(picture), isLifted ? LIGHT_Z : REAR_LIGHT_Z);
    // The rotation below has no end, so the light stays until clearLights() removes it through
    // this list.
    winLights_.push_back(light);
    light->setBlend(Blend::Add);
    light->setPosition(getElementDefaultPostion(cell.col, cell.row));
    light->setScale(0.3F);
    light->run(act::scaleTo(0.35, LIGHT_SCALE, Ease::backOut()));
    light->run(act::forever(act::rotateBy(8, 360)));
}

void SlotsSpinItemsWidget::clearLights() {
    for (const auto& light : winLights_) light->remove();
    winLights_.clear();
}

void SlotsSpinItemsWidget::checkItemIsWin() {
    // Only sets marks and never clears one, so it can run again for the same result.
    for (const Cell cell : winningCells()) item(cell)->isWin = true;
}

void SlotsSpinItemsWidget::showWinningItemAnimation(int line) {
    std::vector<Cell> winners;
    forWinningCells(line, [&](Cell cell) { winners.push_back(cell); });
    celebrate(winners);
}

void SlotsSpinItemsWidget::playWinningLineSound(int line) {
    std::string voice;
    bool hasWild = false;
    forWinningCells(line, [&](Cell cell) {
        const int id = item(cell)->itemId;
        // The first symbol gives the line its voice: id 4 asks for "SlotsAudio_animation4". The
        // wild sound is played only if that one does not exist.
        if (cell.col == 1) voice = "SlotsAudio_animation" + std::to_string(id);
        hasWild = hasWild || id == config().wildElementId;
    });
    if (resources().hasSound(voice)) {
        playSound(voice);
    } else if (hasWild) {
        playSound("SlotsAudio_wild");
    }
}

void SlotsSpinItemsWidget::showWinShadow(int line) {
    // Without this, the symbols of the previous line would stay raised above the shadow and keep
    // their lights.
    hideWinShadow();
    darkenAround({line});
}

void SlotsSpinItemsWidget::showAllWinShadow() {
    const SlotsBaseStateManager& state = *app().stateManager;
    std::vector<int> lines;
    for (int line = 1; line <= state.getLineCount(); ++line) {
        if (state.lineResults.getLineIsWin(line)) lines.push_back(line);
    }
    hideWinShadow();
    // With no winning line, darkening would put up a shadow without holes over all symbols.
    if (!lines.empty()) darkenAround(lines);
}

void SlotsSpinItemsWidget::darkenAround(const std::vector<int>& lines) {
    std::vector<Cell> cells;
    for (const int line : lines) forWinningCells(line, [&](Cell cell) { cells.push_back(cell); });
    darkenAllBut(cells);
}

void SlotsSpinItemsWidget::darkenAllBut(const std::vector<Cell>& cells) {
    // Returns before any z-order is raised, so machines that do not darken keep their normal
    // stacking.
    if (!darkensOthers()) return;
    std::vector<Rect> holes;
    for (const Cell cell : cells) {
        holes.push_back(areaOf(cell));
        item(cell)->setZOrderForWin(true);
    }
    winShadow_->setHoles(std::move(holes));
    winShadow_->setVisible(true);
}

void SlotsSpinItemsWidget::spotlight(const std::vector<Cell>& cells, double seconds) {
    // The timer of an earlier spotlight would otherwise hide the new shadow too soon.
    stopActions(SPOTLIGHT);
    darkenAllBut(cells);
    // Runs even where nothing is darkened, because hideWinShadow() also removes the lights and
    // settles the symbols.
    run(act::sequence({act::delay(seconds), act::call([this] { hideWinShadow(); })}), SPOTLIGHT);
}

void SlotsSpinItemsWidget::showScatterFanfare() {
    constexpr double FIREWORKS_LAST = 7;
    const auto scatters = cellsOf(config().scatterElementId);
    hideWinShadow();
    spotlight(scatters, FIREWORKS_LAST);
    const auto play = [this](const char* animation, Point at) {
        const auto light =
            itemPanel->add(create<Skeleton>(machineResource("Spine/scatter_fanfare")), LIGHT_Z);
        light->setPosition(at);
        light->play(animation);
        // Listed with the lights, so these animations go when the spotlight ends.
        winLights_.push_back(light);
    };
    for (const Cell cell : scatters) play("sunburst", getElementDefaultPostion(cell.col, cell.row));
    // Picks the middle cell by integer division: column 3 and row 2 on a grid of 5 by 3, but also
    // row 2 of 4 rows.
    play("fireworks", getElementDefaultPostion((tableColumnCount + 1) / 2, (tableRowCount + 1) / 2));
}

Rect SlotsSpinItemsWidget::areaOf(Cell cell) const {
    const Size cellSize{config().elementWidth, config().elementHeight};
    const Point corner = getElementDefaultPostion(cell.col, cell.row) - cellSize.center();
    // The area grows downwards from the top cell. With a pitch and height of 100, a symbol of 3
    // cells starts 200 lower and is 300 high.
    const auto cellsBelow = static_cast<float>(config().shapeOf(item(cell)->itemId).cells - 1);
    const float below = cellsBelow * config().rowPitch();
    return {corner.x, corner.y - below, cellSize.width, cellSize.height + below};
}

void SlotsSpinItemsWidget::hideWinShadow() {
    stopActions(SPOTLIGHT);
    winShadow_->setVisible(false);
    winShadow_->setHoles({});
    clearLights();
    // Covers the hidden rows too, unlike forVisibleItems().
    for (const auto& symbol : itemList) {
        symbol->setZOrderForWin(false);
        if (symbol->livesOn()) symbol->stopEffects();
        symbol->settle();
    }
}

void SlotsSpinItemsWidget::showScatterAnimation() {
    // A queued step of the line cycle would otherwise switch the display to a single line during
    // the scatter show.
    endLineCycle();
    showAnimationForever(config().scatterElementId);
    showOff(config().scatterElementId, config().scatterShowTime);
    playSound("SlotsAudio_scatter");
}

void SlotsSpinItemsWidget::showBonusAnimation() {
    endLineCycle();
    showAnimationForever(config().bonusElementId);
    showOff(config().bonusElementId, config().bonusShowTime);
    playSound("SlotsAudio_bonus");
}

void SlotsSpinItemsWidget::showOff(int itemId, double seconds) {
    const auto cells = cellsOf(itemId);
    // A shadow that is already up keeps its holes and its timer. Otherwise the cells of winning
    // lines stay lit together with these symbols.
    if (!winShadow_->visible()) {
        auto lit = winningCells();
        lit.insert(lit.end(), cells.begin(), cells.end());
        spotlight(lit, seconds);
    }
    forVisibleItems([itemId](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId == itemId) return;
        if (symbol.livesOn()) symbol.stopEffects();
        symbol.settle();
    });
    const float scale = config().elementAnimationScript ? 1.08F : 1.2F;  // skeletons grow by themselves
    for (const Cell cell : cells) {
        // Symbols in the same column grow together, each column 0.09 seconds after the one to its
        // left.
        item(cell)->standOut(scale, NEXT_COLUMN * (cell.col - 1));
        showLight(cell);
    }
}

void SlotsSpinItemsWidget::endLineCycle() {
    delegate.workflow.removeFlowsByName(SlotsStep::ShowWinLines);
}

void SlotsSpinItemsWidget::showAnimationForever(int itemId) {
    forVisibleItems([itemId](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId == itemId) symbol.showAnimation(true);
    });
}

void SlotsSpinItemsWidget::showAnimation(int itemId, int animationId) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId != itemId) return;
        // animationId matters only for machines with an animation script; the others loop the
        // symbol's one animation.
        if (config().elementAnimationScript) {
            symbol.showScriptAnimation(animationId);
        } else {
            symbol.showAnimation(true);
        }
    });
}

void SlotsSpinItemsWidget::stopAllAnimations() {
    // Lights and symbol effects end here, but the shadow stays as it is until hideWinShadow().
    clearLights();
    forVisibleItems([](SlotsItemSprite& symbol, Cell) { symbol.stopEffects(); });
    if (delegate.lineView) delegate.lineView->clearAllElementRect();
}

void SlotsSpinItemsWidget::showScatterColumnEffect(int column) {
    delegate.lineView->addAroundColulmnEffect(column);
}

void SlotsSpinItemsWidget::stopScatterCollumnEffect() {
    delegate.lineView->clearColumnRect();
}

// ---- all symbols at once ---------------------------------------------------------------------------------

void SlotsSpinItemsWidget::changeAllItems(bool isFreeSpin) {
    for (const auto& symbol : itemList) {
        if (isFreeSpin) {
            symbol->showFreeSpin();
        } else {
            symbol->showNormal();
        }
    }
}

void SlotsSpinItemsWidget::placeAllItems(Point offset) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        // The offset counts from the rest position, not the current one, so repeated calls do not
        // add up.
        symbol.setPosition(getElementDefaultPostion(cell.col, cell.row) + offset);
    });
}

void SlotsSpinItemsWidget::showAllItems(bool isShow) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.setVisible(isShow); });
}

void SlotsSpinItemsWidget::fadeAllItems(int opacity) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.setOpacity(opacity); });
}

void SlotsSpinItemsWidget::showBonusItems(bool isShow) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) {
        // Changes the opacity and not the visible flag, so fadeAllItems(255) brings the symbols
        // back but showAllItems(true) does not.
        if (symbol.itemId == config().bonusElementId)
            symbol.run(isShow ? act::fadeIn(0.1) : act::fadeOut(0.1));
    });
}

void SlotsSpinItemsWidget::dropAllItems(float distance,
                                        const std::function<void(SlotsItemSprite&)>& onLanded) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        // Holds a copy of onLanded, since the action runs long after the caller's function object
        // may be gone.
        const auto land = [onLanded, &symbol] {
            if (onLanded) onLanded(symbol);
        };
        // On 5 columns and 3 rows, row 3 of column 1 starts after 0.1 seconds and row 1 of column
        // 5 last, after 0.9. The bounce goes up and down by the same amount, so a symbol ends
        // exactly `distance` from its start; a negative value moves it down.
        symbol.run(
            act::sequence({act::delay(0.2 * (tableRowCount - cell.row) + 0.1 * cell.col),
                           act::moveBy(1.0, {0, distance}, Ease::expoIn()), act::call(land),
                           act::moveBy(0.1, {0, LANDING_BOUNCE}), act::moveBy(0.1, {0, -LANDING_BOUNCE})}));
    });
}

void SlotsSpinItemsWidget::showBufferItems(bool isShow) {
    forBufferItems([&](SlotsItemSprite& symbol, Cell) { symbol.setVisible(isShow); });
}

void SlotsSpinItemsWidget::hideBufferItem(int column) {
    forBufferItems([&](SlotsItemSprite& symbol, Cell cell) {
        if (cell.col == column) symbol.setVisible(false);
    });
}

void SlotsSpinItemsWidget::resetAllItems() {
    // The three calls undo offsets, hiding and fading for the visible rows only. Hidden symbols
    // that hideBufferItem() switched off stay off until showBufferItems(true).
    placeAllItems({});
    showAllItems(true);
    fadeAllItems(255);
}

}  // namespace slots
