/*
 * Loads the sheet of word pictures under localizedPath() if that file exists; otherwise sheet_
 * stays as default-constructed.
 */
#include "Common/Widget/ScopedLocalizedPictures.h"

#include "Common/GlobalConfig.h"
#include "engine/Engine.h"

namespace slots {

ScopedLocalizedPictures::ScopedLocalizedPictures() {
    const std::string sheet = "Slots/" + localizedPath() + "slot_public_text.plist";
    if (engine::Engine::get().files().exists(sheet)) sheet_ = engine::ScopedSpriteSheet(sheet);
}

}  // namespace slots
