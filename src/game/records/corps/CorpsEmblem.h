// A guild's emblem, which consists of four pictures on top of each other. The server sends their numbers as a
// text, such as "5,3,1,1".
#pragma once

#include <array>

#include "engine/core/Record.h"
#include "engine/text/Characters.h"

namespace game {

struct CorpsEmblem {
    enum Layer { BODY, SUPPORT, CHEEK, BACKGROUND, LAYER_COUNT };

    /// The number of the picture in each layer; 0 if the server has sent none.
    std::array<int, LAYER_COUNT> parts{};

    int& operator[](std::size_t layer) { return parts[layer]; }
    int operator[](std::size_t layer) const { return parts[layer]; }
    bool operator==(const CorpsEmblem&) const = default;
};

}  // namespace game

template <>
struct engine::FieldRules<game::CorpsEmblem> {
    static constexpr auto KIND = FieldType::Kind::Other;
    static Value get(const game::CorpsEmblem& emblem) {
        std::string parts;
        for (const int part : emblem.parts)
            parts += (parts.empty() ? "" : ",") + std::to_string(part);
        return parts;
    }
    static bool set(game::CorpsEmblem& emblem, const Value& value) {
        emblem = {};
        const std::vector<std::string> parts = split(value.toText(), ',');
        for (std::size_t layer = 0; layer < std::min(parts.size(), emblem.parts.size()); ++layer)
            emblem[layer] = std::max(0, Value(parts[layer]).toInt());
        return true;
    }
};
