// The two pages of the forge. Each page has a panel on the left and a grid on the right, and passes their
// messages on. A page loads the list of equipment whenever it appears.
#pragma once

#include "game/modules/smithy/parts/SmithyEquip.h"
#include "game/modules/smithy/parts/SmithyInherit.h"
#include "game/modules/smithy/parts/SmithyThrough.h"
#include "game/modules/smithy/parts/SmithyThroughWin.h"

namespace game::smithy {

class SmithyPage : public Container {
public:
    const Ref<SmithyEquip> smithyEquip;

protected:
    /// `request` is the event that the page raises on the model to load the list.
    SmithyPage(SmithyModel* model, const char* request);
    void addPanel(const Ref<ForgePanel>& panel, std::string_view panelEvent, std::string_view gridEvent);

    const Weak<SmithyModel> model;
};

class SmithyThroughView : public SmithyPage {
public:
    explicit SmithyThroughView(SmithyModel* model);

    const Ref<SmithyThrough> smithyThrough = make<SmithyThrough>();

private:
    void openPaymentPopup(Event& event);

    const Ref<SmithyThroughWin> throughWin = adopt(make<SmithyThroughWin>());
};

class SmithyInheritView : public SmithyPage {
public:
    explicit SmithyInheritView(SmithyModel* model);

    const Ref<SmithyInherit> smithyInherit = make<SmithyInherit>();
};

}  // namespace game::smithy
