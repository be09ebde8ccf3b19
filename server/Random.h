#pragma once

#include "base/Random.h"

namespace server {
using base::Random;
}
