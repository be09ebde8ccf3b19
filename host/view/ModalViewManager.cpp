#include "host/view/ModalViewManager.h"

#include <algorithm>
#include <iterator>

#include "engine/Engine.h"
#include "engine/widgets/Panel.h"

namespace host {

using namespace engine;

namespace {

constexpr int ABOVE_ALL_LAYERS = 1'000'000;

// Contains one dialog, and blocks touches and keys for everything below it. If the dialog removes itself, the
// empty ModalCover removes itself in its next update.
class ModalCover : public Panel {
  public:
    explicit ModalCover(const Ref<Node>& widget) : Panel(screenSize()) {
        setTouchEnabled(true);
        onKey([](KeyEvent& event) { event.stopPropagation(); });
        add(widget);
        scheduleUpdate();
    }

    void update(double) override {
        if (children().empty()) remove();
    }

    // Without its widget, blocks no touches, not even in the tick before its removal.
    bool hit(Point world) const override { return !children().empty() && Panel::hit(world); }
};

// Returns the covers of the running scene, from bottom to top.
std::vector<Ref<ModalCover>> findCovers() {
    std::vector<Ref<ModalCover>> covers;
    const auto& scene = Engine::get().director().runningScene();
    if (!scene) return covers;
    for (const auto& child : scene->children())
        if (auto cover = std::dynamic_pointer_cast<ModalCover>(child)) covers.push_back(std::move(cover));
    return covers;
}

}  // namespace

ModalViewManager& ModalViewManager::sharedInstance() {
    static ModalViewManager manager;  // has no state: open widgets belong to the scene
    return manager;
}

void ModalViewManager::showWidget(const Ref<Node>& widget) {
    const auto& scene = Engine::get().director().runningScene();
    if (!widget || !scene) return;
    widget->setWaitsForPictures(true);
    scene->add(create<ModalCover>(widget), ABOVE_ALL_LAYERS);
}

void ModalViewManager::removeWidget(const Ref<Node>& widget) {
    if (!widget || widget->wasRemoved() || !widget->parent()) return;
    Node* cover = widget->parent();
    if (dynamic_cast<ModalCover*>(cover)) cover->remove();
}

void ModalViewManager::removeAllWidgets() {
    for (const auto& cover : findCovers()) cover->remove();
}

std::vector<Ref<Node>> ModalViewManager::openWidgets() const {
    std::vector<Ref<Node>> widgets;
    for (const auto& cover : findCovers()) std::ranges::copy(cover->children(), std::back_inserter(widgets));
    return widgets;
}

Ref<Node> ModalViewManager::topWidget() const {
    const auto widgets = openWidgets();
    return widgets.empty() ? nullptr : widgets.back();
}

}  // namespace host
