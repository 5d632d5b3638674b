/*
 * Holds the entries in a vector and announces changes to it. The vector is changed first and
 * announceChange() is called afterwards, so listeners that ask for size() or at() already get the
 * new state. A "removed" index is therefore the former place of the entry.
 */
#include "kit/ListCollection.h"

#include <algorithm>

namespace kit {

ListCollection::ListCollection(const Value& entries) : items_(entries.items()) {
}

Value ListCollection::at(int index) const {
    return index >= 0 && index < size() ? items_[static_cast<std::size_t>(index)] : Value();
}

int ListCollection::indexOf(const Value& entry) const {
    const auto found = std::find(items_.begin(), items_.end(), entry);
    return found == items_.end() ? -1 : static_cast<int>(found - items_.begin());
}

void ListCollection::insert(int index, const Value& entry) {
    // With 3 entries, 9 becomes 3 and -2 becomes 0. The event carries this corrected index.
    index = std::clamp(index, 0, size());
    items_.insert(items_.begin() + index, entry);
    announceChange("added", index);
}

void ListCollection::set(int index, const Value& entry) {
    if (index < 0 || index >= size())
        return;
    items_[static_cast<std::size_t>(index)] = entry;
    announceChange("updated", index);
}

void ListCollection::removeAt(int index) {
    // remove() passes -1 for an entry that isn't found, which ends here without an event.
    if (index < 0 || index >= size())
        return;
    items_.erase(items_.begin() + index);
    announceChange("removed", index);
}

void ListCollection::replaceAll(const Value& newEntries) {
    items_ = std::vector<Value>(newEntries.items());
    announceChange("reset", -1);
}

bool ListCollection::isSameThing(const Value& first, const Value& second) const {
    // Entries without a value in the field match nothing, not even each other.
    return !key.empty() && !first[key].isNone() && first[key] == second[key];
}

int ListCollection::indexOfSameThing(const Value& earlier) const {
    const auto found =
        std::ranges::find_if(items_, [&](const Value& entry) { return isSameThing(earlier, entry); });
    return found == items_.end() ? -1 : static_cast<int>(found - items_.begin());
}

void ListCollection::updateAt(int index) {
    if (index >= 0 && index < size())
        announceChange("updated", index);
}

void ListCollection::updateAll() {
    announceChange("updated", -1);
}

void ListCollection::announceChange(std::string_view event, int index) {
    // A listener may drop the last other reference during the first dispatch, and the second still
    // needs the object.
    const Ref<ListCollection> keepAlive(this);
    dispatch(event, index);
    dispatch("change");
}

}  // namespace kit
