#pragma once

#include "host/widget/WebImageView.h"

namespace host {

// A player's face. Faces are drawn with their round frame left to the caller.
class WebHeadIconView : public WebImageView {
  public:
    static engine::Ref<WebHeadIconView> create() { return engine::create<WebHeadIconView>(); }

  protected:
    std::string defaultPicture() const override { return "avatar_0.png"; }
};

}  // namespace host
