// What the server says about guilds, and everything that a player can ask of his own.
//
// Its events carry the reply's record. Whoever is found to be in no guild any more hears "getOutFamilyResult".
#pragma once

#include "game/base/Model.h"
#include "game/controls/role/WornPlaces.h"
#include "game/records/corps/CorpsRecords.h"
#include "game/records/role/RoleUserData.h"
#include "kit/ListCollection.h"

namespace game::corps {

class CorpsModel : public Model {
public:
    void initialize() override;

    /// All guilds, in their order, as the last list had them.
    std::vector<Ref<CorpsVO>> corpsRankData;
    /// FriendShipFriendVO
    const Ref<kit::ListCollection> corpsApplyCollection = make<kit::ListCollection>();
    /// The contribution that the player can spend.
    int itemPrice = 0;
    /// The window shows the shop next.
    bool isGoToBuy = false;

    /// The member who was looked at last.
    Ref<RoleUserData> userData;
    const WornPlaces worn;

    /// The voice group of the guild.
    void joinFamilyGroup();
    void leaveFamilyGroup();

    /// 0 takes all of them away.
    void removeApplicant(int userId);

private:
    void addGuildServices();
    void addMemberServices();
    void addApplicantServices();
    void addBadgeServices();
    void addTechServices();
    void addShopServices();
    /// A page that only members get. Who is refused is no member any more.
    void addPage(std::string_view name, int cmd, void (CorpsModel::*show)(const Reply&),
                 bool isSilent = false);
    /// Done without a word, or refused with the server's. `page` shows what became of it.
    void addDeed(std::string_view name, int cmd, const char* page, std::string_view done);
    /// Asks for the page anew once it is done.
    void addChange(std::string_view name, int cmd, const char* page, bool tellsSuccess = false);

    void onRank(const Reply& reply);
    void onApplied(const Reply& reply, std::string_view event);
    void onMembers(const Reply& reply);
    void onInspected(const Reply& reply);
    void onApplicants(const Reply& reply);
    void onAgreed(const Reply& reply);
    void onBadges(const Reply& reply);
    void onTechs(const Reply& reply);
    void onDonated(const Reply& reply);
    void onWelfare(const Reply& reply);
    void onShop(const Reply& reply);
    void onBought(const Reply& reply);
};

}  // namespace game::corps
