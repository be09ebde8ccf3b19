#pragma once

#include <memory>
#include <string>

#include "engine/graphics/TextLayout.h"
#include "engine/scene/Node.h"
#include "engine/widgets/TextStyle.h"

namespace engine {

// Text in a named font. Width and height are right at once after each change.
class Label : public Node {
  public:
    Label();
    Label(const std::string& text, const std::string& font, float fontSize);
    Label(const std::string& text, TextStyle style);
    ~Label() override;

    void setText(const std::string& text);
    const std::string& text() const;
    void setFont(const std::string& font);  // "" = default; unknown names too
    void setFontSize(float size);           // drawn sharp at any size
    float fontSize() const;
    void setBox(Size box, Align align,
                VerticalAlign vertical = VerticalAlign::Center);  // wraps; width 0 = no wrap
    void setAlign(Align align);
    void setOutline(Color color, float width);
    void setShadow(Color color, Point offset);
    // Shrinks the text (not the box) until it is no wider than this; 0 = off.
    void setMaxWidth(float width);
    float maxWidth() const;
    void draw(Canvas& canvas) override;

  private:
    struct Content;
    void updateLayout();

    std::unique_ptr<Content> content_;
};

}  // namespace engine
