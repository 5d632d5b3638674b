/*
 * Small helpers that change one field of a saved object in place. The object is passed by value,
 * but the copy refers to the same data, so the caller sees the change.
 */
#include "localserver/player/SavedData.h"

namespace localserver {

using engine::Value;

Value listIn(Value data, std::string_view field) {
    if (!data[field].isArray())
        data.set(field, Value::array());
    return data[field];
}

Value objectIn(Value data, std::string_view field) {
    if (!data[field].isObject())
        data.set(field, Value::object());
    return data[field];
}

int addToField(Value data, std::string_view field, int amount) {
    // The sum is formed in 64 bits, so that adding to a large number doesn't overflow an int.
    data.set(field, data[field].toInt64() + amount);
    return data[field].toInt();
}

}  // namespace localserver
