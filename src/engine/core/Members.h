// The named members of an object value (see Value::object()), in the order in which they were added.
#pragma once

#include <unordered_map>

#include "engine/core/Value.h"

namespace engine {

class Members {
public:
    const Value* find(std::string_view name) const;
    void set(std::string_view name, Value&& value);
    void remove(std::string_view name);
    void reserve(std::size_t count) { all_.reserve(count); }
    const std::vector<std::pair<std::string, Value>>& all() const { return all_; }

private:
    std::size_t indexOf(std::string_view name) const;

    std::vector<std::pair<std::string, Value>> all_;
    // The position of each member by its name, to find members of a large object quickly. Empty while there
    // are few members, and after a removal until the next member is added.
    std::unordered_map<std::string, std::size_t> indexByName;
};

}  // namespace engine
