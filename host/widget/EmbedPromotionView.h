#pragma once

#include "engine/scene/Node.h"

namespace host {

// The first column of a lobby: a tall banner that leads to the store.
class EmbedPromotionView : public engine::Node {
  public:
    static engine::Ref<EmbedPromotionView> create() { return engine::create<EmbedPromotionView>(); }
    void init() override;
};

}  // namespace host
