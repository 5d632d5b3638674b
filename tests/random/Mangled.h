// A reply as a broken or careless server might send it.
#pragma once

#include <random>

#include "engine/core/Value.h"

/// A copy in which some fields are missing, empty, absurd or of another kind. The result record stays: the client
/// takes the reply for a good one.
engine::Value mangled(const engine::Value& reply, std::mt19937& dice);
/// The same, or a list where the client expects a record.
engine::Value mangledReply(const engine::Value& reply, std::mt19937& dice);
