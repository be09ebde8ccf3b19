#pragma once

#include <memory>
#include <string>

#include "engine/scene/Node.h"

namespace engine {

class BitmapFont;

// A text in a bitmap font, mostly numbers. It can be changed every tick at little cost.
class BitmapLabel : public Node {
  public:
    explicit BitmapLabel(const std::string& fontPath = "", const std::string& text = "");

    void setText(const std::string& text);
    const std::string& text() const { return text_; }
    void setFont(const std::string& fontPath);
    void draw(Canvas& canvas) override;

  private:
    void measure();

    std::shared_ptr<const BitmapFont> font_;
    std::string text_;
};

}  // namespace engine
