#pragma once

#include <memory>
#include <string>

#include "engine/graphics/TextLayout.h"
#include "engine/scene/Node.h"
#include "engine/widgets/TextStyle.h"

namespace engine {

// A text in a named font. Its size is up to date after each change.
class Label : public Node {
  public:
    Label();
    Label(const std::string& text, const std::string& font, float fontSize);
    Label(const std::string& text, TextStyle style);
    ~Label() override;

    void setText(const std::string& text);
    const std::string& text() const;
    void setFont(const std::string& font);  // "" or an unknown name = default font
    void setFontSize(float size);           // the text stays sharp
    float fontSize() const;
    // Wraps and aligns the text within a box. Width 0 = no wrap.
    void setBox(Size box, Align align, VerticalAlign vertical = VerticalAlign::Center);
    void setAlign(Align align);
    void setOutline(Color color, float width);
    void setShadow(Color color, Point offset);
    // Reduces the font size until the text is no wider than this; 0 = off. Only for labels without a box.
    void setMaxWidth(float width);
    float maxWidth() const;
    void draw(Canvas& canvas) override;

  private:
    struct Content;
    void updateLayout();

    std::unique_ptr<Content> content_;
};

}  // namespace engine
