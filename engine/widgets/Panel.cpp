/*
 * Gives a node a size and fills that box if a colour is set.
 */
#include "engine/widgets/Panel.h"

#include "engine/graphics/Canvas.h"

namespace engine {

Panel::Panel(Size size) {
    Node::setSize(size);
}

Panel::Panel(Size size, Color fill) : Panel(size) {
    fill_ = fill;
}

void Panel::draw(Canvas& canvas) {
    if (fill_) canvas.drawRect({0, 0, size().width, size().height}, *fill_);
}

}  // namespace engine
