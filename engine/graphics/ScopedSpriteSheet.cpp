/*
 * Ties one use of a sheet to the lifetime of an object, where an empty name means that there is
 * nothing to remove.
 */
#include "engine/graphics/ScopedSpriteSheet.h"

#include "engine/Engine.h"

namespace engine {

ScopedSpriteSheet::ScopedSpriteSheet(std::string plist) : plist_(std::move(plist)) {
    Engine::get().pictures().addSheet(plist_);
}

ScopedSpriteSheet::~ScopedSpriteSheet() {
    if (!plist_.empty()) Engine::get().pictures().removeSheet(plist_);
}

}  // namespace engine
