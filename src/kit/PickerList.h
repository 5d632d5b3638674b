// A button that shows the selected entry. A tap on the button opens a list of all entries.
//
//     colour = add(make<PickerList>("text"), 40, 65, 105, 45);
//     colour->setDataProvider(lanternColours);
//     colour->on("change", this, &LanternView::onColourChosen);
#pragma once

#include "kit/Button.h"
#include "kit/List.h"
#include "kit/PopUpContent.h"

namespace kit {

class PickerList : public Control {
public:
    /// The names of the theme's styles for the parts of a picker.
    static constexpr const char* BUTTON_STYLE = "pick_list";
    static constexpr const char* LIST_STYLE = "picker_list_pop_up_list";
    static constexpr const char* ROW_STYLE = "picker_list_item_renderer";

    /// `labelField` is the field of an entry that holds its text. Leave it empty if the entries themselves
    /// are texts.
    explicit PickerList(std::string labelField = {});

    ListCollection* dataProvider() const { return list_->dataProvider(); }
    /// Sets the entries and selects the first one. Raises "change" if the selected entry is now a different
    /// one.
    void setDataProvider(Ref<ListCollection> collection);

    /// Returns -1 if no entry is selected.
    int selectedIndex() const { return list_->selectedIndex(); }
    void setSelectedIndex(int index) { list_->setSelectedIndex(index); }
    Value selectedItem() const { return list_->selectedItem(); }
    template <class T>
    Ref<T> selectedItem() const {
        return selectedItem().as<T>();
    }
    void setSelectedItem(const Value& item) { list_->setSelectedItem(item); }

    void setCellFactory(CellFactory factory) { list_->setCellFactory(std::move(factory)); }
    /// These functions return the parts of the picker, so that the theme and screens can change their look.
    Button& button() { return *button_; }
    List& list() { return *list_; }
    PopUpContentManager& popUp() { return *popUp_; }

    void open();
    void close() { popUp_->close(); }
    bool isOpen() const { return popUp_->isOpen(); }

protected:
    void draw() override;
    void onDispose() override;

private:
    void onSelected();
    void fitList();
    void onListTouch(engine::Event& event);

    std::string labelField;
    Ref<Button> button_;
    Ref<List> list_;
    Ref<PopUpContentManager> popUp_;
    Value lastSelectedItem;
    double fittedWidth = -1;
    bool isReplacingEntries = false;
};

}  // namespace kit
