#pragma once

#include <string>

#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"

namespace host {

// Shows the picture for a URL. Nothing is downloaded: the URL or its last part must be the name of a local
// picture, such as "avatar_3.png". Otherwise the default picture is shown.
class WebImageView : public engine::Panel {
  public:
    static engine::Ref<WebImageView> create();
    void init() override;

    void setCustomSize(engine::Size size);
    void setKeepRatio(bool keep);
    // Fills the whole size and clips the rest, instead of fitting the picture in.
    void setCutting(bool cut);
    // Uses the round version that exists for players' pictures.
    void setRound(bool round) { round_ = round; }
    void imageWithUrl(const std::string& url, const std::string& defaultPicture = "");
    void setColor(engine::Color color) override;

  protected:
    virtual std::string defaultPicture() const { return "hall_picture_missing.png"; }

  private:
    void fit();

    engine::Ref<engine::Sprite> picture_;
    bool keepRatio_ = true;
    bool cutting_ = false;
    bool round_ = false;
};

}  // namespace host
