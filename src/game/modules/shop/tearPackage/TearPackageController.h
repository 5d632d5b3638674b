// Sends the requests of the tab with the card packs. There is only one draw at a time.
#pragma once

#include "game/base/Controller.h"

namespace game::shop {

class TearPackageModel;
class TearPackageView;

class TearPackageController : public Controller {
public:
    /// True while the guide for new players leads a draw. This draw does not wait until all pictures of the
    /// game have been downloaded.
    bool isNewerTear = false;

protected:
    void initialize() override;

private:
    void draw(const Value& request);
    void drawTen(Event& event);

    TearPackageModel& packModel() const;
    TearPackageView& tab() const;
};

}  // namespace game::shop
