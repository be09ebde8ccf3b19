#include "Slots/App/View/Public/SlotsPayTableWidget.h"

#include <algorithm>

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered = PayTables::all().add<SlotsPayTableWidget>("SlotsPayTableWidget");

constexpr Color SHADE{0, 0, 0, 180};
constexpr float ARROW_MARGIN = 100;  // from the screen's edge

}  // namespace

SlotsPayTableWidget::SlotsPayTableWidget(SlotsBaseGameView& gameView) : delegate(gameView) {}

void SlotsPayTableWidget::loadUI() {
    const Size screen = screenSize();
    const Point center = screen.center();
    lastPageIndex = std::max(config().payTablePageCount, 1);
    setSize(screen);
    setAnchor(0.5F, 0.5F);
    setFill(SHADE);
    setTouchEnabled(true);

    payTableBg = add(create<Sprite>(getPayTableBgPath()));
    payTableBg->setPosition(center + config().payTablePosition);
    preButton = addButton("back", Point{ARROW_MARGIN, center.y} + config().payTablePrePos,
                          [this] { turnTo(pageIndex - 1); });
    nextButton = addButton("next", Point{screen.width - ARROW_MARGIN, center.y} + config().payTableNextPos,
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

std::string SlotsPayTableWidget::getPayTableBgPath() const {
    return delegate.machinePicture("Slots_paytable" + std::to_string(pageIndex) + ".png");
}

void SlotsPayTableWidget::refreshContent() {
    payTableBg->setPicture(getPayTableBgPath());
}

void SlotsPayTableWidget::refreshUI() {
    refreshContent();
    preButton->setVisible(pageIndex > 1);
    nextButton->setVisible(pageIndex < lastPageIndex);
}

void SlotsPayTableWidget::turnTo(int page) {
    if (page < 1 || page > lastPageIndex) return;
    pageIndex = page;
    refreshUI();
}

}  // namespace slots
