#include "Slots/App/View/Tournament/SlotsTournamentPage.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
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
constexpr Size PICTURE{126, 92};
constexpr float LARGE = 25;
constexpr float GAP = 14;  // between posters
constexpr Id LEVEL_PICTURES = 3;
constexpr Size LAYOUT{960, 640};
constexpr float CORNER = 26;  // of the bars' pictures

// Bars and lists grow with the screen, buttons and words only move.
void spread(Node& parent, float wider, float higher) {
    for (const auto& child : parent.children()) {
        child->setPosition(child->position().x * wider, child->position().y * higher);
        if (std::dynamic_pointer_cast<Button>(child) || std::dynamic_pointer_cast<Label>(child)) continue;
        const auto bar = std::dynamic_pointer_cast<Sprite>(child);
        if (bar) bar->setSlice(CORNER, CORNER, CORNER, CORNER);
        child->setSize({child->size().width * wider, child->size().height * (bar ? 1 : higher)});
        spread(*child, wider, bar ? 1 : higher);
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

std::string raceLengthText(int seconds) {
    constexpr int USUAL = 600;
    return host::TimeUtility::getTimeStringFromSeconds(seconds < 0 ? USUAL : seconds);
}

SlotsMachineInfo timeLimitLevel(Id level) {
    SlotsMachineInfo machine;
    machine.machineName = "tournamentCowboy" + std::to_string(std::clamp<Id>(level + 1, 1, LEVEL_PICTURES));
    machine.machineShowName = I18N("Level") + " " + std::to_string(level + 1);
    return machine;
}

std::string raceHall(Id raceId) {
    return "Slots/tournament/SlotsTournament_bg" + std::to_string(raceId) + ".png";
}

Color raceColor(Id raceId) {
    constexpr std::array<Color, 5> COLORS{
        {{132, 70, 255}, {240, 40, 180}, {255, 172, 30}, {50, 130, 255}, {38, 196, 92}}};
    return COLORS.at(static_cast<std::size_t>(raceId) < COLORS.size() ? static_cast<std::size_t>(raceId) : 0);
}

Color placeColor(int rank) {
    constexpr std::array<Color, 4> COLORS{{{255, 184, 24}, {168, 190, 236}, {226, 130, 66}, {96, 74, 190}}};
    return COLORS.at(static_cast<std::size_t>(std::clamp(rank, 1, 4) - 1));
}

// ---- building --------------------------------------------------------------------------------------------

void SlotsTournamentPage::init() {
    sheet_ = SheetInUse(SHEET);
    setSize(screenSize());
    setTouchEnabled(true);  // the hall lies below
    BaseGameView::init();
    onBackKey(*this, [this] { onBack(); });
}

void SlotsTournamentPage::loadUI() {
    hall_ = add(create<Sprite>(raceHall(0)), -2);
    hall_->setPosition(screenSize().center());
    mainWidget = add(GameUtil::widgetFromLayoutFile(getWidgetJsonName()));
    spread(*mainWidget, screenSize().width / LAYOUT.width, screenSize().height / LAYOUT.height);
    if (const auto footer = mainWidget->findByName("footer")) footer->setY(footer->size().height / 2);
    host::localizeTexts(*mainWidget);
    topBar = addBackBar(*this, [this] { onBack(); });
    topBar->setIsShowChipsOnly(true);
}

void SlotsTournamentPage::showHall(Id raceId) {
    hall_->setPicture(raceHall(raceId));
}

// ---- the list --------------------------------------------------------------------------------------------

void SlotsTournamentPage::makeList(Node& area) {
    list = area.add(create<ScrollView>(area.size(), ScrollView::Direction::Vertical));
    list->setClipping(true);
}

void SlotsTournamentPage::clearRows() {
    list->content()->removeChildren();
    list->setInnerSize(list->size());
    rowCount_ = 0;
}

Ref<Node> SlotsTournamentPage::addRow(Color light, std::function<void()> onTap) {
    const std::string ground =
        rowCount_ % 2 == 0 ? "Slots_tournament_item_bg.png" : "Slots_tournament_item_bg2.png";
    const auto row = list->content()->add(create<Button>());
    row->setPictures(ground, onTap ? "SlotsTournament_item_bg_on.png" : ground);
    row->setSize({list->size().width, ROW_HEIGHT});
    row->setAnchor(0, 1);
    const auto shine = row->add(create<Sprite>("Slots_tournament_row_light.png"));
    shine->setAnchor(0, 0.5F);
    shine->setPosition(7, ROW_HEIGHT / 2);
    shine->setColor(light);
    if (onTap) {
        row->onTap(std::move(onTap));
    } else {
        row->setTouchEnabled(false);
    }
    ++rowCount_;
    const float height = std::max(list->size().height, static_cast<float>(rowCount_) * ROW_HEIGHT);
    list->setInnerSize({list->size().width, height});
    float top = height;
    for (const auto& earlier : list->content()->children()) {
        earlier->setPosition(0, top);
        top -= ROW_HEIGHT;
    }
    return row;
}

// Where more follow, the screen's edge cuts one of them: nobody drags a list that looks complete.
float SlotsTournamentPage::posterScale(Size poster, std::size_t count) const {
    constexpr float LOOKS_IN = 0.3F, HARDLY = 0.2F;
    const float scale = std::min(1.F, list->size().height / poster.height);
    const float room = screenSize().width - list->worldPosition().x;
    const float seen = room / (poster.width * scale + GAP);
    const float whole = std::round(seen);
    if (static_cast<float>(count) <= whole || std::abs(seen - whole) > HARDLY) return scale;
    return (room / (whole + LOOKS_IN) - GAP) / poster.width;
}

Ref<Node> SlotsTournamentPage::addPoster(const std::string& ground, std::function<void()> onTap) {
    const auto poster = list->content()->add(create<Button>(ground + ".png", ground + "_on.png"));
    poster->setAnchor(0.5F, 0.5F);
    poster->onTap(std::move(onTap));
    const auto posters = list->content()->children();
    const float scale = posterScale(poster->size(), posters.size());
    const float pitch = poster->size().width * scale + GAP;
    const float width = pitch * static_cast<float>(posters.size()) - GAP;
    list->setInnerSize({std::max(width, list->size().width), list->size().height});
    float x = (list->innerSize().width - width + pitch - GAP) / 2;
    for (const auto& each : posters) {
        each->setScale(scale);
        each->setPosition(x, list->size().height / 2);
        x += pitch;
    }
    return poster;
}

Ref<Node> SlotsTournamentPage::dressPoster(Node& poster, const SlotsMachineInfo& machine, Color light) {
    const auto shine = poster.add(create<Sprite>("Slots_tournament_card_light.png"));
    shine->setPosition(poster.size().center());
    shine->setColor(light);
    const auto picture = poster.add(createMachinePicture(machine, {232, 169}));
    picture->setAnchor(0.5F, 1);
    picture->setPosition(poster.size().width / 2, poster.size().height - 18);
    return picture;
}

Ref<Label> SlotsTournamentPage::writeOn(Node& poster, const std::string& text, Point middle, float fontSize,
                                        Color color) {
    const auto label = poster.add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), fontSize));
    label->setPosition(middle);
    label->setMaxWidth(200);
    label->setColor(color);
    return label;
}

Ref<Label> SlotsTournamentPage::addText(Node& row, const std::string& text, const Cell& cell) {
    const auto label = row.add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), cell.fontSize));
    label->setAnchor(0, 0.5F);
    label->setMaxWidth(cell.width * row.size().width);
    label->setPosition(cell.x * row.size().width, row.size().height / 2 + cell.y);
    label->setColor(cell.color);
    if (cell.fontSize >= LARGE) label->setOutline(INK, 2.5F);
    return label;
}

void SlotsTournamentPage::addCaptions(Node& bar, float y,
                                      std::initializer_list<std::pair<const char*, float>> captions) {
    for (const auto& [caption, x] : captions)
        addText(bar, I18N(caption), {.x = x, .width = 0.18F, .y = y, .fontSize = 22, .color = PALE});
}

SlotsTournamentPage::Figure SlotsTournamentPage::addFigure(Node& row, const char* caption,
                                                           const std::string& value, float x, float width) {
    return {addText(row, I18N(caption), {.x = x, .width = width, .y = 22, .fontSize = 21, .color = PALE}),
            addText(row, value, {.x = x, .width = width, .y = -18, .fontSize = 30, .color = GOLD})};
}

Ref<Node> SlotsTournamentPage::prizeNumber(Chips prize, float width, float scale) {
    const auto number =
        create<BitmapLabel>("font/font_dailybonus_number_big.fnt", GameUtil::formatNumberWithFormat(prize));
    number->setAnchor(0.5F, 0.5F);
    number->setScale(std::min(scale, width / number->size().width));
    return number;
}

void SlotsTournamentPage::addPrize(Node& row, const std::string& caption, Chips prize) {
    const auto plate = row.add(create<Sprite>("Slots_tournament_prize_bg.png"));
    const Size size = plate->size();
    plate->setPosition(row.size().width - size.width / 2 - 14, row.size().height / 2);
    plate->add(create<Sprite>("Slots_tournament_cup.png"))->setPosition(38, size.height / 2);
    const float middle = size.height / 2, x = 0.62F * size.width;
    const auto value = plate->add(prizeNumber(prize, 160, 0.62F));
    value->setPosition(x, caption.empty() ? middle : middle - 10);
    if (prize == 0) value->setOpacity(110);
    if (caption.empty()) return;
    const auto title = plate->add(create<Label>(caption, GLOBAL_FONT_NAME_IOS(), 17));
    title->setPosition(x, middle + 21);
    title->setMaxWidth(150);
    title->setColor(PALE);
}

Ref<Node> SlotsTournamentPage::addMachinePicture(Node& row, const SlotsMachineInfo& machine) {
    const auto picture = row.add(createMachinePicture(machine, PICTURE));
    picture->setAnchor(0.5F, 0.5F);
    picture->setPosition(PICTURE.width / 2 + 16, row.size().height / 2);
    return picture;
}

// ---- waiting ---------------------------------------------------------------------------------------------

void SlotsTournamentPage::repeatWhenLost(const std::string& command, const std::function<void()>& ask) {
    constexpr double SECONDS_TO_RETRY = 3;
    using CommandResult = host::GameServiceErrorOrSuccessResponseMessage;
    listen<CommandResult>(host::events(), [this, command, ask](const CommandResult& result) {
        if (!result.succeeded && result.command == command) after(SECONDS_TO_RETRY, ask);
    });
}

void SlotsTournamentPage::showLoading(const std::string& tips) {
    if (list->findByTag(host::CommonLoadingWidget::NODE_TAG)) return;
    const auto ring = list->add(host::CommonLoadingWidget::create(list->size()), 100);
    ring->setTips(tips);
}

void SlotsTournamentPage::hideLoading() {
    if (const auto ring = list->findByTag(host::CommonLoadingWidget::NODE_TAG)) ring->remove();
}

}  // namespace slots
