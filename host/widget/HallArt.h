#pragma once

#include <functional>
#include <string>

#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"

namespace host {

// Returns a text in the player's language, or the key if there is no translation.
std::string localized(const std::string& key);

// Returns the name of a VIP tier from 0 to 5.
std::string vipTierName(int tier);

// Translates all texts and button titles below a node. Keys are the English texts.
void localizeTexts(engine::Node& root);

// Creates a button in the style of the hall. Tones are "green", "blue" and "purple"; long titles are scaled
// to fit.
engine::Ref<engine::Button> createHallButton(const std::string& tone, const std::string& title);

// Sets the tap handler of a node, with a click sound. Nodes other than buttons also shrink a little while
// pressed.
void onPress(engine::Node& node, std::function<void()> f);

void playClickSound();

// Shakes a picture at intervals while its reward can be collected. The picture must have no other actions.
void setShaking(engine::Node& picture, bool isShaking);

engine::Ref<engine::Label> createHallLabel(const std::string& text, float fontSize);

}  // namespace host
