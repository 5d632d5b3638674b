// The pop-up in which the guild builds a new emblem. The player chooses one picture for each visible layer,
// compares the new emblem with the current one, and pays for the change. Its data is a CorpsEmblemSetVO.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/modules/corps/items/CorpsBadgeItem.h"
#include "game/records/corps/CorpsRecords.h"
#include "kit/List.h"

namespace game::corps {

/// One picture for a layer of the emblem. As a cell of the list, it is invisible if the guild can't use the
/// picture. Without data, it shows the picture that was set with showPart().
class CorpsBadgeSetItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double SIZE = 112;

    void showPart(int layer, int part);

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
    void showCurrentEmblem();
    void showPartsOfLayer(int layer);
    void onPartChosen();
    void showNewEmblem();
    void confirmPurchase();

    CorpsEmblem chosenEmblem;
    std::array<Ref<CorpsBadgeSetItemRenderer>, CorpsEmblem::BACKGROUND> layerCells;
    Ref<List> partList;
    Ref<CorpsBadgeItem> currentPreview, newPreview;
    Ref<AddImageLabel> price;
};

}  // namespace game::corps
