// The observable entries of a list: every list that shows them follows their changes.
#pragma once

#include "engine/core/Object.h"

namespace kit {

using engine::Ref;
using engine::Value;

/// Records are held by reference and told apart by identity. Several lists may show one collection.
///
/// Raises "change" after every change. Before it "added", "removed" or "updated" with the index, or "reset"
/// when all entries are new.
class ListCollection : public engine::Object {
public:
    /// Takes an array value or a vector of records.
    explicit ListCollection(const Value& entries = {});

    int size() const { return static_cast<int>(entries.size()); }
    bool isEmpty() const { return entries.empty(); }
    /// None beyond the end.
    Value at(int index) const;
    /// Null when the entry is no T.
    template <class T>
    Ref<T> at(int index) const {
        return at(index).as<T>();
    }
    const std::vector<Value>& items() const { return entries; }
    /// -1 when it is not in the collection.
    int indexOf(const Value& entry) const;
    bool contains(const Value& entry) const { return indexOf(entry) >= 0; }

    void append(const Value& entry) { insert(size(), entry); }
    void insert(int index, const Value& entry);
    /// Puts another entry in the same place.
    void set(int index, const Value& entry);
    void remove(const Value& entry) { removeAt(indexOf(entry)); }
    void removeAt(int index);
    void removeAll() { replaceAll({}); }
    /// New content: lists keep their place and selection as far as it still exists. With a key both follow their
    /// entries, wherever these are now.
    void replaceAll(const Value& entries);
    /// The field that stays the same when new records come for the same things, such as "user_id".
    void setKey(std::string_view field) { key = field; }
    bool hasKey() const { return !key.empty(); }
    bool isSame(const Value& one, const Value& other) const;
    /// Where the entry is that stands for the same thing as this one; -1 when there is none.
    int indexOfSame(const Value& earlier) const;

    /// The record is the same, but what it holds has changed: its cells are drawn anew.
    void update(const Value& entry) { updateAt(indexOf(entry)); }
    void updateAt(int index);
    void updateAll();

private:
    void tell(std::string_view what, int index);

    std::vector<Value> entries;
    std::string key;
};

}  // namespace kit
