/*
 * Makes up the records of bots from 40 names and 20 icons. The one set `taken` serves both draws,
 * because no name looks like an icon file; the rest of the record is random.
 */
#include "server/room/BotPlayer.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <vector>

namespace server {

namespace {

// Returns a random value that is not taken; any value if all are.
std::string pickUnused(Random& random, const std::vector<std::string>& all,
                       const std::set<std::string>& taken) {
    // Filtering first needs a single draw, where repeated tries could take long with few values
    // left. The fallback to `all` keeps pick() from getting an empty list.
    std::vector<std::string> left;
    std::ranges::copy_if(all, std::back_inserter(left),
                         [&](const std::string& one) { return !taken.contains(one); });
    return random.pick(left.empty() ? all : left);
}

std::vector<std::string> avatarIcons() {
    constexpr int AVATAR_COUNT = 20;  // drawn by art/recipes/hall/faces.xml
    std::vector<std::string> faces;
    for (int i = 1; i <= AVATAR_COUNT; ++i) faces.push_back("avatar_" + std::to_string(i) + ".png");
    return faces;
}

}  // namespace

Json createBotPlayer(Random& random, const std::set<std::string>& taken) {
    static const std::vector<std::string> names = {
        "Maya",   "Oscar", "Lena",   "Theo",   "Ruby",   "Hugo",   "Nadia", "Felix", "Clara",  "Marco",
        "Ines",   "Jonas", "Greta",  "Luca",   "Amelie", "Pablo",  "Sofia", "Emil",  "Carmen", "Viktor",
        "Paula",  "Bruno", "Elodie", "Rafael", "Nina",   "Samuel", "Alba",  "Otto",  "Giulia", "Martin",
        "Camila", "Anton", "Lucie",  "Matteo", "Frieda", "Diego",  "Chloe", "Karl",  "Marta",  "Leon"};
    // Built on the first call and then reused, like the names.
    static const std::vector<std::string> faces = avatarIcons();
    return {{"userId", std::to_string(random.whole(200000, 899999))},
            {"nickname", pickUnused(random, names, taken)},
            {"icon", pickUnused(random, faces, taken)},
            {"chips", random.whole(20, 5000) * 1000},
            {"vipLevel", 1 + random.below(5)}};
}

}  // namespace server
