#pragma once

#include <vector>

#include "engine/scene/Node.h"

namespace host {

// Shows dialogs above the running scene and blocks touches and keys for everything below them. Dialogs belong
// to the scene and are removed with it.
class ModalViewManager {
  public:
    static ModalViewManager& sharedInstance();

    void showWidget(const engine::Ref<engine::Node>& widget);
    void removeWidget(const engine::Ref<engine::Node>& widget);
    void removeAllWidgets();
    std::vector<engine::Ref<engine::Node>> openWidgets() const;  // from bottom to top
    engine::Ref<engine::Node> topWidget() const;                 // null if none is open
};

}  // namespace host
