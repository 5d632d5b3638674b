// Sends the draws of the card-pack tab, one at a time.
#pragma once

#include "game/base/Controller.h"

namespace game::shop {

class TearPackageModel;
class TearPackageView;

class TearPackageController : public Controller {
public:
    /// The guide leads this draw: it needs no pictures that are still to be downloaded.
    bool isNewerTear = false;

protected:
    void initialize() override;

private:
    void draw(const Value& request);
    void drawTen(Event& event);

    TearPackageModel& packs() const;
    TearPackageView& tab() const;
};

}  // namespace game::shop
