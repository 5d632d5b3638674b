// Changes replies as if they came from a faulty server.
#pragma once

#include <random>

#include "engine/core/Value.h"

/// Returns a copy in which some fields are missing, are empty, or contain absurd values or values of another
/// type. The result record is not changed, so the client takes the reply for a successful one.
engine::Value mangled(const engine::Value& reply, std::mt19937& dice);
/// Like mangled(), but sometimes returns a list where the client expects a record.
engine::Value mangledReply(const engine::Value& reply, std::mt19937& dice);
