#include "kit/ListCollection.h"

#include <algorithm>

namespace kit {

ListCollection::ListCollection(const Value& entries) : entries(entries.items()) {
}

Value ListCollection::at(int index) const {
    return index >= 0 && index < size() ? entries[static_cast<std::size_t>(index)] : Value();
}

int ListCollection::indexOf(const Value& entry) const {
    const auto found = std::find(entries.begin(), entries.end(), entry);
    return found == entries.end() ? -1 : static_cast<int>(found - entries.begin());
}

void ListCollection::insert(int index, const Value& entry) {
    index = std::clamp(index, 0, size());
    entries.insert(entries.begin() + index, entry);
    tell("added", index);
}

void ListCollection::set(int index, const Value& entry) {
    if (index < 0 || index >= size())
        return;
    entries[static_cast<std::size_t>(index)] = entry;
    tell("updated", index);
}

void ListCollection::removeAt(int index) {
    if (index < 0 || index >= size())
        return;
    entries.erase(entries.begin() + index);
    tell("removed", index);
}

void ListCollection::replaceAll(const Value& all) {
    entries = std::vector<Value>(all.items());
    tell("reset", -1);
}

bool ListCollection::isSame(const Value& one, const Value& other) const {
    return !key.empty() && !one[key].isNone() && one[key] == other[key];
}

int ListCollection::indexOfSame(const Value& earlier) const {
    const auto found =
        std::ranges::find_if(entries, [&](const Value& entry) { return isSame(earlier, entry); });
    return found == entries.end() ? -1 : static_cast<int>(found - entries.begin());
}

void ListCollection::updateAt(int index) {
    if (index >= 0 && index < size())
        tell("updated", index);
}

void ListCollection::updateAll() {
    tell("updated", -1);
}

void ListCollection::tell(std::string_view what, int index) {
    const Ref<ListCollection> held(this);
    dispatch(what, index);
    dispatch("change");
}

}  // namespace kit
