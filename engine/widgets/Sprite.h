#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/graphics/Canvas.h"
#include "engine/scene/Node.h"

namespace engine {

// A picture: a sprite frame or a file. The size follows the picture until setSize() fixes it.
class Sprite : public Node {
  public:
    Sprite();  // without a picture; draws nothing
    explicit Sprite(const std::string& picture);

    // Keeps the old picture if the new one is unknown.
    virtual void setPicture(const std::string& picture);
    void setFrame(std::shared_ptr<const SpriteFrame> frame);
    const std::shared_ptr<const SpriteFrame>& frame() const { return frame_; }
    const std::string& picture() const { return picture_; }
    void setFlipX(bool flip) { flipX_ = flip; }
    void setBlend(Blend blend) { blend_ = blend; }
    // Hides only the sprite's own picture. Its children are drawn, and touches work.
    void setRenderVisible(bool on) { renderVisible_ = on; }
    // Keeps margins, in points, at their size when setSize() stretches the picture.
    void setSlice(float left, float bottom, float right, float top);
    void setSize(Size size) override;
    // Clips the picture to the circle or ellipse that fits into the box, for portraits of players.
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
