#include "server/room/Names.h"

#include <string>
#include <vector>

namespace server {

Json inventPlayer(Random& random) {
    static const std::vector<std::string> names = {
        "Maya",   "Oscar", "Lena",   "Theo",   "Ruby",   "Hugo",   "Nadia", "Felix", "Clara",  "Marco",
        "Ines",   "Jonas", "Greta",  "Luca",   "Amelie", "Pablo",  "Sofia", "Emil",  "Carmen", "Viktor",
        "Paula",  "Bruno", "Elodie", "Rafael", "Nina",   "Samuel", "Alba",  "Otto",  "Giulia", "Martin",
        "Camila", "Anton", "Lucie",  "Matteo", "Frieda", "Diego",  "Chloe", "Karl",  "Marta",  "Leon"};
    constexpr int ICONS = 12;
    return {{"userId", std::to_string(random.between(200000, 899999))},
            {"nickname", random.pick(names)},
            {"icon", "avatar_" + std::to_string(1 + random.below(ICONS)) + ".png"},
            {"chips", random.between(20, 5000) * 1000},
            {"vipLevel", 1 + random.below(5)}};
}

}  // namespace server
