// The part of a feature that the player sees.
//
//     void LanternView::initialize() {
//         Window::initialize();
//         buy = add(button("blue48", text("lantern_buy")), 300, 500)->onTap(this, &LanternView::onBuy);
//     }
#pragma once

#include "game/base/Interfaces.h"
#include "kit/Control.h"

/// The game also speaks the kit's words without a prefix.
namespace game {
using namespace kit;
}

namespace game {

class View : public Control, public IView {
public:
    void settle(IModel* model, IAssetFactory* assets) override;
    IModule* owner() const override { return module.get(); }
    void setOwner(IModule* owner) override { module = owner; }
    Object* object() override { return this; }

protected:
    IModel* model() const { return modelHeld.get(); }
    template <class T>
    T* model() const {
        return dynamic_cast<T*>(modelHeld.get());
    }
    IAssetFactory* assets() const { return assetFactory; }

    void onDispose() override;

private:
    Weak<IModel> modelHeld;
    Weak<IModule> module;
    IAssetFactory* assetFactory = nullptr;
};

}  // namespace game
