/*
 * Builds the scrolling street of a world from its configuration: background, foreground and the
 * street with its entrances, gates and lamps. All layers are children of one scrolled node, and
 * updateParallax() shifts them after each scroll so that they seem to move at different speeds.
 * loadMachines() places everything on the street from one starting x and then sets how far the
 * player can scroll. Later, level messages refresh the lamps, and the owner passes on new jackpots
 * and catalogue states.
 */
#include "Slots/App/Theme/View/Hall/KZHallContentView.h"

#include <algorithm>

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/View/Hall/SlotsThemeVipEntranceItem.h"
#include "Slots/App/Theme/View/Hall/SlotsThemeWorldGate.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/widgets/ScrollView.h"

namespace slots {
namespace {

// Places for entrances in a world that isn't VIP. The lamps and the gate to the next world are
// laid out by this number, but the entrances by the configured list, so both must agree for the
// street to line up.
constexpr int MACHINE_COUNT = 5;
constexpr float FIRST_VIP_ENTRANCE = 200;
constexpr float LAMPS_Y = -200;   // from the middle of the screen
constexpr float STREET_Y = -320;  // its lowest part lies behind the bottom bar
constexpr float HALF_GATE_WIDTH = 200;
constexpr float STREET_TILE_WIDTH = 500;

enum Depth { STREET_TILES, ENTRANCES, LAMPS = 100 };

}  // namespace

// ---- layers ----------------------------------------------------------------------------------------------

void KZHallContentView::init() {
    setWaitsForPictures(true);
    setSize(screenSize());
    worldSheet_ = ScopedSpriteSheet(worldConfig.worldItemName + ".plist");
    machineSheet_ = ScopedSpriteSheet("SlotsTheme/Street/SlotsThemeMachines.plist");
    scroll_ = add(create<ScrollView>(size()));
    scroll_->setBounce(false);

    // The layers are added from back to front, because addLayer() uses the number of earlier
    // layers as the depth: background 0, foreground 1, street 2. If a picture isn't configured,
    // the later layers move down by one.
    if (!worldConfig.Background.empty()) {
        auto back = create<Sprite>(worldConfig.Background);
        back->setAnchor(0, 1);
        addLayer(back, worldConfig.backgroundInfo, size().height);
    }
    if (!worldConfig.Foreground.empty()) {
        const auto front = create<Sprite>(worldConfig.Foreground);
        front->setAnchor(0, 0);
        addLayer(front, worldConfig.foregroundInfo, 0);
        showParticle(front->size());
    }
    street_ = create<Node>();
    addLayer(street_, worldConfig.machinegroundInfo, size().height / 2);
    loadMachines();
    scroll_->onScroll([this] { updateParallax(); });
    // Needed once before the first scroll, as addLayer() takes neither the speed nor
    // worldOriginalPos into account.
    updateParallax();
    listen<GetUserLevel>(app().notificationCenter, [this](const auto&) { refreshLamps(); });
}

void KZHallContentView::addLayer(const Ref<Node>& node, const ThemeParallaxLayer& layer, float y) {
    scroll_->content()->add(node, static_cast<int>(layers_.size()));
    node->setPosition(layer.x, y);
    // Keeps the configured x, because updateParallax() overwrites the node's position and must not
    // build on its own results.
    layers_.push_back({node, layer.x, layer.speed});
}

void KZHallContentView::showParticle(Size area) {
    const ThemeParticles& particles = worldConfig.particles;
    ParticleSettings settings = ParticleSettings::load(particles.particleFile);
    settings.positionX.variance = area.width;
    settings.positionY.variance = area.height;
    settings.startSize.value = particles.startSize;
    settings.total = particles.count;
    settings.follow = true;
    // The layers use depths up to 2, so the particles are in front of all of them.
    constexpr int ABOVE_THE_STREET = 10;
    scroll_->content()->add(create<ParticleEmitter>(settings), ABOVE_THE_STREET)->setPosition(area.center());
}

// Corrects the layers' positions, as the scrolled content moves all of them at the same speed.
void KZHallContentView::updateParallax() {
    const float scrolled = scroll_->content()->position().x;
    const float origin = scrolled + worldConfig.worldOriginalPos.x;
    // On the screen, a layer ends up at origin * speed + x. With worldOriginalPos.x at 0, a scroll
    // of -100, a speed of 0.5 and an x of 20, the node is set to -50 + 20 + 100 = 70. It then
    // appears at -30, so it has moved by 50 instead of 100.
    for (const Layer& layer : layers_) layer.node->setX(origin * layer.speed + layer.x - scrolled);
}

// ---- the street ------------------------------------------------------------------------------------------

void KZHallContentView::onEnter() {
    Node::onEnter();
    constexpr double BETWEEN_GATE_AND_FIRST = 0.65;
    // The gate back stands one entrance distance before the first entrance, so 0.65 aims at a
    // point between them, 0.35 of that distance before the entrance.
    if (themeGame().getCurrentWorldId() > 1) scrollToItem(BETWEEN_GATE_AND_FIRST);
}

void KZHallContentView::loadMachines() {
    const auto& ground = worldConfig.machinegroundInfo;
    float x = worldConfig.isVip() ? FIRST_VIP_ENTRANCE : 0;
    // Has to come first: with a gate back, it moves x to the right, and tiles, lamps and entrances
    // are all placed from this x.
    if (!worldConfig.isVip()) addGates(x);
    addStreetTiles(x);
    if (!worldConfig.isVip()) addLamps(x);
    for (const SlotsThemeMachine& machine : worldConfig.UIConfig.NormalConfig) {
        const auto item = createSlotsThemeEntranceItem(machine);
        street_->add(item, ENTRANCES)->setPosition(x, ground.offsetY);
        itemList_.push_back(item);
        x += ground.offsetX;
    }

    // Limits scrolling so that the end of the street stays at the edge of the screen, whatever its width.
    const float hidden = std::max(0.0F, streetEnd() - size().width) / ground.speed;
    // Example with worldOriginalPos.x at 0: a street that ends at 2000 on a screen 960 wide hides
    // 1040. At a speed of 1.3, scrolling by 800 brings its end to the edge, so the content must be
    // at least 960 + 800 = 1760 wide. A wider worldSize is kept.
    Size inner = worldConfig.worldSize;
    inner.width = std::max(inner.width, size().width + hidden);
    scroll_->setInnerSize(inner);
}

Ref<SlotsThemeEntranceItem> KZHallContentView::createSlotsThemeEntranceItem(
    const SlotsThemeMachine& machine) const {
    if (worldConfig.isVip()) return create<SlotsThemeVipEntranceItem>(worldConfig, machine);
    return create<SlotsThemeEntranceItem>(worldConfig, machine);
}

// The right end of the street before any scrolling. Outside VIP worlds, the next gate stands one
// distance beyond the last entrance, hence the extra offsetX. The world needs at least one
// machine, as back() requires a list that isn't empty.
float KZHallContentView::streetEnd() const {
    const auto& ground = worldConfig.machinegroundInfo;
    const float last = itemList_.back()->position().x;
    return ground.x + last + HALF_GATE_WIDTH + (worldConfig.isVip() ? 0 : ground.offsetX);
}

void KZHallContentView::addGates(float& firstEntrance) {
    const auto& ground = worldConfig.machinegroundInfo;
    const int world = themeGame().getCurrentWorldId();
    const auto nameOf = [](int id) {
        const SlotsThemeWorldInfo* info = themeGame().getWorldInfoById(id);
        // An ID without a world gives an empty name.
        return info ? info->worldName : std::string();
    };
    if (world > 1) {
        const auto back =
            street_->add(create<SlotsThemeWorldGate>(worldConfig, nameOf(world - 1)), ENTRANCES);
        back->setPosition(ground.foreWorldPos);
        firstEntrance = ground.foreWorldPos.x + ground.offsetX;
    }
    // The last unlocked world still gets a gate, but without the name of a next world. With
    // unlockedMap at 6, the gate of world 5 leads to world 6, and that of world 6 has no name.
    const bool isLast = world >= themeGame().gameConfig.unlockedMap;
    const auto next =
        street_->add(create<SlotsThemeWorldGate>(worldConfig, isLast ? "" : nameOf(world + 1)), ENTRANCES);
    // The entrances take places 0 to 4, so the gate gets place 5. With the first entrance at 0 and
    // a distance of 300, that is 1500.
    next->setPosition(firstEntrance + MACHINE_COUNT * ground.offsetX, ground.nextWorldY);
}

// Adds street tiles from beyond the left edge of the widest screen to beyond the right one.
void KZHallContentView::addStreetTiles(float firstEntrance) {
    constexpr int BEFORE = 3;
    constexpr int PIECES = 14;
    for (int i = 0; i < PIECES; ++i) {
        auto piece = street_->add(create<Sprite>("slotsThemeStreet.png"), STREET_TILES);
        piece->setAnchor(0, 0);
        // The tiles cover the street from 1500 before the first entrance to 5500 after it.
        piece->setPosition(firstEntrance + static_cast<float>(i - BEFORE) * STREET_TILE_WIDTH, STREET_Y);
    }
}

void KZHallContentView::addLamps(float firstEntrance) {
    for (int group = 0; group < MACHINE_COUNT; ++group) {
        const float x = firstEntrance + static_cast<float>(group) * worldConfig.machinegroundInfo.offsetX;
        // The places are relative to the group's entrance. refreshLamps() lights lamps by index,
        // so the order of these two loops decides which level a lamp stands for.
        for (const Point& place : worldConfig.levelIcon.pos) {
            auto lamp = street_->add(create<Sprite>(worldConfig.levelIcon.imageOff), LAMPS);
            lamp->setPosition(Point{x, LAMPS_Y} + place);
            lamps_.push_back(lamp);
        }
    }
    refreshLamps();
}

void KZHallContentView::refreshLamps() {
    // Counts on each world having as many lamps as this one. With 20 lamps, world 2 starts at
    // level 21, so a player at level 23 has 3 lit lamps here.
    const int first = (themeGame().getCurrentWorldId() - 1) * static_cast<int>(lamps_.size()) + 1;
    const int lit = themeGame().getCurrentLevel() - first + 1;
    for (std::size_t i = 0; i < lamps_.size(); ++i) {
        // Compared as signed numbers, because lit is zero or negative for a player below this
        // world's first level. No lamp is lit then; an unsigned comparison could light them all.
        const bool isLit = static_cast<int>(i) < lit;
        lamps_[i]->setPicture(isLit ? worldConfig.levelIcon.imageOn : worldConfig.levelIcon.imageOff);
    }
}

void KZHallContentView::scrollToItem(double entrance) {
    // With the first entrance at 300 and a distance of 300, entrance 2.5 is at 300 + 1.5 * 300 =
    // 750. In a world 3000 wide, that is 25 percent.
    const double x = itemList_.front()->position().x + (entrance - 1) * worldConfig.machinegroundInfo.offsetX;
    scroll_->jumpToPercent(x / worldConfig.worldSize.width * 100);
}

// ---- updates ---------------------------------------------------------------------------------------------

void KZHallContentView::refreshItemState() {
    for (const auto& item : itemList_) item->refreshState();
}

void KZHallContentView::receiveJackpotListMessage() {
    // Entrances are matched to jackpots by name. One without jackpot data keeps the value it
    // shows.
    for (const auto& item : itemList_)
        if (const auto* jackpot = gameData().getMachineJackpotInfo(item->getName()))
            item->refreshJackpotValue(*jackpot);
}

}  // namespace slots
