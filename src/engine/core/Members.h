// The named members of an object value, in the order they came.
#pragma once

#include <unordered_map>

#include "engine/core/Value.h"

namespace engine {

class Members {
public:
    const Value* find(std::string_view name) const;
    void set(std::string_view name, Value value);
    void remove(std::string_view name);
    void reserve(std::size_t count) { members.reserve(count); }
    const std::vector<std::pair<std::string, Value>>& all() const { return members; }

private:
    std::size_t indexOf(std::string_view name) const;

    std::vector<std::pair<std::string, Value>> members;
    // Only large objects, such as maps keyed by player, are worth an index.
    std::unordered_map<std::string, std::size_t> index;
};

}  // namespace engine
