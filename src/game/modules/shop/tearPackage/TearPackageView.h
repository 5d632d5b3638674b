// The shop's first tab. It shows the card packs. After the player has opened packs, it shows their cards
// instead.
#pragma once

#include "game/base/View.h"
#include "game/modules/shop/tearPackage/TearPackageModel.h"
#include "kit/List.h"

namespace game {
class CustomButton;
class ShareMicroBlog;
}  // namespace game

namespace game::shop {

class TearOnePackageCanvas;
class TearTenPackagesCanvas;

/// Raises these events:
/// - "tearPackageRequest" and "TearTenPackageRequest" with the data of openPackRequest()
/// - "shareMicroBlogRequest" and "shareMicroBlogContentRequest" with `stype` and `content`
/// - "hasFinishTearPack" when the list shows the loaded packs
class TearPackageView : public ViewOf<TearPackageModel> {
public:
    TearPackageView();
    ~TearPackageView() override;

    /// The list of packs. Null until the tab has been shown for the first time.
    List* listPackage() const { return listPackage_.get(); }
    /// Opens the pop-up in which the player shares a text. The text comes from the server's answer to the
    /// last "shareMicroBlog"; does nothing if there is none. `type` is the number of the micro-blog service.
    void onShareMicroBlog(int type);
    void onCloseShareMicroBlog();
    /// Sets the row whose pack is torn open when the next cards are shown.
    void chooseRow(int id);

protected:
    void initialize() override;
    void onDispose() override;

private:
    enum class Mode { Packs, One, Ten };

    void addBackdrop();
    void addPacks();
    void addCardScreens();
    void addAmount(const char* field, double x);
    void listenToModel();
    void setMode(Mode mode);
    void onTearOne(Event& event);
    void onTearTen(Event& event);
    void returnTearPackageCardData(Event& event);
    void onTearTenPackageReturn();
    void onPacksLoaded(Event& event);
    /// Plays a flash in the middle of the screen, because new cards have come.
    void showEffect();

    /// The id of the row that was last set with chooseRow().
    int chosenRowId = 0;
    Ref<List> listPackage_;
    Ref<TearOnePackageCanvas> tearOnePackageCanvas;
    Ref<TearTenPackagesCanvas> tearTenPackagesCanvas;
    Ref<Container> packLights, panelResource;
    Ref<CustomButton> btnTopUp, btnDecks;
    const Ref<ShareMicroBlog> sharePopup;
};

}  // namespace game::shop
