// The part of a feature that the player sees.
//
//     void LanternView::initialize() {
//         Window::initialize();
//         btnBuy = add(button("blue48", text("lantern_buy")), 300, 500)->onTap(this, &LanternView::onBuy);
//     }
#pragma once

#include "game/base/Model.h"
#include "kit/Control.h"

/// Makes the names of the kit usable without the prefix `kit::`.
namespace game {
using namespace kit;
}

namespace game {

class View : public Control {
public:
    /// How ModuleManager shows the view. With None, the feature itself has to show it.
    enum class WindowKind { None, Window, FullWindow };
    virtual WindowKind windowKind() const { return WindowKind::None; }

    /// Stores the model, and the object that provides pictures and texts.
    virtual void settle(Model* model, IAssetFactory* assets);
    Module* owner() const;
    void setOwner(Module* owner);

protected:
    Model* model() const { return model_.get(); }
    IAssetFactory* assets() const { return assets_; }

    void onDispose() override;

private:
    Weak<Model> model_;
    Weak<Module> owner_;
    IAssetFactory* assets_ = nullptr;
};

/// A view whose model() returns the feature's own class. `Base` is the view that it extends.
///     class LanternView : public ViewOf<LanternModel, Window> {
template <class OwnModel, class Base = View>
class ViewOf : public Base {
public:
    using Base::Base;
    using ModelClass = OwnModel;

protected:
    OwnModel* model() const { return static_cast<OwnModel*>(Base::model()); }
};

}  // namespace game
