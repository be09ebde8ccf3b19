/*
 * Draws one of three pictures depending on look and touch, with a darkened normal picture or a
 * grey box as fallback. The normal picture also sets the button's size, until setSize fixes it.
 * handleTouch records the pressed state that draw reads later.
 */
#include "engine/widgets/Button.h"

#include "engine/Engine.h"
#include "engine/widgets/Label.h"

namespace engine {
namespace {

// Look of a button whose picture is missing, so that players can still find it.
constexpr Size PLACEHOLDER_SIZE{90, 50};
constexpr Color PLACEHOLDER_COLOR{80, 80, 110, 200};

// Keeps the alpha. A channel of 200 at 75 percent becomes 150; percentages up to 100 can't
// overflow the byte.
Color darker(Color color, int percent) {
    const auto channel = [percent](int value) { return static_cast<std::uint8_t>(value * percent / 100); };
    return {channel(color.r), channel(color.g), channel(color.b), color.a};
}

std::shared_ptr<const SpriteFrame> picture(const std::string& name) {
    return Engine::get().pictures().find(name);
}

}  // namespace

Button::Button(const std::string& normal, const std::string& pressed, const std::string& disabled) {
    setAnchor(0.5F, 0.5F);
    setPictures(normal, pressed, disabled);
}

void Button::init() {
    setTouchEnabled(true);
    setCascadeOpacity(true);  // lets the title fade with the button
}

void Button::setPictures(const std::string& normal, const std::string& pressed, const std::string& disabled) {
    // An empty name leaves the present picture as it is.
    if (!normal.empty()) setNormalPicture(normal);
    if (!pressed.empty()) setPressedPicture(pressed);
    if (!disabled.empty()) setDisabledPicture(disabled);
}

void Button::setNormalPicture(const std::string& name) {
    normal_ = picture(name);
    // An empty name doesn't count as missing: such a button draws nothing, while a name that isn't
    // found shows the placeholder.
    isPictureMissing_ = !normal_ && !name.empty();
    fitToPicture();
}

void Button::setPressedPicture(const std::string& name) {
    pressedFrame_ = picture(name);
}

void Button::setDisabledPicture(const std::string& name) {
    disabled_ = picture(name);
}

void Button::showPlaceholder() {
    isPictureMissing_ = true;
    fitToPicture();
}

void Button::fitToPicture() {
    // Calls the base class's setSize, because the button's own would set fixedSize_ and stop later
    // pictures from changing the size.
    if (!fixedSize_ && (normal_ || isPictureMissing_))
        Node::setSize(normal_ ? normal_->size : PLACEHOLDER_SIZE);
    if (title_) title_->setPosition(size().center());
}

void Button::setSize(Size size) {
    fixedSize_ = true;
    Node::setSize(size);
    if (title_) title_->setPosition(size.center());
}

void Button::setEnabledLook(bool bright) {
    hasEnabledLook_ = bright;
}

void Button::setEnabled(bool on) {
    setTouchEnabled(on);
    setEnabledLook(on);
}

const Ref<Label>& Button::title() {
    if (!title_) {
        title_ = add(create<Label>());
        title_->setPosition(size().center());
    }
    return title_;
}

void Button::setTitle(const std::string& text, float fontSize, Color color) {
    // title() creates the label if needed, so title_ can be used directly below.
    title()->setText(text);
    title_->setFontSize(fontSize);
    title_->setColor(color);
}

void Button::handleTouch(const Touch& touch) {
    const bool held = touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved;
    // Sliding off the button releases it, and a move back inside presses it again. The state is
    // set before the base class handles the touch, so code called from there sees the new value.
    pressed_ = held && hit(touch.position);
    Node::handleTouch(touch);
}

void Button::draw(Canvas& canvas) {
    // The disabled look takes precedence over a press.
    const auto& own = !hasEnabledLook_ ? disabled_ : pressed_ ? pressedFrame_ : normal_;
    const auto& shown = own ? own : normal_;
    if (!shown) {
        if (isPictureMissing_) canvas.drawRect({0, 0, size().width, size().height}, PLACEHOLDER_COLOR);
        return;
    }
    // Centres pictures that have another size than the normal one, and stretches them by the same factor.
    const Size base = normal_ ? normal_->size : shown->size;
    // With a normal picture 100 wide on a button 200 wide, a pressed picture of 110 is drawn 220
    // wide and starts at -10.
    const float width = shown->size.width * size().width / base.width;
    const float height = shown->size.height * size().height / base.height;
    const Rect where{(size().width - width) / 2, (size().height - height) / 2, width, height};
    if (own) {
        canvas.drawSpriteFrame(*own, where);
    } else {
        // Reached only if the pressed or disabled picture is missing, so an enabled look here
        // means a press: 75 percent for pressed, 50 for disabled.
        canvas.drawSpriteFrameInColor(*shown, where, darker(color(), hasEnabledLook_ ? 75 : 50));
    }
}

}  // namespace engine
