#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "engine/scene/Node.h"

namespace host {

// Widgets above everything in the running scene; what lies below them hears no touch. They go with their
// scene.
class ModalViewManager {
  public:
    static ModalViewManager& sharedInstance();

    void showWidget(const engine::Ref<engine::Node>& widget, bool shaded = true);
    void removeWidget(const engine::Ref<engine::Node>& widget);
    void removeWidget(engine::Node* widget);
    void removeAllWidgets();
    bool empty() const;
    engine::Ref<engine::Node> top() const;
    std::vector<engine::Ref<engine::Node>> widgets() const;  // top last

  private:
    struct Layer;
    std::vector<engine::Weak<Layer>> layers_;
};

}  // namespace host
