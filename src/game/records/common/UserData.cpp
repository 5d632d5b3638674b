#include "game/records/common/UserData.h"

#include "engine/core/Conversions.h"

namespace game {

using engine::Value;

namespace {

// Returns whether the values are equal. A text and a number are equal if the text spells the number. Lists
// and records are equal only if they are the same object.
bool isSameValue(const Value& first, const Value& second) {
    const auto isScalar = [](const Value& value) {
        return value.isText() || value.kind() <= Value::Kind::Real;
    };
    if (!isScalar(first) || !isScalar(second) || first.kind() == second.kind())
        return first == second;
    return !first.isNone() && !second.isNone() && first.toReal() == second.toReal();
}

}  // namespace

void UserData::announce(const Value& change) {
    dispatch(UPDATE_VALUE, change);
    dispatch(change["type"].toText(), change);
}

void UserData::updateValue(engine::FieldName<UserData> type, const Value& value) {
    const Value oldValue = get(type);
    if (!has(type) || isSameValue(oldValue, value) || !set(type, value))
        return;
    announce({{"type", type.text}, {"value", get(type)}, {"oldValue", oldValue}});
}

void UserData::addValue(engine::FieldName<UserData> type, const Value& value) {
    const Value oldNumber = get(type);
    if (!oldNumber.isNumber() || !set(type, oldNumber.toReal() + value.toReal()))
        return;
    if (type.text == "order")
        order = std::min(order, max_order);
    announce({{"type", type.text}, {"value", get(type)}});
}

void UserData::replacePlayer(const Value& player) {
    // Fields that the server leaves out get their initial value again. They must not keep the value of the
    // previous player.
    const engine::Ref<UserData> next = engine::make<UserData>();
    next->fill(player);
    std::vector<Value> changes;
    for (const engine::Field& field : fields().all()) {
        const Value before = get(field.name);
        const Value after = next->get(field.name);
        if (isSameValue(before, after))
            continue;
        set(field.name, after);
        changes.push_back({{"type", field.name}, {"value", after}, {"oldValue", before}});
    }
    // set() keeps the old record if there is no new one.
    first_pay_flag = next->first_pay_flag;
    for (const Value& change : changes)
        announce(change);
}

std::string UserData::getSilver(std::string_view wan) const {
    constexpr int TEN_THOUSAND = 10000;
    if (silver < 10 * TEN_THOUSAND)
        return std::to_string(silver);
    return std::to_string(silver / TEN_THOUSAND).append(wan) + (silver % TEN_THOUSAND ? "+" : "");
}

}  // namespace game
