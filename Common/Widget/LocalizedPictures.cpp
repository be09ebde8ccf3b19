/*
 * Adds the sheet of word pictures under localizedPath() if it exists; sheet_ stays empty
 * otherwise, so the destructor removes only what was added.
 */
#include "Common/Widget/LocalizedPictures.h"

#include "Common/GlobalConfig.h"
#include "engine/Engine.h"

namespace slots {

LocalizedPictures::LocalizedPictures() {
    const std::string sheet = "Slots/" + localizedPath() + "slot_public_text.plist";
    if (!engine::Engine::get().files().exists(sheet)) return;
    sheet_ = sheet;
    engine::Engine::get().pictures().addSheet(sheet_);
}

LocalizedPictures::~LocalizedPictures() {
    if (!sheet_.empty()) engine::Engine::get().pictures().removeSheet(sheet_);
}

}  // namespace slots
