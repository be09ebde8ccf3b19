/*
 * Builds a page from its layout file and gives subclasses access to the elements by name. A
 * subclass must call init() before it uses these functions, because they search content_, which is
 * null until then. The close button leads straight to close(), but the back key goes through
 * onBackKey(), which a subclass can override to keep the page open.
 */
#include "host/view/DialogView.h"

#include "engine/Engine.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/scene/Action.h"
#include "engine/widgets/Panel.h"
#include "host/view/ModalViewManager.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

void DialogView::init() {
    const Size screen = screenSize();
    setSize(screen);
    setAnchor(0.5f, 0.5f);
    setPosition(screen.center());

    const auto shade = add(create<Panel>(screen, Color{4, 0, 20, 185}));
    shade->setTouchEnabled(true);
    content_ = loadLayout(layout_);
    if (!content_) {
        content_ = createEmptyLayout();
        // Calls onBackKey() instead of close(), so that a page that refuses the back key also
        // stays open on a tap.
        shade->onTap([this] { onBackKey(); });  // closes the page, which has no close button without a layout
    }
    content_->setAnchor(0.5f, 0.5f);
    content_->setPosition(screen.center());
    add(content_);
    localizeTexts(*content_);

    // The close button is optional. onTapOf() requires its element, so the name is looked up
    // first.
    if (content_->findByName("close")) onTapOf("close", [this] { close(); });
    onKey([this](KeyEvent& event) {
        if (event.key != Key::Back) return;
        event.stopPropagation();
        onBackKey();
    });

    content_->setScale(0.85f);
    content_->run(act::scaleTo(0.25, 1, Ease::backOut()));
}

void DialogView::show() {
    // shared_from_this() needs a page that a shared reference already owns, so show() can't be
    // called in a constructor.
    ModalViewManager::sharedInstance().showWidget(shared_from_this());
}

void DialogView::close() {
    // A repeated call ends here, so onLeave_ isn't called again for a page that is already
    // removed.
    if (wasRemoved()) return;
    remove();
    if (onLeave_) onLeave_();
}

Ref<Node> DialogView::node(const std::string& name) const {
    return need(*content_, name);
}

Ref<Label> DialogView::label(const std::string& name) const {
    return need<Label>(*content_, name);
}

Ref<Button> DialogView::button(const std::string& name) const {
    return need<Button>(*content_, name);
}

Ref<Sprite> DialogView::picture(const std::string& name) const {
    return need<Sprite>(*content_, name);
}

Ref<ProgressBar> DialogView::bar(const std::string& name) const {
    return need<ProgressBar>(*content_, name);
}

void DialogView::setText(const std::string& name, const std::string& text) {
    label(name)->setText(text);
}

void DialogView::onTapOf(const std::string& name, std::function<void()> f) {
    onPress(*node(name), std::move(f));
}

}  // namespace host
