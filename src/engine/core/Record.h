// Structs with typed fields, which can also be read and changed by their names.
//
//     struct LanternData : Record {
//         int id = 0;
//         std::string name;
//         RECORD(LanternData, (Record), (id, name))
//     };
#pragma once

#include <concepts>
#include <cstddef>
#include <unordered_map>

#include "engine/core/Object.h"

namespace engine {

/// Reads and writes fields of one type. All fields of the same type share one FieldType.
struct FieldType {
    enum class Kind { Bool, Int, Real, Text, Other };

    Kind kind;
    Value (*get)(const void* field);
    /// Returns false if the value can't be converted. The field then keeps its old value.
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
    FieldTable(const FieldTable& base, std::initializer_list<Field> ownFields);

    const Field* find(std::string_view name) const;
    /// The fields of the base class come first, then those of the class itself in the order in which they
    /// were listed.
    const std::vector<Field>& all() const { return all_; }

private:
    std::vector<Field> all_;
    std::unordered_map<std::string_view, std::size_t> indexByName;
};

struct Record : Object {
    /// Sets every field for which `object` has a usable value. `object` is an object value or another record.
    void fill(const Value& object);
    /// Returns the value of a field, or none if there is no field with this name.
    Value get(std::string_view name) const;
    /// Returns false if there is no field with this name, or if the value does not fit it.
    bool set(std::string_view name, const Value& value);
    bool has(std::string_view name) const { return fieldTable().find(name); }
    /// Copies the named fields from another record.
    void copyFields(const Record& from, std::initializer_list<std::string_view> names);
    /// Returns an object value with the values of all fields.
    Value toObject() const;

    /// The fields of this class. For the fields of an object whose class is unknown, call fieldTable().
    static const FieldTable& fields();
    static constexpr bool hasField(std::string_view) { return false; }
    virtual const FieldTable& fieldTable() const { return fields(); }
};

/// The name of a field of the record T, as a parameter of a function. If the caller writes a wrong name in
/// quotation marks, the call does not compile.
template <class T>
struct FieldName {
    std::string_view text;

    template <std::size_t size>
    consteval FieldName(const char (&name)[size]) : text(name) {
        if (!T::hasField(name))
            throw "there is no such field";
    }
    /// For names that are only known while the program runs.
    template <std::convertible_to<std::string_view> Text>
    FieldName(const Text& name) : text(name) {}

    operator std::string_view() const { return text; }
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
    std::vector<Ref<T>> converted;
    for (const Value& item : items())
        if (Ref<T> record = item.to<T>())
            converted.push_back(std::move(record));
    return converted;
}

/// Converts between a Value and a field of type T (see FieldRules.h). Write another specialisation for a type
/// that needs its own conversion.
template <class T>
struct FieldRules;

template <class T>
inline constexpr FieldType FIELD_TYPE{
    FieldRules<T>::KIND, [](const void* field) { return FieldRules<T>::get(*static_cast<const T*>(field)); },
    [](void* field, const Value& value) { return FieldRules<T>::set(*static_cast<T*>(field), value); }};

}  // namespace engine

#include "engine/core/FieldRules.h"

// ENGINE_EACH applies a macro to each of the names. The ENGINE_EXPAND macros repeat the expansion often
// enough for 300 names.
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

#define ENGINE_IS_FIELD(field) || name == #field
#define ENGINE_FIELD(name) \
    engine::Field{#name, &engine::FIELD_TYPE<decltype(Self::name)>, __builtin_offsetof(Self, name)},

/// Like RECORD, but without clone(). Use this for a record that needs more than a plain copy, and write
/// clone() yourself.
#define RECORD_FIELDS(Class, Base, Names)                                                            \
    using Self = Class;                                                                              \
    static const engine::FieldTable& fields() {                                                      \
        _Pragma("GCC diagnostic push")                                                               \
            _Pragma("GCC diagnostic ignored \"-Winvalid-offsetof\"") static const engine::FieldTable \
            table(ENGINE_UNWRAP Base::fields(), {ENGINE_EACH(ENGINE_FIELD, ENGINE_UNWRAP Names)});   \
        _Pragma("GCC diagnostic pop") return table;                                                  \
    }                                                                                                \
    static constexpr bool hasField(std::string_view name) {                                          \
        return ENGINE_UNWRAP Base::hasField(name) ENGINE_EACH(ENGINE_IS_FIELD, ENGINE_UNWRAP Names); \
    }                                                                                                \
    const engine::FieldTable& fieldTable() const override {                                          \
        return fields();                                                                             \
    }

/// Lists the fields of a record, without those of its base class: RECORD(Class, (Base), (field, field, ...)).
/// Also defines clone(), which returns a copy.
#define RECORD(Class, Base, Names)         \
    RECORD_FIELDS(Class, Base, Names)      \
    engine::Ref<Class> clone() const {     \
        return engine::make<Class>(*this); \
    }
