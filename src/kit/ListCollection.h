// The entries of a list. Every list that shows the collection is updated when the collection changes.
#pragma once

#include "engine/core/Object.h"

namespace kit {

using engine::Ref;
using engine::Value;

/// Several lists may show the same collection. Two records are equal only if they are the same object.
///
/// Every change raises one of these events, and then "change":
/// - "added", "removed" or "updated" with the index of the entry. For "updated", -1 means all entries.
/// - "reset" when all entries were replaced
class ListCollection : public engine::Object {
public:
    /// `entries` is an array value or a vector of records.
    explicit ListCollection(const Value& entries = {});

    int size() const { return static_cast<int>(items_.size()); }
    bool isEmpty() const { return items_.empty(); }
    /// Returns none if there is no entry with this index.
    Value at(int index) const;
    /// Returns null if the entry is not a T.
    template <class T>
    Ref<T> at(int index) const {
        return at(index).as<T>();
    }
    const std::vector<Value>& items() const { return items_; }
    /// Returns -1 if the entry is not in the collection.
    int indexOf(const Value& entry) const;
    bool contains(const Value& entry) const { return indexOf(entry) >= 0; }

    void append(const Value& entry) { insert(size(), entry); }
    void insert(int index, const Value& entry);
    /// Replaces the entry with this index.
    void set(int index, const Value& entry);
    void remove(const Value& entry) { removeAt(indexOf(entry)); }
    void removeAt(int index);
    void removeAll() { replaceAll({}); }
    /// Replaces all entries. Lists keep their scroll position and the selected index, if these still exist.
    /// With setKey(), lists instead keep the same things visible and selected, even if their index has
    /// changed.
    void replaceAll(const Value& entries);
    /// Sets the field that identifies an entry, such as "user_id". Two records with the same value in this
    /// field stand for the same thing.
    void setKey(std::string_view field) { key = field; }
    bool hasKey() const { return !key.empty(); }
    /// Returns whether both entries have the same value in the field of setKey(). Always false if no such
    /// field was set.
    bool isSameThing(const Value& first, const Value& second) const;
    /// Returns the index of the entry that stands for the same thing as `earlier`, or -1.
    int indexOfSameThing(const Value& earlier) const;

    /// Tells the lists that the fields of this record have changed, so that they draw its cells again.
    void update(const Value& entry) { updateAt(indexOf(entry)); }
    void updateAt(int index);
    void updateAll();

private:
    void announceChange(std::string_view event, int index);

    std::vector<Value> items_;
    std::string key;
};

}  // namespace kit
