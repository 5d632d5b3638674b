// The shop's first tab: the row of packs, and in its place what came out of them.
#pragma once

#include "game/base/View.h"
#include "kit/List.h"

namespace game {
class CustomButton;
class ShareMicroBlog;
}  // namespace game

namespace game::shop {

class TearOnePackageCanvas;
class TearPackageModel;
class TearTenPackagesCanvas;

/// Raises "tearPackageRequest" and "TearTenPackageRequest" with the request, "shareMicroBlogRequest" and
/// "shareMicroBlogContentRequest" with `stype` and `content`, and "hasFinishTearPack" when packs are on show.
class TearPackageView : public View {
public:
    TearPackageView();
    ~TearPackageView() override;

    /// Null until the tab was first shown.
    List* listPackage() const { return packList.get(); }
    /// Offers to share what the server has last been asked about.
    void onShareMicroBlog(int type);
    void onCloseShareMicroBlog();
    /// What is revealed next comes out of this pack.
    void choosePack(int id);

protected:
    void initialize() override;
    void onDispose() override;

private:
    enum class Showing { Packs, One, Ten };

    void addBackdrop();
    void addPacks();
    void addReveals();
    void addAmount(const char* field, double x);
    void listenToModel();
    void show(Showing what);
    void onTearOne(Event& event);
    void onTearTen(Event& event);
    void returnTearPackageCardData(Event& event);
    void onTearTenPackageReturn();
    void onRows(Event& event);
    void showEffect();
    TearPackageModel& packs() const;

    /// The pack of the last single draw from the list.
    int chosenPack = 0;
    Ref<List> packList;
    Ref<TearOnePackageCanvas> tearOnePackageCanvas;
    Ref<TearTenPackagesCanvas> tearTenPackagesCanvas;
    Ref<Container> packLights, panelResource;
    Ref<CustomButton> topUp, decks;
    const Ref<ShareMicroBlog> sharing;
};

}  // namespace game::shop
