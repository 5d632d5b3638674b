// Everything about an item, and what can be done with it.
//
//     ItemTip::show(item);
//     ItemTip::show(piece, {this, &SmithyView::onTake}, text("smithy_xiechu"));
#pragma once

#include "game/controls/items/ItemDetailPanel.h"

namespace game {

class ItemTip : public Control {
public:
    /// In place of a label: the tip has no buttons but the one in its corner.
    static constexpr const char* NO_BUTTONS = "none";

    /// Without a label there is only a button that closes it; with one, also a button of that name, which
    /// calls back with the item before the tip goes.
    static void show(const Value& item, Callback<Value> callback = {}, std::string_view operateText = {});
    static ItemTip& instance();

    void open();
    void close();
    /// From now on touches outside do not close it, until it is opened anew.
    void removeStageTouchEvent() { staysOpen = true; }

    void setData(const Value& item) { update(this, shown, item, Flag::Data); }
    void setCallback(Callback<Value> callback) { operate = std::move(callback); }
    void setOperateText(std::string_view text) { update(this, label, std::string(text), Flag::Layout); }

protected:
    void initialize() override;
    void draw() override;

private:
    void showPanel();
    void placeButtons();
    void onTapElsewhere();
    void onOperate();

    Value shown;
    Callback<Value> operate;
    std::string label;
    bool staysOpen = false;

    Ref<ItemDetailPanel> itemPanel;
    Ref<EquipDetailPanel> equipPanel;
    Ref<CustomButton> operateButton;
    Ref<CustomButton> closeButton;
};

}  // namespace game
