#include "engine/base/Random.h"

namespace engine {

int Random::whole(int first, int last) {
    return std::uniform_int_distribution<int>(first, last)(generator_);
}

double Random::real() {
    return std::uniform_real_distribution<double>(0.0, 1.0)(generator_);
}

}  // namespace engine
