// Turns the rows of a data file into records, and finds them again, for the other files of this folder.
#pragma once

#include "engine/core/Conversions.h"
#include "engine/core/Log.h"
#include "engine/core/Mistakes.h"
#include "engine/io/Xml.h"
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"

namespace game {

using engine::make;
using engine::Ref;
using engine::split;
using engine::Value;
using engine::XmlDocument;
using engine::XmlElement;

// Describes an attribute whose field in the record has another name, or contains a list. `separator` is the
// character between the list's entries; 0 for a single value.
struct Column {
    std::string_view attribute;
    std::string_view field;
    char separator = 0;
};
using Columns = std::initializer_list<Column>;

template <class T>
Ref<T> recordOf(const XmlElement& element, Columns columns = {}) {
    Ref<T> record = element.to<T>();
    for (const Column& column : columns)
        if (column.separator)
            record->set(column.field, element.list(column.attribute, column.separator));
        else
            element.fill(*record, column.attribute, column.field);
    return record;
}

// Adds the value of a row to a table. If an earlier row has the same key, reports the mistake and replaces the
// earlier value.
template <class T, class Key>
void addRow(std::map<Key, T, std::less<>>& table, const XmlElement& row, const std::type_identity_t<Key>& key,
            const std::type_identity_t<T>& value) {
    if (!table.insert_or_assign(key, value).second)
        engine::reportMistake("Two rows <" + std::string(row.name()) +
                              "> have the same key: " + Value(key).toText());
}

// Reads a table with one record for each row. `key` is the name of the attribute with the record's number.
template <class T>
DataManager::Table<T> tableOf(const XmlDocument& document, std::string_view path, std::string_view key,
                              Columns columns = {}) {
    DataManager::Table<T> table;
    for (const XmlElement& row : document.root().all(path))
        addRow(table, row, row.integer(key), recordOf<T>(row, columns));
    return table;
}

/// Like tableOf(), but the keys of the table are texts.
template <class T>
DataManager::Table<T, std::string> textTableOf(const XmlDocument& document, std::string_view path,
                                               std::string_view key) {
    DataManager::Table<T, std::string> table;
    for (const XmlElement& row : document.root().all(path))
        addRow(table, row, std::string(row.text(key)), recordOf<T>(row));
    return table;
}

/// Returns a name followed by a number, such as "item3".
inline std::string numbered(std::string_view name, int number) {
    return std::string(name) + std::to_string(number);
}

// Returns the entry with this key. If there is none, or the entry is empty, logs `message` and returns an
// empty value.
template <class T, class StoredKey, class Key>
T find(const std::map<StoredKey, T, std::less<>>& table, const Key& key, std::string_view message,
       bool logsKey = true) {
    if (const auto found = table.find(key); found != table.end() && found->second != T())
        return found->second;
    engine::log(std::string(message) + (logsKey ? Value(key).toText() : ""));
    return T();
}

// Like find(), but a missing record is a mistake. Use this for records to which other tables and the code refer,
// such as cards and items.
template <class T, class Key>
Ref<T> findExisting(const std::map<Key, Ref<T>, std::less<>>& table, const std::type_identity_t<Key>& key,
                    std::string_view message) {
    if (const auto found = table.find(key); found != table.end())
        return found->second;
    engine::reportMistake(std::string(message) + Value(key).toText());
    return nullptr;
}

template <class T>
Ref<T> copyOf(const Ref<T>& record) {
    return record ? record->clone() : nullptr;
}

// Returns the record with this id, or the one with `fallbackId`, or an empty record. So a screen always has
// something to draw.
template <class T>
Ref<T> findOrFallback(const DataManager::Table<T>& table, int id, int fallbackId, bool isClone,
                      std::string_view message) {
    Ref<T> record = findExisting(table, id, message);
    if (!record)
        if (const auto found = table.find(fallbackId); found != table.end())
            record = found->second;
    if (!record)
        return make<T>();
    return isClone ? record->clone() : record;
}

}  // namespace game
