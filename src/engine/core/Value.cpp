/*
 * Implements a value that can hold one of several kinds of content, and the ordered member list
 * behind its object kind. The conversions branch on the kind and give a fallback where nothing
 * fits, so reading the wrong kind gives zero, an empty text or none instead of an exception.
 * Access by name works alike for object values, which ask Members, and for records, which ask
 * their field table. Changes to a none value by append() or set() first turn it into an array or
 * an object.
 */
#include "engine/core/Value.h"

#include "engine/core/Conversions.h"
#include "engine/core/Members.h"
#include "engine/core/Record.h"

namespace engine {

namespace {

// Up to 24 members are searched one by one. Adding the 25th builds the index.
constexpr std::size_t MAX_MEMBERS_WITHOUT_INDEX = 24;

}  // namespace

// Returns the number of members if the name is missing, so callers must compare the result with
// all_.size().
std::size_t Members::indexOf(std::string_view name) const {
    // An index that isn't empty is trusted alone, so it must contain every member.
    if (!indexByName.empty()) {
        const auto found = indexByName.find(std::string(name));
        return found == indexByName.end() ? all_.size() : found->second;
    }
    std::size_t position = 0;
    while (position < all_.size() && all_[position].first != name)
        ++position;
    return position;
}

const Value* Members::find(std::string_view name) const {
    const std::size_t position = indexOf(name);
    return position < all_.size() ? &all_[position].second : nullptr;
}

void Members::set(std::string_view name, Value&& value) {
    const std::size_t position = indexOf(name);
    if (position < all_.size()) {
        all_[position].second = std::move(value);
        return;
    }
    all_.emplace_back(name, std::move(value));
    // The new member sits at `position`, because a failed search returned the old size.
    if (!indexByName.empty())
        indexByName.emplace(name, position);
    else if (all_.size() > MAX_MEMBERS_WITHOUT_INDEX)
        for (std::size_t i = 0; i < all_.size(); ++i)
            indexByName.emplace(all_[i].first, i);
}

void Members::remove(std::string_view name) {
    const std::size_t position = indexOf(name);
    if (position == all_.size())
        return;
    all_.erase(all_.begin() + position);
    // Later members have moved down by one, so their stored positions are wrong. With 30 members,
    // removing the one at position 3 shifts those at 4 to 29. The next new member builds the index
    // again if there are still more than 24.
    indexByName.clear();
}

Value Value::array(std::initializer_list<Value> items) {
    Value value;
    value.content = std::make_shared<Array>(items);
    return value;
}

Value Value::fromItems(Array&& items) {
    Value value;
    value.content = std::make_shared<Array>(std::move(items));
    return value;
}

Value Value::object(std::initializer_list<std::pair<std::string_view, Value>> members) {
    Value value;
    value.content = std::make_shared<Members>();
    // If a name occurs twice, the last value wins but the first place stays: a=1, b=2, a=3 becomes
    // a=3, b=2.
    for (const auto& [name, member] : members)
        value.set(name, member);
    return value;
}

// `members` must not be null, because the methods that read members dereference it unchecked.
Value Value::object(std::shared_ptr<Members> members) {
    Value value;
    value.content = std::move(members);
    return value;
}

bool Value::toBool() const {
    switch (kind()) {
        case Kind::None:
            return false;
        case Kind::Bool:
            return std::get<bool>(content);
        case Kind::Int:
            return std::get<std::int64_t>(content) != 0;
        case Kind::Real: {
            const double real = std::get<double>(content);
            // NaN is not equal to itself, so it counts as false, like 0.
            return real == real && real != 0;
        }
        case Kind::Text:
            // Only the exact text "0" is false besides the empty one; "00" and "false" are true.
            return !text().empty() && text() != "0";
        // This includes arrays, even empty ones.
        default:
            return true;
    }
}

int Value::toInt() const {
    return clampToInt(toInt64());
}

std::int64_t Value::toInt64() const {
    switch (kind()) {
        case Kind::Bool:
            return std::get<bool>(content);
        case Kind::Int:
            return std::get<std::int64_t>(content);
        case Kind::Real:
            return truncateToInt64(std::get<double>(content));
        case Kind::Text:
            return leadingInteger(text());
        case Kind::Date:
            return truncateToInt64(std::get<Date>(content).milliseconds);
        default:
            return 0;
    }
}

double Value::toReal() const {
    switch (kind()) {
        case Kind::Real:
            return std::get<double>(content);
        case Kind::Text:
            // Texts are not read through toInt64(), which would lose the fraction.
            return wholeTextAsReal(text());
        case Kind::Date:
            return std::get<Date>(content).milliseconds;
        default:
            // True becomes 1, and kinds without a number become 0. Whole numbers beyond 2^53 may
            // be rounded.
            return static_cast<double>(toInt64());
    }
}

std::string Value::toText() const {
    switch (kind()) {
        case Kind::None:
            return {};
        case Kind::Bool:
            return std::get<bool>(content) ? "true" : "false";
        case Kind::Int:
            return std::to_string(std::get<std::int64_t>(content));
        case Kind::Real:
            return shortestDecimal(std::get<double>(content));
        case Kind::Text:
            return text();
        case Kind::Date:
            return shortestDecimal(std::get<Date>(content).milliseconds);
        case Kind::Array: {
            std::string joined;
            // Inner arrays are not written out, so an array that contains itself can't cause
            // endless recursion. The items 1, [2, 3] and "a" give "1,[…],a".
            for (std::size_t i = 0; i < size(); ++i)
                joined += (i ? "," : "") + (items()[i].isArray() ? std::string("[…]") : items()[i].toText());
            return joined;
        }
        default:
            return "[object]";
    }
}

Date Value::toDate() const {
    // Other kinds are read as a number of milliseconds, so the whole number 1500 gives a date at
    // 1500.
    return kind() == Kind::Date ? std::get<Date>(content) : Date{toReal()};
}

const std::string& Value::text() const {
    // Lets the method return a reference for other kinds too. It is static because the reference
    // must outlive the call.
    static const std::string none;
    const auto* text = std::get_if<std::string>(&content);
    return text ? *text : none;
}

const Bytes& Value::bytes() const {
    static const Bytes none;
    const auto* bytes = std::get_if<std::shared_ptr<const Bytes>>(&content);
    return bytes ? **bytes : none;
}

const std::vector<Value>& Value::items() const {
    static const Array none;
    const auto* array = std::get_if<std::shared_ptr<Array>>(&content);
    return array ? **array : none;
}

std::size_t Value::size() const {
    // Other kinds have size 0. The methods that take an index rely on this: index < size() also
    // proves that the content is an array, so their std::get can't throw.
    return items().size();
}

Value Value::operator[](std::size_t index) const {
    return index < size() ? items()[index] : Value();
}

void Value::append(Value item) {
    if (isNone())
        *this = array();
    // Any other kind stays as it is, and the item is dropped.
    if (isArray())
        std::get<std::shared_ptr<Array>>(content)->push_back(std::move(item));
}

void Value::setItem(std::size_t index, Value item) {
    if (index < size())
        (*std::get<std::shared_ptr<Array>>(content))[index] = std::move(item);
}

void Value::removeItem(std::size_t index) {
    if (index < size()) {
        Array& array = *std::get<std::shared_ptr<Array>>(content);
        array.erase(array.begin() + static_cast<std::ptrdiff_t>(index));
    }
}

Value Value::operator[](std::string_view name) const {
    if (const auto* members = std::get_if<std::shared_ptr<Members>>(&content)) {
        const Value* found = (*members)->find(name);
        // A missing member and one that holds none look the same here. Use has() to tell them
        // apart.
        return found ? *found : Value();
    }
    const auto* typedRecord = dynamic_cast<const Record*>(record());
    return typedRecord ? typedRecord->get(name) : Value();
}

bool Value::has(std::string_view name) const {
    if (const auto* members = std::get_if<std::shared_ptr<Members>>(&content))
        return (*members)->find(name);
    const auto* typedRecord = dynamic_cast<const Record*>(record());
    return typedRecord && typedRecord->has(name);
}

void Value::set(std::string_view name, Value value) {
    if (isNone())
        *this = object();
    // A record accepts only its own fields and values that fit them. Its answer is not passed on,
    // so the caller can't see a refusal. Kinds without names ignore the call.
    if (isObject())
        std::get<std::shared_ptr<Members>>(content)->set(name, std::move(value));
    else if (auto* typedRecord = dynamic_cast<Record*>(record()))
        typedRecord->set(name, value);
}

void Value::remove(std::string_view name) {
    // Fields of a record can't be removed, so for a record this does nothing.
    if (isObject())
        std::get<std::shared_ptr<Members>>(content)->remove(name);
}

const std::vector<std::pair<std::string, Value>>& Value::members() const {
    static const std::vector<std::pair<std::string, Value>> none;
    const auto* members = std::get_if<std::shared_ptr<Members>>(&content);
    return members ? (*members)->all() : none;
}

Object* Value::record() const {
    const auto* record = std::get_if<Ref<engine::Object>>(&content);
    // The plain pointer doesn't keep the record alive. Take a Ref if it must outlast this value.
    return record ? record->get() : nullptr;
}

}  // namespace engine
