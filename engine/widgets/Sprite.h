#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/graphics/Canvas.h"
#include "engine/scene/Node.h"

namespace engine {

// A picture: a sheet frame or a file. Its size follows the picture until setSize() fixes it.
class Sprite : public Node {
  public:
    Sprite();  // no picture: legal, draws nothing
    explicit Sprite(const std::string& picture);

    // An unknown picture keeps the old one.
    virtual void setPicture(const std::string& picture);
    void setFrame(std::shared_ptr<const SpriteFrame> frame);
    const std::shared_ptr<const SpriteFrame>& frame() const { return frame_; }
    const std::string& picture() const { return picture_; }
    void setFlipX(bool flip) { flipX_ = flip; }
    void setBlend(Blend blend) { blend_ = blend; }
    // Hides the own picture only: children draw, touches work.
    void setRenderVisible(bool on) { renderVisible_ = on; }
    // Nine slices for setSize(): the margins, in points, are not stretched.
    void setSlice(float left, float bottom, float right, float top);
    void setSize(Size size) override;
    // Cut to the circle (or ellipse) that fits into the box: faces of players.
    void setRound(bool on) { round_ = on; }

    void draw(Canvas& canvas) override;

  private:
    std::string picture_;
    std::shared_ptr<const SpriteFrame> frame_;
    std::optional<Rect> slice_;
    Blend blend_ = Blend::Normal;
    bool flipX_ = false;
    bool renderVisible_ = true;
    bool fixedSize_ = false;
    bool round_ = false;
};

}  // namespace engine
