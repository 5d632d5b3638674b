// The part of a feature that the player sees.
//
//     void LanternView::initialize() {
//         Window::initialize();
//         buy = add(button("blue48", text("lantern_buy")), 300, 500)->onTap(this, &LanternView::onBuy);
//     }
#pragma once

#include "game/base/Model.h"
#include "kit/Control.h"

/// The game also speaks the kit's words without a prefix.
namespace game {
using namespace kit;
}

namespace game {

class View : public Control {
public:
    /// Where the registry shows a view. It opens windows and full windows only.
    enum class Slot { None, Window, FullWindow };
    virtual Slot slot() const { return Slot::None; }

    virtual void settle(Model* model, IAssetFactory* assets);
    Module* owner() const;
    void setOwner(Module* owner);

protected:
    Model* model() const { return modelHeld.get(); }
    template <class T>
    T* model() const {
        return dynamic_cast<T*>(modelHeld.get());
    }
    IAssetFactory* assets() const { return assetFactory; }

    void onDispose() override;

private:
    Weak<Model> modelHeld;
    Weak<Module> module;
    IAssetFactory* assetFactory = nullptr;
};

}  // namespace game
