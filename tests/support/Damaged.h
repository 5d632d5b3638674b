// Damaged input for whoever reads what comes from outside: the same few thousand in every run. Hours of
// others, when there is time: DAMAGED_SECONDS=3600 build/test/engine_tests --gtest_filter='Damaged*'
#pragma once

#include <functional>

#include "engine/core/Value.h"

/// Changes the samples here and there, cuts and joins them. The sanitizers judge what the reader does; the
/// input that broke it is left in build/damaged.
void feedDamaged(const std::vector<engine::Bytes>& samples,
                 const std::function<void(const engine::Bytes&)>& reader);
