#pragma once

#include <string>

namespace app {

// Folders of the game's data: beside an installed program, otherwise in the checkout that it was built from.
struct GameFolders {
    std::string assets;
    std::string rendered;  // pictures and sounds
};
const GameFolders& gameFolders();

}  // namespace app
