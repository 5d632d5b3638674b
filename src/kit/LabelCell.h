// A plain row of a list. It shows the text of its entry on a button.
#pragma once

#include "kit/Button.h"
#include "kit/ListCell.h"

namespace kit {

class LabelCell : public ListCell {
public:
    /// `field` is the field of an entry that holds the text. If an entry has no such field, the entry itself
    /// is shown as text.
    explicit LabelCell(std::string field = {}, std::string_view style = {});

    /// Returns the button that shows the text. The theme sets its look.
    Button& button() { return *button_; }

protected:
    void draw() override;

private:
    std::string field;
    Ref<Button> button_;
};

/// Returns the text that a list shows for this entry.
std::string labelOf(const Value& entry, const std::string& field);

}  // namespace kit
