// The plain row of a list: the entry's text, looking like a button that can be selected.
#pragma once

#include "kit/Button.h"
#include "kit/ListCell.h"

namespace kit {

class LabelCell : public ListCell {
public:
    /// `field` names the text among the fields of an entry; entries without fields are the text themselves.
    explicit LabelCell(std::string field = {}, std::string_view style = {});

    /// For the theme.
    Button& face() { return *look; }

protected:
    void draw() override;

private:
    std::string field;
    Ref<Button> look;
};

/// What an entry is called in a list that shows this field.
std::string labelOf(const Value& entry, const std::string& field);

}  // namespace kit
