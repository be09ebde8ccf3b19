#include "Common/BaseGameView.h"

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "engine/base/ClassName.h"

namespace slots {

void BaseGameView::init() {
    Panel::init();
    setWaitsForPictures(true);
    printAppStateFunctionCallLog("+ {}:ctor", className(typeid(*this)));
    loadUI();
}

void BaseGameView::onEnter() {
    Panel::onEnter();
    printAppStateFunctionCallLog("+ {}:onEnter", className(typeid(*this)));
}

void BaseGameView::onExit() {
    printAppStateFunctionCallLog("- {}:onExit", className(typeid(*this)));
    Panel::onExit();
}

void BaseGameView::loadUI() {
    const std::string layout = getWidgetJsonName();
    if (layout.empty()) return;
    mainWidget = GameUtil::widgetFromLayoutFile(layout);
    if (!mainWidget) return;
    add(mainWidget);
    // Fits only the layout's child "VisiblePanel" to the screen if there is one, otherwise the whole layout.
    Ref<Node> fitted = mainWidget->childByName("VisiblePanel");
    if (!fitted) fitted = mainWidget;
    // Moves the children along with the centre of the resized panel.
    const Point centerShift = screenSize().center() - fitted->size().center();
    for (const auto& child : fitted->children()) child->setPosition(child->position() + centerShift);
    fitted->setSize(screenSize());
    fitted->setAnchor(0.5F, 0.5F);
    fitted->setPosition(screenSize().center());
}

}  // namespace slots
