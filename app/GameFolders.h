#pragma once

#include <string>

namespace app {

// Folders of the game's data: those installed with the program, otherwise those of the checkout.
struct GameFolders {
    std::string assets;
    std::string rendered;  // pictures and sounds
};
const GameFolders& gameFolders();

}  // namespace app
