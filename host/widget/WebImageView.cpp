/*
 * Shows a local picture for a URL, scaled to the size of the view. imageWithUrl() tries the URL's
 * own picture, then the caller's default, then that of the class, and fit() runs again after each
 * change of size or mode.
 */
#include "host/widget/WebImageView.h"

#include <algorithm>

#include "engine/Engine.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

namespace {

bool isPicture(const std::string& name) {
    return !name.empty() && Engine::get().pictures().findOptional(name) != nullptr;
}

// Returns the local picture for a URL, or "" if there is none.
std::string localPicture(const std::string& url) {
    if (url.empty()) return "";
    if (isPicture(url)) return url;
    // Takes the file name: "a/b/cat.png" gives "cat.png". Without a slash, npos + 1 wraps to 0 and
    // the whole text is used.
    const std::string ownName = url.substr(url.rfind('/') + 1);
    return isPicture(ownName) ? ownName : "";
}

// "avatar_3.png" -> "avatar_3_round.png"
std::string roundName(const std::string& picture) {
    return picture.substr(0, picture.rfind('.')) + "_round.png";
}

}  // namespace

Ref<WebImageView> WebImageView::create() {
    return engine::create<WebImageView>();
}

void WebImageView::init() {
    setAnchor(0.5f, 0.5f);
    setCascadeOpacity(true);
    picture_ = add(engine::create<Sprite>());
}

void WebImageView::setCustomSize(Size size) {
    setSize(size);
    fit();
}

void WebImageView::setKeepRatio(bool keep) {
    keepRatio_ = keep;
    fit();
}

void WebImageView::setCutting(bool cut) {
    cutting_ = cut;
    setClipping(cut);
    fit();
}

void WebImageView::imageWithUrl(const std::string& url, const std::string& defaultPicture) {
    std::string name = localPicture(url);
    if (name.empty()) name = isPicture(defaultPicture) ? defaultPicture : this->defaultPicture();
    // The round variant is optional; without it the normal picture stays.
    if (round_ && isPicture(roundName(name))) name = roundName(name);
    picture_->setPicture(name);
    // A view without a size takes that of its first picture and keeps it for later ones.
    if (size() == Size{}) setSize(picture_->size());
    fit();
}

void WebImageView::setColor(Color color) {
    Panel::setColor(color);
    picture_->setColor(color);
}

void WebImageView::fit() {
    const Size own = picture_->size();
    if (own.width <= 0 || own.height <= 0) return;
    float x = size().width / own.width;
    float y = size().height / own.height;
    // For a picture of 100 x 200 in a view of 100 x 100 the factors are 1 and 0.5: cutting uses 1
    // and fills the view, otherwise 0.5 shows the whole picture.
    if (keepRatio_) x = y = cutting_ ? std::max(x, y) : std::min(x, y);
    picture_->setScale(x, y);
    picture_->setPosition(size().center());
}

}  // namespace host
