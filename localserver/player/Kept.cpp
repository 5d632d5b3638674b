/*
 * Reaches into nested data through Value handles, so changes to a returned list or object land in
 * `kept` itself; a field of another type is replaced.
 */
#include "localserver/player/Kept.h"

namespace localserver {

using engine::Value;

Value listIn(Value kept, std::string_view field) {
    if (!kept[field].isArray())
        kept.set(field, Value::array());
    return kept[field];
}

Value objectIn(Value kept, std::string_view field) {
    if (!kept[field].isObject())
        kept.set(field, Value::object());
    return kept[field];
}

int addTo(Value kept, std::string_view field, int amount) {
    kept.set(field, kept[field].toInt64() + amount);
    return kept[field].toInt();
}

}  // namespace localserver
