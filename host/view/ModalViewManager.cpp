#include "host/view/ModalViewManager.h"

#include <algorithm>
#include <iterator>

#include "engine/Engine.h"
#include "engine/widgets/Panel.h"

namespace host {

using namespace engine;

namespace {

constexpr int ABOVE_ALL_LAYERS = 1'000'000;
constexpr const char* LAYER_NAME = "ModalLayer";

// Contains one dialog, and blocks touches and keys for everything below it, or one toast, which blocks
// nothing. If the widget removes itself, the empty ModalCover removes itself in the next tick.
class ModalCover : public Panel {
  public:
    ModalCover(const Ref<Node>& widget, bool isBlocking) : Panel(screenSize()) {
        if (isBlocking) {
            setTouchEnabled(true);
            onKey([](KeyEvent& event) { event.stopPropagation(); });
        }
        add(widget);
        scheduleUpdate();
    }

    void update(double) override {
        if (children().empty()) remove();
    }

    // Without its widget, blocks nothing, not even in the tick before its removal.
    bool hit(Point world) const override { return !children().empty() && Panel::hit(world); }
};

Ref<Node> findLayer(const Ref<Scene>& scene) {
    return scene ? scene->childByName(LAYER_NAME) : nullptr;
}

Ref<Node> findOrCreateLayer(const Ref<Scene>& scene) {
    if (auto layer = findLayer(scene)) return layer;
    auto layer = create<Node>();
    layer->setName(LAYER_NAME);
    layer->setSize(screenSize());
    return scene->add(layer, ABOVE_ALL_LAYERS);
}

void show(const Ref<Node>& widget, bool isBlocking) {
    const auto& scene = Engine::get().director().runningScene();
    if (!widget || !scene) return;
    widget->setWaitsForPictures(true);
    findOrCreateLayer(scene)->add(create<ModalCover>(widget, isBlocking));
}

}  // namespace

ModalViewManager& ModalViewManager::sharedInstance() {
    static ModalViewManager manager;  // has no state: open widgets belong to the scene
    return manager;
}

void ModalViewManager::showWidget(const Ref<Node>& widget) {
    show(widget, true);
}

void ModalViewManager::showToast(const Ref<Node>& toast) {
    show(toast, false);
}

void ModalViewManager::removeWidget(const Ref<Node>& widget) {
    if (!widget || widget->wasRemoved() || !widget->parent()) return;
    Node* cover = widget->parent();
    if (dynamic_cast<ModalCover*>(cover)) cover->remove();
}

void ModalViewManager::removeAllWidgets() {
    if (auto layer = findLayer(Engine::get().director().runningScene())) layer->remove();
}

std::vector<Ref<Node>> ModalViewManager::openWidgets() const {
    std::vector<Ref<Node>> widgets;
    const auto layer = findLayer(Engine::get().director().runningScene());
    if (!layer) return widgets;
    for (const auto& cover : layer->children())
        std::ranges::copy(cover->children(), std::back_inserter(widgets));
    return widgets;
}

Ref<Node> ModalViewManager::topWidget() const {
    const auto widgets = openWidgets();
    return widgets.empty() ? nullptr : widgets.back();
}

}  // namespace host
