#pragma once

#include "host/widget/WebImageView.h"

namespace host {

// Picture of a player, without a frame.
class WebHeadIconView : public WebImageView {
  public:
    static engine::Ref<WebHeadIconView> create() { return engine::create<WebHeadIconView>(); }

  protected:
    std::string defaultPicture() const override { return "avatar_0.png"; }
};

}  // namespace host
