#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Common/Prelude.h"
#include "Common/SceneArgs.h"

// Small services that every screen needs.
namespace slots::GameUtil {

// ---- scenes ---------------------------------------------------------------------------------------------

// Builds the scene of that name and shows it from the next tick on. Only the first switch asked of a
// scene counts: later ones come from callbacks of a screen that is already leaving.
void replaceScene(std::string_view sceneName, const SceneArgs& args = {});
// Puts the scene over the running one.
void pushScene(std::string_view sceneName, const SceneArgs& args = {});

// ---- layouts and animations ------------------------------------------------------------------------------

// Root of the layout file; an empty one when it cannot be read, so that the game goes on. Without a name
// nothing. A child "VisiblePanel" is stretched over the screen. What a machine's folder lacks comes from the
// machine that it extends, or from the layouts that all machines share, with the machine's own pictures.
Ref<Node> widgetFromLayoutFile(const std::string& fileName);

// Adds the sheet and plays its frames 1 to count once; nothing without a name or a count.
Ref<Action> animateWithFile(const std::string& plist, const std::string& fileNameFormat, int count,
                            double time = 0.1);

// ---- numbers and colours for players ---------------------------------------------------------------------

// 1234567 as 1,234,567.
std::string formatNumberWithFormat(Chips number);
// Short form with a unit letter, cut and not rounded: 1500 as 1.50K.
std::string getFormatChips(Chips number, std::optional<int> digits = {});
// The last six characters as red, green and blue: "0xF6F063", "#F6F063".
Color toC3B(std::string_view hexadecimal);

// ---- crash reports ---------------------------------------------------------------------------------------

void setPageName(const Ref<Node>& page, const std::string& pageName);
void buglyPutUserData(const std::string& key, const std::string& value);

}  // namespace slots::GameUtil
