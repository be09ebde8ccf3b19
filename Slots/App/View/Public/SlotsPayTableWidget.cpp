#include "Slots/App/View/Public/SlotsPayTableWidget.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered = PayTables::all().add<SlotsPayTableWidget>("SlotsPayTableWidget");

constexpr Color SHADE{0, 0, 0, 180};
constexpr float ARROW_MARGIN = 100;  // from the edge of the screen
constexpr float UNIT_LABEL_Y = 36;

// Returns the common pages: wins, special symbols with their rules, and lines.
std::vector<std::vector<PayTablePicture>> commonPages() {
    constexpr float COLUMN = 230, SYMBOL = 60;
    struct Special {
        int symbol;
        const char* text;
        float textY;
    };
    std::vector<Special> specials{{config().bonusElementId, "Slots_paytable1_bonus.png", -95},
                                  {config().wildElementId, "Slots_paytable1_wild.png", -85},
                                  {config().scatterElementId, "Slots_paytable1_scatter.png", -100}};
    std::erase_if(specials, [](const Special& special) { return special.symbol < 0; });
    std::vector<PayTablePicture> rules;
    float x = -COLUMN * (static_cast<float>(specials.size()) - 1) / 2;
    for (const auto& [symbol, text, textY] : specials) {
        rules.push_back({"Slots_" + std::to_string(symbol) + ".png", {x, SYMBOL}});
        rules.push_back({text, {x, textY}});
        x += COLUMN;
    }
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
    placePage(gameView, page, config().room.payTable.place);
    gameView.addOpenPage(page);
    return page;
}

void SlotsPayTableWidget::close() {
    removeChild();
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
    addUnitLabel();
    preButton = addButton("back", Point{ARROW_MARGIN, center.y} + config().payTablePrePos,
                          [this] { showPage(pageIndex - 1); });
    nextButton = addButton("next", Point{screen.width - ARROW_MARGIN, center.y} + config().payTableNextPos,
                           [this] { showPage(pageIndex + 1); });
    closeButton = addButton("close", {}, [this] { delegate.control->closePayTableView(); });
    const Point corner = payTableBg->size().center() - closeButton->size().center();
    closeButton->setPosition(center + corner + config().payTableClosePos);
    onBackKey(*this, [this] { delegate.control->closePayTableView(); });
    refreshUI();
}

// Shows the value of "x 1" for the current bet, in a field like those of the bottom bar. The value can't
// become outdated, as a change of the bet closes the page.
void SlotsPayTableWidget::addUnitLabel() {
    const Chips unit = state().getTotalBet() / state().creditsPerSpin();
    unit_ = payTableBg->add(create<Sprite>("slots_field_total.png"), 2);
    unit_->setPosition(Point{payTableBg->size().width / 2, UNIT_LABEL_Y} + config().payTableUnit.position);
    const auto text = unit_->add(
        create<Label>("x 1 = " + GameUtil::formatNumberWithFormat(unit), GLOBAL_FONT_NAME_IOS(), 24.0F));
    text->setPosition(unit_->size().center());
    text->setMaxWidth(unit_->size().width - 16);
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
    const std::string pageFile = pagePicture(pageIndex);
    if (Engine::get().files().exists(pageFile)) return pageFile;
    const auto& backgrounds = config().payTableBackgrounds;
    if (backgrounds.empty()) return machineResource("Slots_paytable_bg.png");
    return backgrounds[std::min(static_cast<std::size_t>(pageIndex), backgrounds.size()) - 1];
}

void SlotsPayTableWidget::refreshContent() {
    payTableBg->setPicture(getPayTableBgPath());
    contentLayer_->removeChildren();
    const auto page = static_cast<std::size_t>(pageIndex - 1);
    if (page >= pages_.size() || Engine::get().files().exists(pagePicture(pageIndex))) return;
    for (const PayTablePicture& picture : pages_[page]) {
        if (picture.ofOwnBar && !edition().showsOwnBar()) continue;
        const auto sprite = contentLayer_->add(create<Sprite>(picture.name), picture.z);
        sprite->setPosition(payTableBg->size().center() + picture.position);
        sprite->setScale(picture.scale);
    }
}

// Prefetches the pictures of the next page, so that the player doesn't wait for them.
void SlotsPayTableWidget::prefetchNextPage() const {
    Pictures& pictures = Engine::get().pictures();
    const std::string pageFile = pagePicture(pageIndex + 1);
    if (Engine::get().files().exists(pageFile)) return pictures.prefetch(pageFile);
    const auto next = static_cast<std::size_t>(pageIndex);
    if (next >= pages_.size()) return;
    for (const PayTablePicture& picture : pages_[next]) pictures.prefetch(picture.name);
}

void SlotsPayTableWidget::refreshUI() {
    refreshContent();
    prefetchNextPage();
    preButton->setVisible(pageIndex > 1);
    nextButton->setVisible(pageIndex < lastPageIndex);
    unit_->setVisible(pageIndex == config().payTableUnit.page);
}

void SlotsPayTableWidget::showPage(int page) {
    if (page < 1 || page > lastPageIndex) return;
    pageIndex = page;
    refreshUI();
}

}  // namespace slots
