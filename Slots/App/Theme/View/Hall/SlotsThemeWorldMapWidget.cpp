#include "Slots/App/Theme/View/Hall/SlotsThemeWorldMapWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"
#include "Slots/App/Theme/View/Hall/ThemeScreens.h"
#include "engine/widgets/ScrollView.h"

namespace slots {
namespace {

constexpr Size LIST{750, 425};
constexpr Size ROW{760, 140};
constexpr float NAME_WIDTH = 260;
constexpr Color UNAVAILABLE_TINT{100, 100, 100, 255};

// Returns the title of a world: "Frozen World" for FrozenWorld.
std::string titleOf(const std::string& worldName) {
    if (worldName == VIP_WORLD) return I18N("VIP World");
    return I18N(worldName.substr(0, worldName.rfind("World")) + " World");
}

Ref<Sprite> addCentred(Node& row, const std::string& picture, Point at, int z) {
    auto sprite = row.add(create<Sprite>(picture), z);
    sprite->setPosition(at);
    return sprite;
}

}  // namespace

void SlotsThemeWorldMapWidget::init() {
    const auto& map = themeGame().gameConfig.worldMapInfo;
    sheet_ = ScopedSpriteSheet(map.sheet + ".plist");
    setSize(screenSize());
    const auto board = addCentred(*this, map.backgroundImage, size().center(), 0);
    const Size box = board->size();
    auto title = board->add(create<Label>(I18N("World Map"), GLOBAL_FONT_NAME_IOS(), 44.0F), 1);
    title->setPosition(box.width / 2, box.height - 60);
    title->setMaxWidth(360);
    title->setColor(Color{255, 232, 130, 255});
    title->setOutline(Color{70, 20, 10, 255}, 3.5F);
    addPageButton(*board, "close", map.closeButton, {box.width - 40, box.height - 40}, close_);
    onBackKey(*this, close_);
    addRows(*board);
}

void SlotsThemeWorldMapWidget::addRows(Node& board) {
    const auto& rows = themeGame().gameConfig.worldMapInfo.mapList;
    const auto list = board.add(create<ScrollView>(LIST, ScrollView::Direction::Vertical));
    list->setPosition((board.size().width - LIST.width) / 2, 15);
    list->setClipping(true);
    const float height = ROW.height * static_cast<float>(rows.size());
    list->setInnerSize({LIST.width, height});
    float y = height - ROW.height / 2;
    for (const SlotsThemeMapRow& world : rows) {
        list->content()->add(row(world))->setPosition(LIST.width / 2, y);
        y -= ROW.height;
    }
    list->jumpToPercent(0);
}

Ref<Node> SlotsThemeWorldMapWidget::row(const SlotsThemeMapRow& world) const {
    const auto& game = themeGame().gameConfig;
    const bool isVip = world.worldName == VIP_WORLD;
    const bool isComingSoon = !isVip && world.id > game.unlockedMap;
    constexpr float MIDDLE = ROW.height / 2;

    auto row = create<Node>();
    row->setName(world.worldName);
    row->setChangesPage(true);  // ignores the second tap of a double tap that opened the map
    row->setSize(ROW);
    row->setAnchor(0.5F, 0.5F);
    const auto picture = addCentred(*row, world.imageName, {}, 0);
    picture->setPosition(20 + picture->size().width / 2, MIDDLE);
    auto label = row->add(create<Label>(isComingSoon ? I18N("Coming soon!") : titleOf(world.worldName),
                                        GLOBAL_FONT_NAME_IOS(), 26.0F),
                          1);
    label->setPosition(picture->position());
    label->setOutline(Color{30, 8, 60, 255}, 2.5F);
    label->setMaxWidth(NAME_WIDTH);

    const Point place{600, MIDDLE};
    addCentred(*row, world.buttonBackground, place, 2);
    if (!isVip) {
        const auto button = addCentred(*row, world.button, place + world.pos, 1);
        if (isComingSoon) button->setColor(UNAVAILABLE_TINT);
    }
    if (!isComingSoon) row->onTap([name = world.worldName] { themePacks().downloadWorld(name); });
    return row;
}

}  // namespace slots
