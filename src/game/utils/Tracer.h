// Writes a value and everything in it as a text, for developers.
#pragma once

#include <unordered_set>

#include "engine/core/Value.h"

namespace game {

class Tracer {
public:
    static constexpr int MAX_NUMBER_LEVELS = 255;

    explicit Tracer(const engine::Value& object, std::string_view title = "",
                    int allowedDepth = MAX_NUMBER_LEVELS);

    const std::string& getInfo() const { return info; }

    /// Returns whether a field with this name holds a secret, such as a password, which must not appear in a
    /// log.
    static bool isSecret(std::string_view name);

private:
    void write(std::string_view prefix, const engine::Value& value);
    void writeContent(std::string_view prefix, const engine::Value& value);
    void writeFields(const engine::Value& value);
    void writeField(std::string_view name, const engine::Value& value);
    void writeLine(std::string_view text, bool isClosing = false);

    std::string info;
    const int allowedDepth;
    int depth = 0;
    int lastDepth = -1;
    std::unordered_set<const void*> writtenValues;
};

}  // namespace game
