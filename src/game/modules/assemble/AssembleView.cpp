/*
 * Builds the page once in initialize() and connects its list with the groups collection. Later
 * data changes only the text of the end label and the contents of that collection, so the list
 * itself stays. commitSelectedData() needs the label that initialize() creates.
 */
#include "game/modules/assemble/AssembleView.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/modules/assemble/AssembleListItemRenderer.h"

namespace game::assemble {

namespace {

// Returns the end of a period such as "2014-10-09 00:00 - 2014-10-16 23:59". A text without " - " is returned
// unchanged.
std::string endOf(const std::string& period) {
    constexpr std::string_view SEPARATOR = " - ";
    // The spaces are part of the separator, so the hyphens inside the dates do not match. In the
    // example above it is found at position 16, and the end starts at 16 + 3 = 19.
    const std::size_t separatorPosition = period.find(SEPARATOR);
    return separatorPosition == std::string::npos ? period
                                                  : period.substr(separatorPosition + SEPARATOR.size());
}

}  // namespace

void AssembleView::initialize() {
    addPaintedBackdrop("assemble/nook", "assemble");
    add(label(20, Ink::ACCENT, text("storeValue_tip")), 25, 12);
    add(paragraph({.size = 20, .colour = Ink::PLAIN}, text("storeValue_show")), 25, 40, 195);
    add(label(20, Ink::ACCENT, text("storeValue_show3")), 25, 146);
    endLabel = add(label(18, PERIOD_COLOUR), 25, 172);
    const auto list = add(make<List>(cells<AssembleListItemRenderer>(), Column{.gap = 10}), 200, 5, 735, 445);
    list->setName("groups");
    list->setSelectable(false);
    list->setDataProvider(groups);
}

void AssembleView::commitSelectedData() {
    endLabel->setText(endOf(selectedData()->time_str));
}

void AssembleView::commitData() {
    groups->replaceAll(data()["listvo"].records<AssembleData>());
}

}  // namespace game::assemble
