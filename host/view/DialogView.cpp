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
    setComesWhole(true);
    setSize(screen);
    setAnchor(0.5f, 0.5f);
    setPosition(screen.center());

    useHallArt();
    const auto shade = add(create<Panel>(screen, Color{4, 0, 20, 185}));
    shade->setTouchEnabled(true);
    content_ = loadLayout(layout_);
    if (!content_) {
        content_ = create<Node>();
        shade->onTap([this] { onBackKey(); });  // there is no other way out to be seen
    }
    content_->setAnchor(0.5f, 0.5f);
    content_->setPosition(screen.center());
    add(content_);
    localizeTexts(*content_);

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
    ModalViewManager::sharedInstance().showWidget(shared_from_this());
}

void DialogView::close() {
    if (closed_) return;
    closed_ = true;
    auto self = shared_from_this();  // the callback may drop the last other owner
    remove();
    if (onLeave_) std::exchange(onLeave_, nullptr)();
}

Ref<Label> DialogView::label(const std::string& name) const {
    return content_->find<Label>(name);
}

Ref<Button> DialogView::button(const std::string& name) const {
    return content_->find<Button>(name);
}

Ref<Sprite> DialogView::picture(const std::string& name) const {
    return content_->find<Sprite>(name);
}

Ref<Node> DialogView::node(const std::string& name) const {
    return content_->findByName(name);
}

void DialogView::setText(const std::string& name, const std::string& text) {
    if (auto found = label(name)) found->setText(text);
}

void DialogView::onTapOf(const std::string& name, std::function<void()> f) {
    if (auto found = node(name)) onPress(*found, std::move(f));
}

}  // namespace host
