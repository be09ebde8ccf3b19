/*
 * Invents a fellow player from a fixed list of names and 12 faces; only the face is compared with
 * those already there.
 */
#include "server/room/Names.h"

#include <string>
#include <vector>

namespace server {

namespace {

std::string newFace(Random& random, const std::set<std::string>& taken) {
    constexpr int FACES = 12;
    std::vector<std::string> free;
    for (int i = 1; i <= FACES; ++i) {
        const std::string face = "avatar_" + std::to_string(i) + ".png";
        // With fewer than 12 entries in `taken`, at least one face is left; from 12 on, every face
        // is admitted. Either way `free` has entries when pick() draws from it.
        if (!taken.contains(face) || taken.size() >= FACES) free.push_back(face);
    }
    return random.pick(free);
}

}  // namespace

Json inventPlayer(Random& random, const std::set<std::string>& facesTaken) {
    static const std::vector<std::string> names = {
        "Maya",   "Oscar", "Lena",   "Theo",   "Ruby",   "Hugo",   "Nadia", "Felix", "Clara",  "Marco",
        "Ines",   "Jonas", "Greta",  "Luca",   "Amelie", "Pablo",  "Sofia", "Emil",  "Carmen", "Viktor",
        "Paula",  "Bruno", "Elodie", "Rafael", "Nina",   "Samuel", "Alba",  "Otto",  "Giulia", "Martin",
        "Camila", "Anton", "Lucie",  "Matteo", "Frieda", "Diego",  "Chloe", "Karl",  "Marta",  "Leon"};
    return {{"userId", std::to_string(random.between(200000, 899999))},
            {"nickname", random.pick(names)},
            {"icon", newFace(random, facesTaken)},
            {"chips", random.between(20, 5000) * 1000},
            {"vipLevel", 1 + random.below(5)}};
}

}  // namespace server
