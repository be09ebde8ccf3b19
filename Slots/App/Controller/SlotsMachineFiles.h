#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Paths of a machine's files, and functions that load them. The default is the machine being played.

// Returns the path of a layout, which is named without extension.
std::string machineLayout(const std::string& name);
// Returns the path of a picture, a skeleton or a sound.
std::string machineResource(const std::string& file);
std::string machineResource(const std::string& machine, const std::string& file);
// Shows the file in `picture`, which is left unchanged if the machine has no such file.
void loadPicture(const Ref<Sprite>& picture, const std::string& file);
// Shows a picture that has a variant for free spins, or leaves `picture` unchanged if the file is missing.
// `name` has no extension.
void loadPicture(const Ref<Sprite>& picture, const std::string& name, bool isFreeSpin);
// Prefetches the machine's backgrounds for free spins or for normal spins. For free spins, also prefetches
// the symbols that appear only there.
void prefetchBackgrounds(bool isFreeSpin);
// Prefetches the picture of a skeleton.
void prefetchSkeleton(const std::string& name);
// Returns the path of the machine's own texts in the player's language.
std::string machineTextFile(const std::string& machine);

}  // namespace slots
