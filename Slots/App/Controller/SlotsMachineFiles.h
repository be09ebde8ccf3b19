#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Where the files of a machine lie, by default of the one being played.

// A layout, named without its ending.
std::string machineLayout(const std::string& name);
// A picture, a skeleton, a sound.
std::string machineResource(const std::string& file);
std::string machineResource(const std::string& machine, const std::string& file);
// The picture keeps what it shows where the machine has no such file.
void loadPicture(const Ref<Sprite>& picture, const std::string& file);
// The same for what changes with free spins, named without ending: they have a picture of their own.
void loadPicture(const Ref<Sprite>& picture, const std::string& name, bool isFreeSpin);
// Loads the pictures of the machine's look in free spins, or of its usual look, before they are shown.
void prefetchBackgrounds(bool isFreeSpin);
// The same for the picture of a skeleton.
void prefetchSkeleton(const std::string& name);
// What the machine says in the player's language, beyond the texts of all machines.
std::string machineTextFile(const std::string& machine);

}  // namespace slots
