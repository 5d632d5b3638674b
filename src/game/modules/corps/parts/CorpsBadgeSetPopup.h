// The badge's workshop: the guild chooses a picture for each layer, sees the new badge, and pays for it.
// Shows a CorpsBadgeSetVO.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/modules/corps/items/CorpsBadgeItem.h"
#include "game/records/corps/CorpsRecords.h"
#include "kit/List.h"

namespace game::corps {

/// One picture of a layer; what the guild does not have is not shown. Without data it is a plain picture.
class CorpsBadgeSetItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double SIZE = 112;

    void show(int layer, int part);

protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<DisplayObject> highlight, imgOut, imgIn;
    Ref<Image> imgItem;
};

class CorpsBadgeSetPopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    void addChoices();
    void addPreviews();
    void reset();
    void showLayer(int layer);
    void onChoose();
    void showChoice();
    void onForge();

    CorpsBadge chosen;
    std::array<Ref<CorpsBadgeSetItemRenderer>, CorpsBadge::BACKGROUND> layers;
    Ref<List> parts;
    Ref<CorpsBadgeItem> current, forged;
    Ref<AddImageLabel> price;
};

}  // namespace game::corps
