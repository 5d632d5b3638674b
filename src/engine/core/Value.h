// A dynamically typed value, for messages, event data and list entries.
#pragma once

#include <boost/smart_ptr/intrusive_ptr.hpp>
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

class Object;
class Members;
void intrusive_ptr_add_ref(const Object* object);
void intrusive_ptr_release(const Object* object);

template <class T>
using Ref = boost::intrusive_ptr<T>;

using Bytes = std::vector<std::uint8_t>;

/// A point in time, in milliseconds since 1970 (UTC).
struct Date {
    double milliseconds = 0;
    bool operator==(const Date&) const = default;
};

/// One value of any kind. A copy shares its bytes, array, object or record with the original; everything else
/// is copied. Reading a missing item or member returns none, and every conversion accepts every value.
class Value {
public:
    enum class Kind { None, Bool, Int, Real, Text, Date, Bytes, Array, Object, Record };

    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool value) : content(value) {}
    Value(double value) : content(value) {}
    Value(const char* text) : content(std::string(text)) {}
    Value(std::string text) : content(std::move(text)) {}
    Value(std::string_view text) : content(std::string(text)) {}
    Value(Date date) : content(date) {}
    Value(Bytes bytes) : content(std::make_shared<const Bytes>(std::move(bytes))) {}
    template <class Number>
    requires std::is_integral_v<Number> || std::is_enum_v<Number> Value(Number value)
        : content(static_cast<std::int64_t>(value)) {}
    /// A record, or any other shared object.
    template <class T>
    requires std::is_convertible_v<T*, engine::Object*> Value(const Ref<T>& record) {
        if (record)
            content = Ref<engine::Object>(record.get());
    }
    template <class T>
    requires std::is_convertible_v<T*, engine::Object*> Value(T* record) : Value(Ref<T>(record)) {}
    /// An array, made from a vector whose items can be converted to a Value.
    template <class T>
    requires std::is_constructible_v<Value, const T&> Value(const std::vector<T>& items) : Value(array()) {
        for (const T& item : items)
            append(item);
    }
    /// An object with these members: {{"id", 5}, {"num", 2}}
    Value(std::initializer_list<std::pair<std::string_view, Value>> members) : Value(object(members)) {}

    static Value array(std::initializer_list<Value> items = {});
    /// Takes over a vector. This is a template, because Value::array({{"id", 1}}) would otherwise make a vector
    /// with the items "id" and 1.
    template <std::same_as<std::vector<Value>> Items>
    static Value array(Items&& items) {
        return fromItems(std::move(items));
    }
    static Value object(std::initializer_list<std::pair<std::string_view, Value>> members = {});
    static Value object(std::shared_ptr<Members> members);

    Kind kind() const { return static_cast<Kind>(content.index()); }
    bool isNone() const { return kind() == Kind::None; }
    bool isNumber() const { return kind() == Kind::Int || kind() == Kind::Real; }
    bool isText() const { return kind() == Kind::Text; }
    bool isArray() const { return kind() == Kind::Array; }
    bool isObject() const { return kind() == Kind::Object; }

    /// Returns false for none, false, zero, NaN, the empty text and the text "0", otherwise true.
    bool toBool() const;
    /// Returns the number without its decimals, limited to the range of an int. For a text, returns the
    /// integer at its beginning, or 0. Also returns 0 for none, arrays, objects, records and bytes.
    int toInt() const;
    /// Like toInt(), but with a larger range.
    std::int64_t toInt64() const;
    /// Returns the number with its decimals. For a text that contains no number, or more than a number,
    /// returns NaN. Returns 0 for an empty text, none, arrays, objects, records and bytes.
    double toReal() const;
    /// Returns the empty text for none, and the items with commas between them for an array. A number gets
    /// only the decimals that it needs, such as "1.5" or "3".
    std::string toText() const;
    Date toDate() const;
    /// Returns the text itself, not a copy. Returns the empty text for every other kind of value.
    const std::string& text() const;
    const Bytes& bytes() const;

    // Arrays. Reading an item beyond the end returns none. Changing or removing such an item does nothing.
    std::size_t size() const;
    bool isEmpty() const { return size() == 0; }
    Value operator[](std::size_t index) const;
    Value operator[](int index) const { return operator[](static_cast<std::size_t>(index)); }
    const std::vector<Value>& items() const;
    /// Adds an item at the end. If this value is none, it becomes an array first.
    void append(Value item);
    void setItem(std::size_t index, Value item);
    void removeItem(std::size_t index);
    std::vector<Value>::const_iterator begin() const { return items().begin(); }
    std::vector<Value>::const_iterator end() const { return items().end(); }

    // Objects and records. `name` is the name of a member or a field.
    Value operator[](std::string_view name) const;
    Value operator[](const char* name) const { return operator[](std::string_view(name)); }
    bool has(std::string_view name) const;
    /// Sets a member or field. If this value is none, it becomes an object first.
    void set(std::string_view name, Value value);
    /// Removes a member of an object. Does nothing to a record.
    void remove(std::string_view name);
    /// Returns the members of an object in the order in which they were added. Returns an empty list for
    /// every other kind of value.
    const std::vector<std::pair<std::string, Value>>& members() const;

    /// Returns the record or other shared object if it is a T, otherwise null.
    template <class T>
    Ref<T> as() const {
        return Ref<T>(dynamic_cast<T*>(record()));
    }
    /// Returns the record itself if it is a T. Converts an object value into a new T. Returns null for every
    /// other value.
    template <class T>
    Ref<T> to() const;
    /// Returns the items of this array as records. Items that can't be converted are left out.
    template <class T>
    std::vector<Ref<T>> records() const;
    /// Returns the record or other shared object in this value, or null.
    engine::Object* record() const;

    /// Returns true if both have the same kind and the same content. Arrays, objects, records and bytes are
    /// equal only if both values share the same one.
    bool operator==(const Value& other) const { return content == other.content; }

private:
    using Array = std::vector<Value>;
    static Value fromItems(Array&& items);

    std::variant<std::monostate, bool, std::int64_t, double, std::string, Date, std::shared_ptr<const Bytes>,
                 std::shared_ptr<Array>, std::shared_ptr<Members>, Ref<engine::Object>>
        content;
};

}  // namespace engine
