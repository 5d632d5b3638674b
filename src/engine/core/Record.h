// Plain structs with reflection: their fields can also be reached by name.
//
//     struct LanternData : Record {
//         int id = 0;
//         std::string name;
//         RECORD(LanternData, (Record), (id, name))
//     };
#pragma once

#include <cstddef>
#include <unordered_map>

#include "engine/core/Object.h"

namespace engine {

/// How fields of one type are read and written. One for each type, shared by all fields of that type.
struct FieldType {
    enum class Kind { Bool, Int, Real, Text, Other };

    Kind kind;
    Value (*get)(const void* field);
    /// False when the value can't be converted; the field is left as it was.
    bool (*set)(void* field, const Value& value);
};

struct Field {
    std::string_view name;
    const FieldType* type;
    std::size_t offset;
};

class FieldTable {
public:
    FieldTable() = default;
    FieldTable(const FieldTable& base, std::initializer_list<Field> own);

    const Field* find(std::string_view name) const;
    /// Those of the base class first, in the order they were listed.
    const std::vector<Field>& all() const { return fields; }

private:
    std::vector<Field> fields;
    std::unordered_map<std::string_view, std::size_t> byName;
};

struct Record : Object {
    /// Fills the fields that `object` (an object or another record) has a usable value for.
    void fill(const Value& object);
    /// None for a name that is no field.
    Value get(std::string_view name) const;
    /// False when there is no such field or the value does not fit it.
    bool set(std::string_view name, const Value& value);
    bool has(std::string_view name) const { return fieldTable().find(name); }
    /// Takes over the named fields of another record.
    void take(const Record& from, std::initializer_list<std::string_view> names);
    /// All fields as an object value, as they go over the wire.
    Value toObject() const;

    static const FieldTable& fields();
    virtual const FieldTable& fieldTable() const { return fields(); }
};

template <class T>
Ref<T> Value::to() const {
    if (Ref<T> same = as<T>())
        return same;
    if (!isObject())
        return nullptr;
    Ref<T> filled = make<T>();
    filled->fill(*this);
    return filled;
}

template <class T>
std::vector<Ref<T>> Value::records() const {
    std::vector<Ref<T>> all;
    for (const Value& item : items())
        if (Ref<T> record = item.to<T>())
            all.push_back(std::move(record));
    return all;
}

/// The rules by which a value becomes a field. Specialise for a type with rules of its own.
template <class T>
struct FieldRules;

template <class T>
inline constexpr FieldType FIELD_TYPE{
    FieldRules<T>::KIND, [](const void* field) { return FieldRules<T>::get(*static_cast<const T*>(field)); },
    [](void* field, const Value& value) { return FieldRules<T>::set(*static_cast<T*>(field), value); }};

}  // namespace engine

#include "engine/core/FieldRules.h"

// Applies `what` to each of the names. Each EXPAND level rescans four times: enough for 300 names.
#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) ENGINE_EXPAND0(ENGINE_EXPAND0(ENGINE_EXPAND0(ENGINE_EXPAND0(__VA_ARGS__))))
#define ENGINE_EXPAND0(...) __VA_ARGS__
#define ENGINE_EACH(what, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_EACH_NEXT(what, __VA_ARGS__)))
#define ENGINE_EACH_NEXT(what, name, ...) \
    what(name) __VA_OPT__(ENGINE_EACH_AGAIN ENGINE_PARENS(what, __VA_ARGS__))
#define ENGINE_EACH_AGAIN() ENGINE_EACH_NEXT
#define ENGINE_UNWRAP(...) __VA_ARGS__

#define ENGINE_FIELD(name) \
    engine::Field{#name, &engine::FIELD_TYPE<decltype(Self::name)>, __builtin_offsetof(Self, name)},

/// For a record whose copies are not simply equal: it defines clone() itself.
#define RECORD_FIELDS(Class, Base, Names)                                                            \
    using Self = Class;                                                                              \
    static const engine::FieldTable& fields() {                                                      \
        _Pragma("GCC diagnostic push")                                                               \
            _Pragma("GCC diagnostic ignored \"-Winvalid-offsetof\"") static const engine::FieldTable \
            table(ENGINE_UNWRAP Base::fields(), {ENGINE_EACH(ENGINE_FIELD, ENGINE_UNWRAP Names)});   \
        _Pragma("GCC diagnostic pop") return table;                                                  \
    }                                                                                                \
    const engine::FieldTable& fieldTable() const override {                                          \
        return fields();                                                                             \
    }

/// Names the fields of a record, after those of its base class: RECORD(Class, (Base), (field, field, ...))
#define RECORD(Class, Base, Names)         \
    RECORD_FIELDS(Class, Base, Names)      \
    engine::Ref<Class> clone() const {     \
        return engine::make<Class>(*this); \
    }
