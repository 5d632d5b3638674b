/*
 * Reads and writes the fields of a record by name. A table leads from the name to a byte offset
 * and a type, and get() and set() add the offset to the record's address and let the type convert.
 * The other methods of Record are built on these two, so a name without a field reads as none and
 * is skipped on writing.
 */
#include "engine/core/Record.h"

namespace engine {

FieldTable::FieldTable(const FieldTable& base, std::initializer_list<Field> ownFields) : all_(base.all_) {
    all_.insert(all_.end(), ownFields);
    // If a class lists a name that its base has too, the later position wins.
    for (std::size_t i = 0; i < all_.size(); ++i)
        indexByName[all_[i].name] = i;
}

const Field* FieldTable::find(std::string_view name) const {
    const auto found = indexByName.find(name);
    return found == indexByName.end() ? nullptr : &all_[found->second];
}

const FieldTable& Record::fields() {
    static const FieldTable none;
    return none;
}

void Record::fill(const Value& object) {
    for (const auto& [name, value] : object.members())
        set(name, value);
    // An object value has no record and a record has no members, so only one of the two loops
    // runs.
    if (const auto* other = dynamic_cast<const Record*>(object.record()))
        for (const Field& field : other->fieldTable().all())
            set(field.name, other->get(field.name));
}

Value Record::get(std::string_view name) const {
    const Field* field = fieldTable().find(name);
    // Offsets count from the start of the listing class, so Record must lie at its very beginning.
    return field ? field->type->get(reinterpret_cast<const char*>(this) + field->offset) : Value();
}

bool Record::set(std::string_view name, const Value& value) {
    const Field* field = fieldTable().find(name);
    return field && field->type->set(reinterpret_cast<char*>(this) + field->offset, value);
}

void Record::copyFields(const Record& from, std::initializer_list<std::string_view> names) {
    for (const std::string_view name : names)
        set(name, from.get(name));
}

Value Record::toObject() const {
    Value object = Value::object();
    for (const Field& field : fieldTable().all())
        object.set(field.name, get(field.name));
    return object;
}

}  // namespace engine
