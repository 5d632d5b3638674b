// The base class of pop-ups that show a record. It works like a list cell: initialize() creates the parts,
// and commitData() fills them.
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

    const Value& data() const { return data_; }
    template <class T>
    Ref<T> data() const {
        return data_.as<T>();
    }
    /// Sets the record, also before the pop-up is built. Setting the same record again updates the pop-up,
    /// because the content of the record may have changed.
    void setData(Value data) {
        data_ = std::move(data);
        invalidate(Flag::Data);
    }
    /// Sets the record and shows the pop-up.
    void showWith(Value data) {
        setData(std::move(data));
        CustomPopUpManager::show(this);
    }

protected:
    /// Fills the parts. It is only called when there is a record. It may change the size of the pop-up.
    virtual void commitData() = 0;

    void draw() override {
        if (isInvalid(Flag::Data) && !data_.isNone())
            commitData();
        Popup::draw();
    }

private:
    Value data_;
};

}  // namespace game
