#pragma once

#include "engine/scene/Node.h"

namespace host {

// Tall banner in the first column of a lobby. Opens the store.
class EmbedPromotionView : public engine::Node {
  public:
    static engine::Ref<EmbedPromotionView> create() { return engine::create<EmbedPromotionView>(); }
    void init() override;
};

}  // namespace host
