#include "Common/BaseGameView.h"

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "engine/base/ClassName.h"

namespace slots {
namespace {
constexpr double CHOICE_IS_SEEN = 0.8;
constexpr int OVER_ALL = 10000;
}  // namespace

void BaseGameView::init() {
    Panel::init();
    printAppStateFunctionCallLog("+ {}:ctor", className(typeid(*this)));
    loadUI();
}

void BaseGameView::onEnter() {
    Panel::onEnter();
    printAppStateFunctionCallLog("+ {}:onEnter", className(typeid(*this)));
    if (offersChoice) holdChoice();
}

// The player may still be tapping at what came before.
void BaseGameView::holdChoice() {
    const Size screen = screenSize();
    const auto cover = add(create<Panel>(Size{2 * screen.width, 2 * screen.height}), OVER_ALL);
    cover->setAnchor(0.5F, 0.5F);
    cover->setPosition(toLocal(screen.center()));
    cover->setTouchEnabled(true);
    cover->run(act::sequence({act::delay(CHOICE_IS_SEEN), act::removeSelf()}));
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
    // A layout with a visible panel keeps its own place: only the panel follows the screen.
    Ref<Node> fitted = mainWidget->childByName("VisiblePanel");
    if (!fitted) fitted = mainWidget;
    // What is in it keeps its place from the middle.
    const Point grown = screenSize().center() - fitted->size().center();
    for (const auto& child : fitted->children()) child->setPosition(child->position() + grown);
    fitted->setSize(screenSize());
    fitted->setAnchor(0.5F, 0.5F);
    fitted->setPosition(screenSize().center());
}

}  // namespace slots
