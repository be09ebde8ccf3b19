#pragma once

#include <vector>

#include "engine/scene/Node.h"

namespace host {

// Shows dialogs above everything of the running scene and keeps touches and keys from what lies below.
// The widgets belong to the scene: they go with it.
class ModalViewManager {
  public:
    static ModalViewManager& sharedInstance();

    void showWidget(const engine::Ref<engine::Node>& widget);
    // Keeps nothing from anybody.
    void showToast(const engine::Ref<engine::Node>& toast);
    void removeWidget(const engine::Ref<engine::Node>& widget);
    void removeAllWidgets();
    std::vector<engine::Ref<engine::Node>> openWidgets() const;  // the top one last
    engine::Ref<engine::Node> topWidget() const;                 // null when none is open
};

}  // namespace host
