// A pop-up that describes an item. It can have a button for an action with the item.
//
//     ItemTip::show(item);
//     ItemTip::show(item, {this, &LanternView::onTake}, text("lantern_take"));
#pragma once

#include "game/controls/items/ItemDetailPanel.h"

namespace game {

class ItemTip : public Control {
public:
    /// Pass this instead of a button label to show the tip without the buttons at its bottom.
    static constexpr const char* NO_BUTTONS = "none";

    /// Shows the tip with a button to close it. If `operateText` is not empty, there is a second button with
    /// this label. A tap on it calls `callback` with the item and closes the tip.
    static void show(const Value& item, Callback<Value> callback = {}, std::string_view operateText = {});
    static ItemTip& instance();

    void open();
    void close();
    /// Prevents taps outside the tip from closing it, until the tip is opened again.
    void removeStageTouchEvent() { staysOpen = true; }

    void setData(const Value& item) { update(this, itemValue, item, Flag::Data); }
    void setCallback(Callback<Value> callback) { operateCallback = std::move(callback); }
    void setOperateText(std::string_view text) {
        update(this, operateLabel, std::string(text), Flag::Layout);
    }

protected:
    void initialize() override;
    void draw() override;

private:
    void showPanel();
    void placeButtons();
    void onTapElsewhere();
    void onOperate();

    Value itemValue;
    Callback<Value> operateCallback;
    std::string operateLabel;
    bool staysOpen = false;

    Ref<ItemDetailPanel> itemPanel;
    Ref<EquipDetailPanel> equipPanel;
    Ref<CustomButton> btnOperate;
    Ref<CustomButton> btnClose;
};

}  // namespace game
