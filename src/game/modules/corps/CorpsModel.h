// Sends all requests about guilds to the server, and keeps the data from the replies.
//
// The model raises an event when new data has arrived, usually with the record of the reply, and when certain
// requests have succeeded. "getOutFamilyResult" says that the player is in no guild any more.
#pragma once

#include "game/base/Model.h"
#include "game/controls/role/EquipmentSlots.h"
#include "game/records/corps/CorpsRecords.h"
#include "game/records/role/RoleUserData.h"
#include "kit/ListCollection.h"

namespace game::corps {

class CorpsModel : public Model {
public:
    void initialize() override;

    /// All guilds, sorted by rank, as the server sent them last.
    std::vector<Ref<CorpsVO>> corpsRankData;
    /// The players who want to join the guild, as FriendShipFriendVO.
    const Ref<kit::ListCollection> corpsApplyCollection = make<kit::ListCollection>();
    /// Set to the contributions that the player can still spend in the guild's shop, but never read.
    int itemPrice = 0;
    /// Whether the window switches to the guild's shop as soon as the list of all guilds has arrived.
    bool isGoToBuy = false;

    /// The guild member whose general the player has opened last, and the equipment of that general.
    Ref<RoleUserData> inspectedMember;
    const EquipmentSlots equipment;

    /// Enters or leaves the guild's group for voice messages. Only iOS has these groups.
    void joinFamilyGroup();
    void leaveFamilyGroup();

    /// Removes the applicant with this user id from the list; 0 removes all applicants.
    void removeApplicant(int userId);

private:
    void addGuildServices();
    void addMemberServices();
    void addApplicantServices();
    void addEmblemServices();
    void addTechServices();
    void addShopServices();
    /// Adds the request for a page that only members can see. If the server refuses the request, the player
    /// is no longer a member, and the model raises "getOutFamilyResult". If `isSilent` is true, he does not
    /// read the refusal.
    void addPageService(std::string_view name, Command command, void (CorpsModel::*handler)(const Reply&),
                        bool isSilent = false);
    /// Adds a request that changes something on `page`. After a success, the model raises `successEvent`, or
    /// no event if this name is empty. After a failure, it loads `page` again.
    void addServiceWithEvent(std::string_view name, Command command, const char* page,
                             std::string_view successEvent);
    /// Adds a request that changes something on `page`. The model loads this page again after a success and
    /// after a failure. If `showsMessage` is true, the player also reads the server's message after a
    /// success.
    void addReloadingService(std::string_view name, Command command, const char* page,
                             bool showsMessage = false);

    void onRank(const Reply& reply);
    void onApplicationChanged(const Reply& reply, std::string_view event);
    void onMembers(const Reply& reply);
    void onMemberInspected(const Reply& reply);
    void onApplicants(const Reply& reply);
    void onApplicantsAccepted(const Reply& reply);
    void onEmblemPictures(const Reply& reply);
    void onTechs(const Reply& reply);
    void onDonated();
    void onWelfare(const Reply& reply);
    void onShop(const Reply& reply);
    void onBought(const Reply& reply);
};

}  // namespace game::corps
