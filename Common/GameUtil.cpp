#include "Common/GameUtil.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

#include "Common/GameLog.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/widgets/FrameAnimation.h"
#include "host/Types.h"
#include "host/platform/BaseMachineFolder.h"
#include "host/platform/ScriptProxy.h"
#include "host/scenes/HostScene.h"

namespace slots::GameUtil {

namespace {

Ref<Scene> buildScene(std::string_view sceneName, const SceneArgs& args) {
    if (const auto* make = Scenes::all().find(sceneName)) return (*make)(args);
    printGameErrorLog("unknown scene {}", sceneName);
    return nullptr;
}

bool hasLayout(const std::string& fileName) {
    const Files& files = Engine::get().files();
    return files.exists(fileName + ".json") || files.exists(fileName + ".csb");
}

}  // namespace

void replaceScene(std::string_view sceneName, const SceneArgs& args) {
    if (!Scenes::all().find(sceneName)) {
        printGameErrorLog("unknown scene {}", sceneName);
        return;
    }
    Director& director = Engine::get().director();
    const auto running = std::dynamic_pointer_cast<host::HostScene>(director.runningScene());
    if (!running) return director.replaceScene(buildScene(sceneName, args));
    if (running->hasLeft) return;
    // Set before the new scene is built, as building it may call replaceScene() too.
    running->hasLeft = true;
    try {
        director.replaceScene(buildScene(sceneName, args));
    } catch (...) {
        running->hasLeft = false;  // the player stays in this scene and can try again
        throw;
    }
}

void pushScene(std::string_view sceneName, const SceneArgs& args) {
    if (auto scene = buildScene(sceneName, args)) Engine::get().director().pushScene(scene);
}

Ref<Node> widgetFromLayoutFile(const std::string& fileName) {
    if (fileName.empty()) return nullptr;
    const std::size_t name = fileName.rfind('/') + 1;
    const std::string folder = fileName.substr(0, name);
    const std::string layout = fileName.substr(name);
    std::string found = fileName;
    if (!hasLayout(found)) found = host::baseMachineFolder(folder) + layout;
    if (!hasLayout(found)) found = "Slots/SlotsCommon/" + layout;
    Ref<Node> root = loadLayout(hasLayout(found) ? found : fileName, folder);
    if (!root) return createEmptyLayout();
    if (const auto panel = root->childByName("VisiblePanel")) {
        panel->setTouchEnabled(false);
        panel->setSize(screenSize());
    }
    return root;
}

Ref<Action> animateWithFile(const std::string& plist, const std::string& fileNameFormat, int count,
                            double time) {
    if (plist.empty() || fileNameFormat.empty() || count <= 0) return nullptr;
    const auto sheet = std::make_shared<ScopedSpriteSheet>(plist);  // exists as long as the action
    return act::sequence(
        {act::frames(act::numberedFrames(fileNameFormat, 1, count), time), act::call([sheet] {})});
}

std::string formatNumberWithFormat(Chips number) {
    return host::withCommas(number);
}

std::string getFormatChips(Chips number, std::optional<int> digits) {
    if (number < 1000) return fmt::format("{}", number);
    constexpr std::string_view units = "KMB";
    Chips unit = 1000;
    std::size_t step = 0;
    while (number / unit >= 1000 && step + 1 < units.size()) {
        unit *= 1000;
        ++step;
    }
    if (number % unit == 0) return fmt::format("{}{}", number / unit, units[step]);
    // Truncates to two decimals, as players should not read a higher number than they have. Only a request
    // for fewer decimals rounds it.
    const Chips hundredths = number / (unit / 100);
    const double value = static_cast<double>(hundredths) / 100;
    return fmt::format("{:.{}f}{}", value, digits.value_or(2), units[step]);
}

Color toC3B(std::string_view hexadecimal) {
    if (hexadecimal.size() > 6) hexadecimal.remove_prefix(hexadecimal.size() - 6);
    const auto part = [&](std::size_t at) {
        std::uint8_t value = 0;
        if (at + 2 <= hexadecimal.size())
            std::from_chars(hexadecimal.data() + at, hexadecimal.data() + at + 2, value, 16);
        return value;
    };
    return {part(0), part(2), part(4)};
}

void setPageName(const Ref<Node>& page, const std::string& pageName) {
    if (page) host::ScriptProxy::setPageName(page.get(), pageName);
}

void buglyPutUserData(const std::string& key, const std::string& value) {
    host::ScriptProxy::buglyPutUserData(key, value);
}

}  // namespace slots::GameUtil
