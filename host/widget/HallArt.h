#pragma once

#include <functional>
#include <string>

#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"

namespace host {

// The pictures that all screens of the hall share; loaded at the first use and kept.
void loadHallSpriteSheets();

// The text in the player's language; one without translation comes back as it is.
std::string localized(const std::string& key);

// What a VIP tier is called, from 0 to 5.
std::string vipTierName(int tier);

// Puts every text and button title below the node into the player's language. Keys are the English texts.
void localizeTexts(engine::Node& root);

// A glossy button of the hall, "green" or "blue", with a title that always fits.
engine::Ref<engine::Button> createHallButton(const std::string& tone, const std::string& title);

// A tap that is heard, and seen while the finger is down: buttons have a picture for it, everything else
// gives way a little.
void onPress(engine::Node& node, std::function<void()> f);

void playClickSound();

// Shakes a picture now and then while something waits for the player there.
void setShaking(engine::Node& picture, bool isWaiting);

engine::Ref<engine::Label> createHallLabel(const std::string& text, float fontSize);

}  // namespace host
