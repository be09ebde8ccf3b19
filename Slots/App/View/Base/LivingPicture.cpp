/*
 * Lays a looping skeleton over a sprite if the matching file exists. init() and a real change of
 * picture lead to bringToLife(), which derives the skeleton's path from the current picture, drops
 * the old skeleton and starts each numbered animation on its own track.
 */
#include "Slots/App/View/Base/LivingPicture.h"

#include <filesystem>
#include <utility>

namespace slots {
namespace {

constexpr int TRACKS = 8;
constexpr int NEAR = 1;  // before a moon and what else a machine hangs into its sky

std::string skeletonOf(const std::string& picture) {
    // "room/sky.png" becomes "room/Spine/sky".
    const std::filesystem::path file(picture);
    return (file.parent_path() / "Spine" / file.stem()).string();
}

}  // namespace

void LivingPicture::init() {
    Sprite::init();
    setCascadeColor(true);
    setCascadeOpacity(true);
    bringToLife();
}

void LivingPicture::setPicture(const std::string& file) {
    const std::string old = picture();
    Sprite::setPicture(file);
    if (picture() != old) bringToLife();
}

void LivingPicture::bringToLife() {
    // Empties life_ first, so that it stays null if the new picture has no skeleton.
    if (life_) std::exchange(life_, nullptr)->remove();
    const std::string skeleton = skeletonOf(picture());
    if (!Engine::get().files().exists(skeleton + ".json")) return;
    life_ = add(create<Skeleton>(skeleton), NEAR);
    life_->setPosition(0, size().height);
    for (int track = 0; track < TRACKS; ++track) {
        const std::string animation = std::to_string(track);
        if (life_->hasAnimation(animation)) life_->set(track, animation, true);
    }
}

}  // namespace slots
