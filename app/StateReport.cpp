#include "app/StateReport.h"

#include <algorithm>

#include "Common/Widget/CommTip.h"
#include "Slots/App/PlayState.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "engine/base/ClassName.h"
#include "engine/base/Log.h"
#include "host/platform/SoundManager.h"
#include "host/view/DialogView.h"
#include "host/view/ModalViewManager.h"

namespace app {
namespace {
using Json = nlohmann::ordered_json;
using engine::Node;
using engine::Ref;

std::string nameOf(const Node& node) {
    return engine::className(typeid(node));
}

// Whether the node is a page: a dialog, an alert, or any game view except that of the machine itself.
bool isPage(const Node& node) {
    return dynamic_cast<const host::DialogView*>(&node) || dynamic_cast<const slots::CommTip*>(&node) ||
           (dynamic_cast<const slots::BaseGameView*>(&node) &&
            !dynamic_cast<const slots::SlotsBaseGameView*>(&node));
}

void addPages(const Node& node, std::vector<Ref<Node>>& found) {
    for (const auto& child : node.children()) {
        if (!child->visible()) continue;
        if (isPage(*child)) found.push_back(child);
        addPages(*child, found);
    }
}

Json popups(const Node* scene) {
    const auto above = host::ModalViewManager::sharedInstance().openWidgets();
    std::vector<Ref<Node>> open;
    if (scene) addPages(*scene, open);
    std::erase_if(open, [&](const auto& widget) { return std::ranges::count(above, widget) > 0; });
    open.insert(open.end(), above.begin(), above.end());

    Json names = Json::array();
    for (const auto& widget : open) names.push_back(nameOf(*widget));
    return names;
}

Json orNull(const std::optional<slots::Chips>& chips) {
    return chips ? Json(*chips) : Json(nullptr);
}
}  // namespace

std::vector<Ref<Node>> findNamedTappable(Game& game) {
    auto nodes = game.engine().director().findTappable();
    std::erase_if(nodes, [](const auto& node) { return node->name().empty(); });
    return nodes;
}

Ref<Node> findTappableByName(Game& game, const std::string& name) {
    const auto nodes = findNamedTappable(game);
    const auto found = std::ranges::find(nodes, name, &Node::name);
    return found == nodes.end() ? nullptr : *found;
}

nlohmann::ordered_json stateReport(Game& game) {
    const auto& scene = game.engine().director().runningScene();
    const slots::PlayState play = slots::playState().value_or(slots::PlayState{});
    Json touchable = Json::array();
    for (const auto& node : findNamedTappable(game)) touchable.push_back(node->name());
    return {
        {"scene", scene ? nameOf(*scene) : ""},
        {"room", play.room},
        {"chips", game.application().server().account().chips},
        {"shownChips", orNull(play.shownChips)},
        {"held", play.heldChips},
        {"bet", play.bet},
        {"lines", play.lines},
        {"totalBet", play.totalBet},
        {"spinning", play.spinning},
        {"canPlay", play.canPlay},
        {"credits", orNull(play.credits)},
        {"score", orNull(play.score)},
        {"freeSpins", play.freeSpins},
        {"win", play.win},
        {"waitsFor", play.blockingSteps},
        {"popups", popups(scene.get())},
        {"touchable", touchable},
        {"music", host::SoundManager::sharedInstance().isBackgroundMusicPlaying()},
        {"errors", engine::Log::errorCount()},
    };
}

}  // namespace app
