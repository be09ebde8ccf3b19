#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Common/Prelude.h"
#include "Common/SceneArgs.h"

// Functions for the screens of the game layer.
namespace slots::GameUtil {

// ---- scenes ---------------------------------------------------------------------------------------------

// Creates the scene with this name and shows it as soon as its pictures are loaded. Only a scene's first call
// has an effect, as later ones come from callbacks of a screen that is already closing.
void replaceScene(std::string_view sceneName, const SceneArgs& args = {});
// Opens the scene on top of the current one.
void pushScene(std::string_view sceneName, const SceneArgs& args = {});

// ---- layouts and animations ------------------------------------------------------------------------------

// Returns the root node of a layout file, or null if there is no name. An unreadable file gives an empty
// node, so that the game continues. A child "VisiblePanel" is stretched over the screen. Files that a
// machine's folder lacks come from the machine that it extends, or from the layouts that all machines share,
// with the machine's own pictures.
Ref<Node> widgetFromLayoutFile(const std::string& fileName);

// Loads the sprite sheet and plays its frames 1 to `count` once. Returns null if there is no name or count.
Ref<Action> animateWithFile(const std::string& plist, const std::string& fileNameFormat, int count,
                            double time = 0.1);

// ---- numbers and colours for players ---------------------------------------------------------------------

// Returns 1234567 as "1,234,567".
std::string formatNumberWithFormat(Chips number);
// Returns a short form of a large number: 2000 as "2K", 1999 as "1.99K". Further decimals are cut off;
// fewer `digits` are rounded: "2.0K".
std::string getFormatChips(Chips number, std::optional<int> digits = {});
// Reads the last six characters as red, green and blue: "0xF6F063", "#F6F063".
Color toC3B(std::string_view hexadecimal);

// ---- log and crash reports -------------------------------------------------------------------------------

void setPageName(const Ref<Node>& page, const std::string& pageName);
void buglyPutUserData(const std::string& key, const std::string& value);

}  // namespace slots::GameUtil
