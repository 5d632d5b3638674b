// A pop-up that shows a record as list cells do: initialize() builds the parts, commitData() fills them.
//
//     void LanternPopup::commitData() { name->setText(data<LanternData>()->name); }
//     details->showWith(lantern);
#pragma once

#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/Popup.h"

namespace game {

class RecordPopup : public Popup {
public:
    using Popup::Popup;

    const Value& data() const { return record; }
    template <class T>
    Ref<T> data() const {
        return record.as<T>();
    }
    /// At any time, also before it is built. The same record again is shown anew: it may have changed.
    void setData(Value data) {
        record = std::move(data);
        invalidate(Flag::Data);
    }
    /// Sets the data and shows it, modal and centred.
    void showWith(Value data) {
        setData(std::move(data));
        CustomPopUpManager::show(this);
    }

protected:
    /// Never called without data. It may change the pop-up's size.
    virtual void commitData() = 0;

    void draw() override {
        if (isInvalid(Flag::Data) && !record.isNone())
            commitData();
        Popup::draw();
    }

private:
    Value record;
};

}  // namespace game
