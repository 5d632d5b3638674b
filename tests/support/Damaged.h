// Tests functions that read data from outside by giving them damaged data. Usually each run uses the same
// 3000 inputs. To test others for an hour, use DAMAGED_SECONDS=3600 build/test/engine_tests
// --gtest_filter='Damaged*'
#pragma once

#include <functional>

#include "engine/core/Value.h"

/// Changes, cuts and joins the samples at random, and calls `reader` with the results. If a sanitizer finds
/// an error, the input that caused it is saved as build/damaged.
void testWithDamagedInput(const std::vector<engine::Bytes>& samples,
                          const std::function<void(const engine::Bytes&)>& reader);
