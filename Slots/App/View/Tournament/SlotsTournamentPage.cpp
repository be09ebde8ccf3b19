#include "Slots/App/View/Tournament/SlotsTournamentPage.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Public/SlotsMachinePicture.h"
#include "engine/widgets/ScrollView.h"
#include "host/HostEvents.h"
#include "host/platform/TimeUtility.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallTopBarWidget.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
namespace {
constexpr const char* SHEET = "Slots/tournament/SlotsTournament.plist";
constexpr Color OUTLINE{24, 8, 52};  // of large text
constexpr float MIN_OUTLINED_FONT_SIZE = 25;
constexpr Size LAYOUT_SIZE{960, 640};
constexpr float CORNER_SIZE = 26;  // corner that is not stretched in the pictures of the bars

// Fits a layout to the screen: bars and lists are stretched, buttons and labels are only moved.
void stretchLayout(Node& parent, float extraWidth, float heightScale) {
    const float widthScale = parent.size().width / (parent.size().width - extraWidth);
    for (const auto& child : parent.children()) {
        const Point place = child->position();
        if (std::dynamic_pointer_cast<Button>(child) || std::dynamic_pointer_cast<Label>(child)) {
            child->setPosition(place.x * widthScale, place.y * heightScale);
            continue;
        }
        const auto bar = std::dynamic_pointer_cast<Sprite>(child);
        if (bar) bar->setSlice(CORNER_SIZE, CORNER_SIZE, CORNER_SIZE, CORNER_SIZE);
        child->setPosition(place.x + child->anchor().x * extraWidth, place.y * heightScale);
        child->setSize({child->size().width + extraWidth, child->size().height * (bar ? 1 : heightScale)});
        stretchLayout(*child, extraWidth, bar ? 1 : heightScale);
    }
}
}  // namespace

Ref<host::HallTopBarWidget> addBackBar(Node& page, std::function<void()> onBack) {
    auto bar = page.add(host::HallTopBarWidget::create(), 1);
    bar->setPosition(0, screenSize().height - host::HallTopBarHeight);
    bar->setBackButtonImage("Common/common_button_back_normal.png", "Common/common_button_back_on.png");
    bar->setBackButtonListener(std::move(onBack));
    return bar;
}

std::string tournamentLengthText(int seconds) {
    constexpr int DEFAULT_SECONDS = 600;
    return host::TimeUtility::getTimeStringFromSeconds(seconds < 0 ? DEFAULT_SECONDS : seconds);
}

SlotsMachineInfo createTimeLimitLevel(Id level) {
    SlotsMachineInfo machine;
    machine.machineName = "tournamentCowboy";
    machine.machineShowName = "Level" + std::to_string(level + 1);
    return machine;
}

std::optional<SlotsMachineInfo> tournamentMachine(Id machine, std::optional<Id> level) {
    if (level) return createTimeLimitLevel(*level);
    const SlotsMachineInfo* info = gameData().getMachineInfoById(machine);
    return info ? std::optional(*info) : std::nullopt;
}

Ref<Node> addTournamentPicture(Node& parent, const SlotsMachineInfo& machine, Point place) {
    constexpr Size PICTURE{150, 100};
    const auto picture = parent.add(createMachinePicture(machine, PICTURE));
    picture->setAnchor(0, 0.5F);
    picture->setPosition(place);
    return picture;
}

std::string descriptionOf(const SlotsTournamentLevelInfo& level) {
    switch (level.raceType) {
        case SLOTS_TOURNAMENT_TYPE_DURABLE:
            return formatText(I18N("Max Top %d Wins!"), {std::to_string(level.rankingCount)});
        case SLOTS_TOURNAMENT_TYPE_DURABLE_FL:
            return I18N("First and Last Wins!");
        case SLOTS_TOURNAMENT_TYPE_TIMELIMIT:
            return I18N("Top 1 Wins!");
        default:
            return "";
    }
}

std::string priceText(Chips chips) {
    return "$" + GameUtil::formatNumberWithFormat(chips);
}

// ---- building --------------------------------------------------------------------------------------------

void SlotsTournamentPage::init() {
    sheet_ = ScopedSpriteSheet(SHEET);
    setSize(screenSize());
    setTouchEnabled(true);  // blocks touches to the lobby below
    BaseGameView::init();
}

void SlotsTournamentPage::loadUI() {
    add(create<Sprite>("Hall/HallRes/hall_background.png"), -2)->setPosition(screenSize().center());
    mainWidget = add(GameUtil::widgetFromLayoutFile(getWidgetJsonName()));
    mainWidget->setSize(screenSize());
    stretchLayout(*mainWidget, screenSize().width - LAYOUT_SIZE.width,
                  screenSize().height / LAYOUT_SIZE.height);
    if (const auto footer = mainWidget->findByName("footer")) footer->setY(footer->size().height / 2);
    host::localizeTexts(*mainWidget);
    topBar = addBackBar(*this, [this] { onBack(); });
    topBar->setIsShowChipsOnly(true);
}

// ---- the list --------------------------------------------------------------------------------------------

void SlotsTournamentPage::createList(Node& area) {
    list = area.add(create<ScrollView>(area.size(), ScrollView::Direction::Vertical));
    list->setClipping(true);
}

void SlotsTournamentPage::addShadows(Node& area) {
    shadows_ = area.add(create<Node>(), 1);
    shadows_->setVisible(false);
    for (const bool isUpper : {true, false}) {
        const auto shadow = shadows_->add(create<Sprite>("Slots_tournament_item_shadow_down.png"));
        const float height = shadow->size().height;
        shadow->setSlice(CORNER_SIZE, 0, CORNER_SIZE, 0);
        shadow->setSize({area.size().width, height});
        shadow->setPosition(area.size().width / 2, isUpper ? area.size().height - height / 2 : height / 2);
        if (isUpper) shadow->setScale(1, -1);
    }
}

void SlotsTournamentPage::clearRows() {
    list->content()->removeChildren();
    list->setInnerSize(list->size());
    rowCount_ = 0;
}

Ref<Node> SlotsTournamentPage::addRow(std::function<void()> onTap) {
    const std::string background =
        rowCount_ % 2 == 0 ? "Slots_tournament_item_bg.png" : "Slots_tournament_item_bg2.png";
    const auto row = list->content()->add(create<Button>());
    row->setPictures(background, onTap ? "SlotsTournament_item_bg_on.png" : background);
    row->setSize({list->size().width, rowHeight()});
    row->setAnchor(0, 1);
    if (onTap) {
        row->onTap(std::move(onTap));
        // Ignores repeated taps on a poster or on a row of another page, where this row may appear.
        row->setCostly(true);
    } else {
        row->setTouchEnabled(false);
    }
    ++rowCount_;
    const float height = std::max(list->size().height, static_cast<float>(rowCount_) * rowHeight());
    list->setInnerSize({list->size().width, height});
    if (shadows_) shadows_->setVisible(height > list->size().height);
    float top = height;
    for (const auto& earlier : list->content()->children()) {
        earlier->setPosition(0, top);
        top -= rowHeight();
    }
    return row;
}

Ref<Label> SlotsTournamentPage::addText(Node& row, const std::string& text, const Cell& cell) {
    const auto label = row.add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), cell.fontSize));
    label->setAnchor(0, 0.5F);
    label->setMaxWidth(cell.width * row.size().width);
    label->setPosition(cell.x * row.size().width, row.size().height / 2 + cell.y);
    label->setColor(cell.color);
    if (cell.fontSize >= MIN_OUTLINED_FONT_SIZE) label->setOutline(OUTLINE, 2.5F);
    return label;
}

void SlotsTournamentPage::addCaptions(Node& bar, float y,
                                      std::initializer_list<std::pair<const char*, float>> captions) {
    for (const auto& [caption, x] : captions) addText(bar, I18N(caption), {.x = x, .width = 0.18F, .y = y});
}

Ref<Label> SlotsTournamentPage::addCaptionedValue(Node& row, const std::string& caption,
                                                  const std::string& value, Cell cell) {
    addText(row, caption, {.x = cell.x, .width = cell.width, .y = 22});
    cell.y = -18;
    cell.fontSize = 35;
    return addText(row, value, cell);
}

Ref<Node> SlotsTournamentPage::addMachinePicture(Node& row, const SlotsMachineInfo& machine) {
    return addTournamentPicture(row, machine, {8, row.size().height / 2});
}

void SlotsTournamentPage::addTypeBadge(Node& row, const std::string& name, float x, float y) {
    constexpr float WIDTH = 0.7F;
    const auto badge = row.add(create<Sprite>("Slots_history_type_bg.png"));
    const float half = badge->size().width * WIDTH / 2;
    badge->setScaleX(WIDTH);
    badge->setPosition(x * row.size().width + half, row.size().height / 2 + y);
    const auto label = row.add(create<Label>(name, GLOBAL_FONT_NAME_IOS(), 20));
    label->setPosition(badge->position());
    label->setMaxWidth(2 * half - 12);
}

// ---- loading ---------------------------------------------------------------------------------------------

void SlotsTournamentPage::showLoading(const std::string& tips) {
    if (list->findByTag(host::CommonLoadingWidget::NODE_TAG)) return;
    const auto ring = list->add(host::CommonLoadingWidget::create(list->size()), 100);
    ring->setPosition(list->size().center());
    ring->setTips(tips);
}

void SlotsTournamentPage::hideLoading() {
    if (const auto ring = list->findByTag(host::CommonLoadingWidget::NODE_TAG)) ring->remove();
}

}  // namespace slots
