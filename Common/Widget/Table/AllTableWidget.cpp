/*
 * Shows a scrolling grid of room levels, two tiles in a row, and reports the chosen one by name.
 * init() covers the screen, builds the background and asks createItem for each tile, which it then
 * places itself. One index from 0 links a tile's title, picture, minimum bet and room name. A tap
 * on a tile calls the delegate and closes the page; the close button and the back key close it
 * without a call.
 */
#include "Common/Widget/Table/AllTableWidget.h"

#include "Common/GameLog.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "engine/widgets/ScrollView.h"

namespace slots {
namespace {

constexpr std::array TITLES{"EMERALD", "RUBY", "SAPPHIRE", "TOPAZ", "AMETHYST", "DIAMOND"};
// createItem uses one index for TITLES and minBetTable, so both need the same length.
static_assert(TITLES.size() == AllTableWidget::LEVELS);

constexpr float ROW_HEIGHT = 118;
constexpr float TILE_WIDTH = 338;
constexpr const char* TEXT_FONT = "Helvetica Neue LT std-Medium";
constexpr const char* NUMBER_FONT = "Helvetica Neue LT std-Blackcondensed";
constexpr float ROW_SPACING = 10;
constexpr Color LIGHT_GREY{201, 199, 200};
constexpr Color GREY{170, 160, 162};
const std::string FOLDER = "Common/AllTableWidget/";

// Returns the level's wide picture. If the main picture is upright, the wide one has an "s" in its name.
std::string levelPicture(const std::string& module, std::size_t index) {
    const std::string name = module + "/Hall/" + module + "_level" + std::to_string(index + 1);
    // The sprite is made just to measure the picture and is not added to a node. For module "x"
    // and index 0, an upright "x/Hall/x_level1.png" leads to "x/Hall/x_level1s.png"; a square one
    // counts as wide.
    const Size size = create<Sprite>(name + ".png")->size();
    return name + (size.height > size.width ? "s.png" : ".png");
}

void addText(Node& item, const std::string& text, const char* font, float size, Color color, Point place) {
    const auto label = item.add(create<Label>(text, font, size));
    label->setColor(color);
    label->setAnchor(0, 0.5F);
    label->setPosition(place);
}

}  // namespace

void AllTableWidget::init() {
    printAppStateMessage("AllTableWidget {}", args_.moduleName);
    // Must come first, since it sets the size whose centre places the background.
    coverScreen(*this);
    const auto background = add(create<Sprite>(FOLDER + "alltable_bg.png"));
    background->setPosition(size().center());
    const Size box = background->size();
    const auto logo = background->add(create<Sprite>(FOLDER + "alltable_logo.png"));
    logo->setPosition(box.width / 2, box.height - 72);

    const Size area{box.width - 40, box.height - 100};
    const auto list = background->add(create<ScrollView>(area, ScrollView::Direction::Vertical));
    list->setClipping(true);
    list->setPosition(20, -30);
    // Three rows and the two gaps between them: 128 * 6 / 2 - 10 = 374. The formula relies on an
    // even number of levels.
    list->setInnerSize({area.width, (ROW_HEIGHT + ROW_SPACING) * LEVELS / 2 - ROW_SPACING});
    // The free width is shared by two margins, so the right tile ends at the area's edge. An area
    // 776 wide gives a margin of 50 and tile centres at 219 and 607.
    const float margin = (area.width - 2 * TILE_WIDTH) / 2;  // to the left of each tile
    for (std::size_t index = 0; index < LEVELS; ++index) {
        const auto item = list->content()->add(createItem(index));
        const auto row = static_cast<float>(index / 2);
        const auto column = static_cast<float>(index % 2);
        // Rows count from the top while y grows upwards: the centres are at 315, 187 and 59 in the
        // inner height of 374.
        item->setPosition(margin + TILE_WIDTH / 2 + column * (TILE_WIDTH + margin),
                          list->innerSize().height - ROW_HEIGHT / 2 - row * (ROW_HEIGHT + ROW_SPACING));
    }

    const auto close = background->add(
        create<Button>("Common/common_button_close_normal.png", "Common/common_button_close_on.png"));
    close->setName("tablesClose");
    close->setPosition(box.width - 30, box.height - 30);
    close->onTap([this] { remove(); });
    onBackKey(*this, [this] {
        printTestMessage("all room close");
        remove();
    });
}

// Builds a tile without placing it. The picture is forced to 150 by 114 and so fills x from 0 to
// 150; the texts start at 165.
Ref<Node> AllTableWidget::createItem(std::size_t index) {
    printAppStateMessage("AllTableItem {}", TITLES.at(index));
    const auto item = create<Button>(FOLDER + "alltable_item_bg.png", FOLDER + "alltable_item_bg_on.png");
    item->setName("level" + std::to_string(index + 1));
    const Size box = item->size();
    const auto picture = item->add(create<Sprite>(levelPicture(args_.moduleName, index)));
    picture->setSize({150, 114});
    picture->setPosition(75, box.height / 2);
    addText(*item, I18N(TITLES.at(index)), TEXT_FONT, 25, LIGHT_GREY, {165, box.height - 32});
    addText(*item, I18N("MIN CHIPS:"), TEXT_FONT, 20, GREY, {165, 58});
    addText(*item, std::to_string(args_.minBetTable.at(index)), NUMBER_FONT, 25, LIGHT_GREY, {165, 30});
    item->onTap([this, index] { onItemClicked(index); });
    return item;
}

void AllTableWidget::onItemClicked(std::size_t index) {
    // Index 0 is reported as "level1". The call uses a local copy of the delegate, which lasts
    // until the call returns. Without a delegate the page just closes.
    if (const auto chosen = args_.delegate) chosen("level" + std::to_string(index + 1));
    remove();
}

}  // namespace slots
