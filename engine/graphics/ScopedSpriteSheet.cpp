#include "engine/graphics/ScopedSpriteSheet.h"

#include "engine/Engine.h"

namespace engine {

SheetInUse::SheetInUse(std::string plist) : plist_(std::move(plist)) {
    Engine::get().pictures().addSheet(plist_);
}

SheetInUse::~SheetInUse() {
    if (!plist_.empty()) Engine::get().pictures().removeSheet(plist_);
}

}  // namespace engine
