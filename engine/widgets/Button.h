#pragma once

#include <memory>
#include <string>

#include "engine/scene/Node.h"

namespace engine {

class Label;
struct SpriteFrame;

// A button with a normal, a pressed and a disabled picture. If one of the last two is missing, the normal one
// is darkened instead.
class Button : public Node {
  public:
    Button() : Button("") {}
    explicit Button(const std::string& normal, const std::string& pressed = "",
                    const std::string& disabled = "");
    void init() override;

    void setPictures(const std::string& normal, const std::string& pressed, const std::string& disabled = "");
    void setNormalPicture(const std::string& name);
    void setPressedPicture(const std::string& name);
    void setDisabledPicture(const std::string& name);
    // Shows the normal or the disabled picture. Doesn't change whether the button takes touches.
    void setEnabledLook(bool bright);
    void showPlaceholder();     // grey shape in place of a missing picture
    void setEnabled(bool on);   // touch and look
    const Ref<Label>& title();  // created by the first call, centred
    void setTitle(const std::string& text, float fontSize, Color color = WHITE);
    bool pressed() const { return pressed_; }

    void setSize(Size size) override;  // stretches the pictures

    void handleTouch(const Touch& touch) override;
    void draw(Canvas& canvas) override;

  private:
    void fitToPicture();

    std::shared_ptr<const SpriteFrame> normal_, pressedFrame_, disabled_;
    Ref<Label> title_;
    bool fixedSize_ = false;
    bool isPictureMissing_ = false;
    bool hasEnabledLook_ = true;
    bool pressed_ = false;
};

}  // namespace engine
