// A button that shows the chosen entry and drops down a list of all.
//
//     quality = add(make<PickerList>("text"), 40, 65, 105, 45);
//     quality->setDataProvider(cards->qualities);
//     quality->on("change", this, &CardFilter::apply);
#pragma once

#include "kit/Button.h"
#include "kit/List.h"
#include "kit/PopUpContent.h"

namespace kit {

class PickerList : public Control {
public:
    /// By these names the theme tells the parts of a picker from others.
    static constexpr const char* BUTTON_STYLE = "pick_list";
    static constexpr const char* LIST_STYLE = "picker_list_pop_up_list";
    static constexpr const char* ROW_STYLE = "picker_list_item_renderer";

    /// `labelField` names the text among the fields of an entry; plain texts need none.
    explicit PickerList(std::string labelField = {});

    ListCollection* dataProvider() const { return entries->dataProvider(); }
    /// Another collection selects its first entry. "change" follows whenever another entry is chosen.
    void setDataProvider(Ref<ListCollection> collection);

    /// -1 when none is chosen.
    int selectedIndex() const { return entries->selectedIndex(); }
    void setSelectedIndex(int index) { entries->setSelectedIndex(index); }
    Value selectedItem() const { return entries->selectedItem(); }
    template <class T>
    Ref<T> selectedItem() const {
        return selectedItem().as<T>();
    }
    void setSelectedItem(const Value& item) { entries->setSelectedItem(item); }

    void setCellFactory(CellFactory factory) { entries->setCellFactory(std::move(factory)); }
    /// What opens and closes the list, and the list itself: size, rows and background can be changed.
    Button& button() { return *opener; }
    List& list() { return *entries; }
    PopUpContentManager& popUp() { return *manager; }

    void open();
    void close() { manager->close(); }
    bool isOpen() const { return manager->isOpen(); }

protected:
    void draw() override;
    void onDispose() override;

private:
    void onSelected();
    void fitList();
    void onListTouch(engine::Event& event);

    std::string labelField;
    Ref<Button> opener;
    Ref<List> entries;
    Ref<PopUpContentManager> manager;
    Value chosen;
    double fitted = -1;
    bool replacing = false;
};

}  // namespace kit
