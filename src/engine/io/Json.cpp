/*
 * Converts between Value trees and JSON text by way of Boost.JSON's own tree. parseJson() lets the
 * library parse and then copies the result with fromJson(), while toJson() builds a tree with
 * makeJson() and serializes it. Both directions share one depth limit: parsing fails beyond it,
 * but writing puts null in place of the part that is too deep.
 */
#include "engine/io/Json.h"

#include <boost/json/src.hpp>

#include "engine/core/Record.h"

namespace engine {

namespace json = boost::json;

namespace {

// The game's data is never nested this deeply. Deeper nesting comes from an attack, or from an object that
// contains itself.
constexpr std::size_t MAX_JSON_DEPTH = 64;

Value fromJson(const json::value& source) {
    switch (source.kind()) {
        case json::kind::bool_:
            return source.get_bool();
        case json::kind::int64:
            return source.get_int64();
        // The parser uses this kind only for whole numbers above the int64 range, from
        // 9223372036854775808 on. As a double they can lose their lowest digits.
        case json::kind::uint64:
            return static_cast<double>(source.get_uint64());
        case json::kind::double_:
            return source.get_double();
        case json::kind::string:
            return std::string_view(source.get_string());
        case json::kind::array: {
            Value items = Value::array();
            for (const json::value& item : source.get_array())
                items.append(fromJson(item));
            return items;
        }
        case json::kind::object: {
            Value members = Value::object();
            for (const auto& [name, member] : source.get_object())
                members.set(std::string_view(name), fromJson(member));
            return members;
        }
        default:
            return {};
    }
}

json::value makeJson(const Value& value, std::size_t depth) {
    const bool isContainer = value.kind() == Value::Kind::Array || value.kind() == Value::Kind::Object;
    // The outermost container has depth 0, so 64 nested containers are written, and a container
    // inside the 64th becomes null. Plain values in the 64th are still written.
    if (isContainer && depth >= MAX_JSON_DEPTH)
        return nullptr;
    switch (value.kind()) {
        case Value::Kind::Bool:
            return value.toBool();
        case Value::Kind::Int:
            return value.toInt64();
        case Value::Kind::Real:
        case Value::Kind::Date:
            return std::isfinite(value.toReal()) ? json::value(value.toReal()) : json::value(nullptr);
        case Value::Kind::Text:
            return json::value(value.text());
        case Value::Kind::Array: {
            json::array items;
            for (const Value& item : value)
                items.push_back(makeJson(item, depth + 1));
            return items;
        }
        case Value::Kind::Object: {
            json::object members;
            for (const auto& [name, member] : value.members())
                members.insert_or_assign(name, makeJson(member, depth + 1));
            return members;
        }
        // The depth is passed on unchanged, because the object made from the record counts as the
        // level itself.
        case Value::Kind::Record:
            if (const Ref<Record> record = value.as<Record>())
                return makeJson(record->toObject(), depth);
            return nullptr;
        default:
            return nullptr;
    }
}

}  // namespace

std::optional<Value> parseJson(std::string_view text) {
    json::parse_options options;
    options.max_depth = MAX_JSON_DEPTH;
    // Players' texts are stored unchanged, even if they are no valid UTF-8.
    options.allow_invalid_utf8 = true;
    boost::system::error_code error;
    const json::value parsed = json::parse(json::string_view(text.data(), text.size()), error, {}, options);
    // The text "null" gives an optional that holds a default Value, while invalid text, including
    // "", gives an optional without a Value.
    return error ? std::nullopt : std::optional(fromJson(parsed));
}

std::string toJson(const Value& value) {
    return json::serialize(makeJson(value, 0));
}

}  // namespace engine
