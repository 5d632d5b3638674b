// Turns the rows of a data file into records, for the other files of this folder.
#pragma once

#include "engine/core/Conversions.h"
#include "engine/io/Xml.h"
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/manager/DataRecords.h"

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

// Reads a table with one record for each row. `key` is the name of the attribute with the record's number. If
// several rows have the same number, the last one is used.
template <class T>
DataManager::Table<T> tableOf(const XmlDocument& document, std::string_view path, std::string_view key,
                              Columns columns = {}) {
    DataManager::Table<T> table;
    for (const XmlElement& row : document.root().all(path))
        table[row.integer(key)] = recordOf<T>(row, columns);
    return table;
}

/// Like tableOf(), but the keys of the table are texts.
template <class T>
DataManager::Table<T, std::string> textTableOf(const XmlDocument& document, std::string_view path,
                                               std::string_view key) {
    DataManager::Table<T, std::string> table;
    for (const XmlElement& row : document.root().all(path))
        table[std::string(row.text(key))] = recordOf<T>(row);
    return table;
}

/// Returns a name followed by a number, such as "item3".
inline std::string numbered(std::string_view name, int number) {
    return std::string(name) + std::to_string(number);
}

}  // namespace game
