// Conversions between a Value and a record's field. There is one specialisation of FieldRules for each kind
// of field.
#pragma once

#include <cmath>

#include "engine/core/Conversions.h"
#include "engine/core/Record.h"

namespace engine {

// bool is arithmetic too, but this full specialisation takes precedence over the general one for
// numbers. Its set() accepts every value, as toBool() decides alone.
template <>
struct FieldRules<bool> {
    static constexpr auto KIND = FieldType::Kind::Bool;
    static Value get(bool field) { return field; }
    static bool set(bool& field, const Value& value) {
        field = value.toBool();
        return true;
    }
};

template <class T>
requires std::is_arithmetic_v<T>
struct FieldRules<T> {
    static constexpr auto KIND = std::is_integral_v<T> ? FieldType::Kind::Int : FieldType::Kind::Real;
    static Value get(T field) {
        if constexpr (std::is_integral_v<T>)
            return field;
        else
            return static_cast<double>(field);
    }
    // Returns false and leaves the field as it was if the value is no usable number. An Int value
    // is read through toInt64() and not through the double, which is exact only up to 2^53:
    // 9007199254740993 would become 9007199254740992. An int field is clamped, so 3000000000 is
    // stored as 2147483647.
    static bool set(T& field, const Value& value) {
        const double number = value.toReal();
        // Depends on the order of Value::Kind: whatever is declared after Date is refused. A new
        // kind must be placed accordingly, here and for texts.
        if (value.isNone() || value.kind() > Value::Kind::Date || std::isnan(number))
            return false;
        if constexpr (std::is_same_v<T, int>)
            field = clampToInt(value.kind() == Value::Kind::Int ? value.toInt64() : truncateToInt64(number));
        else if constexpr (std::is_integral_v<T>)
            field =
                static_cast<T>(value.kind() == Value::Kind::Int ? value.toInt64() : truncateToInt64(number));
        else
            field = static_cast<T>(number);
        return true;
    }
};

template <>
struct FieldRules<std::string> {
    static constexpr auto KIND = FieldType::Kind::Text;
    static Value get(const std::string& field) { return field; }
    static bool set(std::string& field, const Value& value) {
        // Without this check, an absent value would replace the field's present text.
        if (value.isNone() || value.kind() > Value::Kind::Date)
            return false;
        field = value.toText();
        return true;
    }
};

template <>
struct FieldRules<Value> {
    static constexpr auto KIND = FieldType::Kind::Other;
    static Value get(const Value& field) { return field; }
    static bool set(Value& field, const Value& value) {
        field = value;
        return true;
    }
};

/// A field that holds another record. A nested object is converted into a new record.
template <class T>
struct FieldRules<Ref<T>> {
    static constexpr auto KIND = FieldType::Kind::Other;
    static Value get(const Ref<T>& field) { return field; }
    static bool set(Ref<T>& field, const Value& value) {
        // If the conversion gives null, the field keeps its present record, so set() cannot empty
        // it.
        Ref<T> record = value.to<T>();
        if (!record)
            return false;
        field = std::move(record);
        return true;
    }
};

template <class T>
struct FieldRules<std::vector<T>> {
    static constexpr auto KIND = FieldType::Kind::Other;
    // Converts each item by the rules of its own type, so vectors of records or of other vectors
    // work as well.
    static Value get(const std::vector<T>& field) {
        Value items = Value::array();
        for (const T& item : field)
            items.append(FieldRules<T>::get(item));
        return items;
    }
    // Replaces the whole content, but only once the value is known to be an array. Items that
    // their own rules refuse are left out and the later ones move up: for integers, 1, NaN, 3
    // becomes 1, 3. The result is true even then.
    static bool set(std::vector<T>& field, const Value& value) {
        if (!value.isArray())
            return false;
        field.clear();
        for (const Value& item : value) {
            T converted{};
            if (FieldRules<T>::set(converted, item))
                field.push_back(std::move(converted));
        }
        return true;
    }
};

}  // namespace engine
