#include "engine/base/Json.h"

#include "engine/base/Log.h"

namespace engine {

Json parseJson(std::string_view text, const std::string& source) {
    try {
        return Json::parse(text);
    } catch (const Json::exception& error) {
        Log::errorOnce("cannot parse " + source + ": " + error.what());
        return nullptr;
    }
}

}  // namespace engine
