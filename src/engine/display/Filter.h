// Changes how an object and all below it look.
#pragma once

#include "engine/core/Object.h"

namespace engine {

/// One object can have one filter; one filter may serve many objects.
class Filter : public Object {};

}  // namespace engine
