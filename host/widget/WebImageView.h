#pragma once

#include <string>

#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"

namespace host {

// A picture by address. Nothing is fetched: the name behind the address's last slash is that of a local
// picture, as players' icons are ("avatar_3.png"). "" or an unknown one shows the default picture.
class WebImageView : public engine::Panel {
  public:
    static engine::Ref<WebImageView> create();
    void init() override;

    void setCustomSize(engine::Size size);
    void setKeepRatio(bool keep);
    // Fills the whole size and cuts what sticks out, instead of fitting in.
    void setCutting(bool cut);
    // Players' faces also exist cut to a circle.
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
