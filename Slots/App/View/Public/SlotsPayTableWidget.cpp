#include "Slots/App/View/Public/SlotsPayTableWidget.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered = PayTables::all().add<SlotsPayTableWidget>("SlotsPayTableWidget");

constexpr Color SHADE{0, 0, 0, 180};
constexpr float ARROW = 100;  // from the edge of the screen

// The pays, the special symbols with their rules, the lines.
std::vector<std::vector<PayTablePicture>> commonPages() {
    constexpr float COLUMN = 230;
    std::vector<std::pair<int, const char*>> specials{
        {config().bonusElementId, "Slots_paytable2_bonus.png"},
        {config().wildElementId, "Slots_paytable2_wild.png"},
        {config().scatterElementId, "Slots_paytable0_scatter.png"}};
    std::erase_if(specials, [](const auto& special) { return special.first < 0; });
    const std::string jackpot = "Slots_paytable2_jackpot.png";  // how it is won
    const bool hasJackpot = Engine::get().pictures().hasFrame(jackpot);
    const float middle = hasJackpot ? -34 : -10;
    std::vector<PayTablePicture> rules;
    float x = -COLUMN * (static_cast<float>(specials.size()) - 1) / 2;
    for (const auto& [symbol, text] : specials) {
        const std::string picture = std::to_string(symbol) + ".png";
        rules.push_back({"Slots_paytable_card_" + picture, {x, middle}});
        rules.push_back({"Slots_" + picture, {x, middle + 94}});
        rules.push_back({text, {x, middle - 80}});
        x += COLUMN;
    }
    if (hasJackpot) rules.push_back({jackpot, {0, 184}});
    return {{{machineResource("Slots_paytable1_content.png")}},
            std::move(rules),
            {{machineResource("Slots_paytable3_content.png")}}};
}

}  // namespace

SlotsPayTableWidget::SlotsPayTableWidget(SlotsBaseGameView& gameView) : delegate(gameView) {}

Ref<SlotsPayTableWidget> SlotsPayTableWidget::open(SlotsBaseGameView& gameView) {
    auto page = SlotsGameFactory::createPayTableWidget(gameView);
    if (!page) return nullptr;
    page->setPosition(screenSize().center());
    gameView.lineView->setVisible(false);  // its lines would lie on a page inside the table
    placePage(gameView, page, config().room.payTable.place);
    return page;
}

void SlotsPayTableWidget::close() {
    removeChild();
    delegate.lineView->setVisible(true);
    remove();
}

void SlotsPayTableWidget::loadUI() {
    const Size screen = screenSize();
    const Point center = screen.center();
    pages_ = config().payTablePages.empty() ? commonPages() : config().payTablePages;
    lastPageIndex =
        config().payTablePageCount > 0 ? config().payTablePageCount : static_cast<int>(pages_.size());
    setSize(screen);
    setAnchor(0.5F, 0.5F);
    setFill(SHADE);
    setTouchEnabled(true);

    payTableBg = add(create<Sprite>(getPayTableBgPath()));
    payTableBg->setPosition(center + config().payTablePosition);
    contentLayer_ = payTableBg->add(create<Node>(), 1);
    preButton = addButton("back", Point{ARROW, center.y} + config().payTablePrePos,
                          [this] { turnTo(pageIndex - 1); });
    nextButton = addButton("next", Point{screen.width - ARROW, center.y} + config().payTableNextPos,
                           [this] { turnTo(pageIndex + 1); });
    closeButton = addButton("close", {}, [this] { delegate.control->closePayTableView(); });
    const Point corner = payTableBg->size().center() - closeButton->size().center();
    closeButton->setPosition(center + corner + config().payTableClosePos);
    onBackKey(*this, [this] { delegate.control->closePayTableView(); });
    refreshUI();
}

Ref<Button> SlotsPayTableWidget::addButton(const std::string& name, Point place,
                                           std::function<void()> onTap) {
    const Pictures& pictures = Engine::get().pictures();
    const std::string own = "Slots_btn_" + name;
    const bool isMirrored = name == "next" && !pictures.hasFrame(own + ".png");
    const std::string base = isMirrored ? "Slots_btn_back" : own;
    const std::string pressed = pictures.hasFrame(base + "_on.png") ? base + "_on.png" : "";
    const auto button = add(create<Button>(base + ".png", pressed));
    button->setName(name);
    if (isMirrored) button->setScaleX(-1);
    button->setPosition(place);
    button->onTap(std::move(onTap));
    return button;
}

std::string SlotsPayTableWidget::pagePicture(int page) const {
    return machineResource("Slots_paytable" + std::to_string(page) + ".png");
}

std::string SlotsPayTableWidget::getPayTableBgPath() const {
    const std::string whole = pagePicture(pageIndex);
    return Engine::get().files().exists(whole) ? whole : machineResource("Slots_paytable_bg.png");
}

void SlotsPayTableWidget::refreshContent() {
    payTableBg->setPicture(getPayTableBgPath());
    contentLayer_->removeChildren();
    const auto page = static_cast<std::size_t>(pageIndex - 1);
    if (page >= pages_.size() || Engine::get().files().exists(pagePicture(pageIndex))) return;
    for (const PayTablePicture& picture : pages_[page]) {
        contentLayer_->add(create<Sprite>(picture.name), picture.z)
            ->setPosition(payTableBg->size().center() + picture.place);
    }
}

// Whoever turns the page finds the next one there.
void SlotsPayTableWidget::expectNextPage() const {
    Pictures& pictures = Engine::get().pictures();
    const std::string whole = pagePicture(pageIndex + 1);
    if (Engine::get().files().exists(whole)) return pictures.expectOne(whole);
    const auto next = static_cast<std::size_t>(pageIndex);
    if (next >= pages_.size()) return;
    for (const PayTablePicture& picture : pages_[next]) pictures.expectOne(picture.name);
}

void SlotsPayTableWidget::refreshUI() {
    refreshContent();
    expectNextPage();
    preButton->setVisible(pageIndex > 1);
    nextButton->setVisible(pageIndex < lastPageIndex);
}

void SlotsPayTableWidget::turnTo(int page) {
    if (page < 1 || page > lastPageIndex) return;
    pageIndex = page;
    refreshUI();
}

}  // namespace slots
