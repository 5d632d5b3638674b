/*
 * Registers the guild's requests to the server by name and turns the replies into messages, events
 * and a few stored records. A caller names a service, and the handler registered for it runs when
 * the reply comes. After most changes the new state is not worked out here: the page that shows it
 * is loaded again. The list of applicants is the exception, because its collection is edited in
 * place and then corrected from the server if a refusal fails. Helpers cover the common patterns,
 * so a new service usually needs one line in the group it belongs to.
 */
#include "game/modules/corps/CorpsModel.h"

#include <algorithm>

#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/PlatformManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/friendShip/FriendShipFriendVO.h"

namespace game::corps {

using Cmd = CorpsCmd;
using Self = CorpsModel;

namespace {

/// Returns the options for a request that changes something. If the server refuses the request or does not
/// answer, the model loads `page` again to show the true state.
constexpr ServiceOptions changeOptions(const char* page,
                                       UnansweredNotice unansweredNotice = UnansweredNotice::Standard) {
    return {.dropsRepeats = true, .unansweredNotice = unansweredNotice, .reloadService = page};
}

// The message of the server after it has accepted one applicant, or all applicants.
constexpr const char* ACCEPTED_ONE = "1";
// These are codes compared as text. "10" means all applicants, not ten of them.
constexpr const char* ACCEPTED_ALL = "10";

// Returns whether the first member stands above the second one in the list. The player himself comes first.
// The others are sorted by their office, and then by their contribution.
bool isListedBefore(const Ref<CorpsMemberVO>& first, const Ref<CorpsMemberVO>& second) {
    // Tuples are compared from left to right, and false sorts before true, so the player's own
    // entry wins at once. A lower family_place comes first. The contribution is negated to put the
    // larger one first: with equal office, 500 gives -500 and stands above 300 with -300. It is
    // widened before the negation, so that even the smallest 32-bit value can be negated.
    const auto key = [](const CorpsMemberVO& member) {
        return std::tuple(member.user_id != DataManager::userData->id, member.family_place,
                          -std::int64_t{member.contribute});
    };
    return key(*first) < key(*second);
}

// Marks the articles in place, so it must run before the shop is handed to the pages. At goods
// level 3, an article that needs level 3 can be bought and one that needs 4 can't. Prices play no
// part in can_buy.
void setArticleFields(const std::vector<Ref<CorpsArticleVO>>& articles, int goodsLevel, int kind) {
    for (const auto& article : articles) {
        article->can_buy = article->need_level <= goodsLevel;
        article->ctype = kind;
    }
}

}  // namespace

void CorpsModel::initialize() {
    corpsApplyCollection->setKey("user_id");
    addGuildServices();
    addMemberServices();
    addApplicantServices();
    addEmblemServices();
    addTechServices();
    addShopServices();
}

// Registers a service that loads a page. An accepted reply goes to the handler. A refusal raises
// "getOutFamilyResult", the same event as after leaving the guild. If no reply came, nothing
// happens here and the page stays as it is.
void CorpsModel::addPageService(std::string_view name, Command command, void (Self::*handler)(const Reply&),
                                bool isSilent) {
    addService(name, command, [this, handler, isSilent](const Reply& reply) {
        // The silent form tests the reply without showing the server's refusal to the player.
        if (isSilent ? reply.accepted() : reply.acceptedOrShowRefusal())
            (this->*handler)(reply);
        else if (!reply.value.isNone())
            dispatch("getOutFamilyResult");
    });
}

// Registers a change that ends in an event. The event carries the fields of the request, not the
// server's answer, so listeners learn what was changed. An empty successEvent means that success
// raises no event.
void CorpsModel::addServiceWithEvent(std::string_view name, Command command, const char* page,
                                     std::string_view successEvent) {
    // The handler runs long after this call, so it keeps its own copy of the event's name. The
    // name of the page is kept as a pointer and must be a string literal or live as long.
    addService(
        name, command,
        [this, successEvent = std::string(successEvent)](const Reply& reply) {
            if (reply.acceptedOrShowRefusal() && !successEvent.empty())
                dispatch(successEvent, reply.request);
        },
        changeOptions(page));
}

// Registers a change after which the page is loaded again, so that the player sees the server's
// state and not a guess made here. The handler doesn't test for a refusal, unlike those given to
// addService.
void CorpsModel::addReloadingService(std::string_view name, Command command, const char* page,
                                     bool showsMessage) {
    addRequest(
        name, command,
        [this, page, showsMessage](const Reply& reply) {
            if (showsMessage)
                showMessageOf(reply);
            request(page);
        },
        changeOptions(page));
}

// Guilds --------------------------------------------------------------------------------------------------

void CorpsModel::addGuildServices() {
    constexpr const char* RANKING_SERVICE = "open_corps_rank";
    addService(RANKING_SERVICE, Cmd::OPEN_CORPS_RANK, &Self::onRank);
    // Adds a request from the page with all guilds. If no reply comes, the list of guilds is loaded again.
    // After a refusal the list stays as it is, so that the player keeps his search results and his position.
    const auto addGuildService = [this](const char* name, Command command, auto onGranted,
                                        const char* refusalEvent = nullptr) {
        addService(name, command,
                   [this, onGranted, refusalEvent](const Reply& reply) {
                       // A granted request ends here, so the steps below run after a refusal or
                       // when no reply came.
                       if (reply.acceptedOrShowRefusal())
                           return onGranted(reply);
                       // Raised in both cases, also when it is unknown whether the server carried
                       // out the request.
                       if (refusalEvent)
                           dispatch(refusalEvent);
                       // Without a reply the list may be out of date. If the connection is gone, a
                       // new request would have no use, so none is sent.
                       if (reply.value.isNone() && SocketConnection::instance().isConnected())
                           request(RANKING_SERVICE);
                   },
                   {.dropsRepeats = true});
    };
    addGuildService("create_corps", Cmd::CREATE_CORPS,
                    [this](const Reply& reply) { dispatch("createCorpsResult", reply.request); });
    addGuildService("apply_family", Cmd::APPLY_FAMILY,
                    [this](const Reply& reply) { onApplicationChanged(reply, "applyFamilyResult"); });
    addGuildService("cancel_apply", Cmd::CANCEL_APPLY,
                    [this](const Reply& reply) { onApplicationChanged(reply, "cancelApplyResult"); });
    // Joining by invitation raises no event here. The controller refreshes the pages when
    // "guildChanged" arrives.
    addGuildService("assent_invite", Cmd::ASSENT_INVITE,
                    [](const Reply&) { showNotice("corps_chenggongjinrujuntuan"); });
    addGuildService(
        "create_corps_badge", Cmd::CREATE_CORPS_BADGE,
        [this](const Reply&) { dispatch("createCorpsBadgeResult"); }, "createCorpsBadgeRefused");
}

// A refusal or an unreadable list is dropped without a message, and the former ranking stays.
void CorpsModel::onRank(const Reply& reply) {
    const auto list = reply.value.to<CorpsRankVO>();
    if (!reply.accepted() || !list)
        return;
    // The rank is the position in the server's order: three guilds get 1, 2 and 3. It is written
    // before the event, so listeners can show it.
    int rank = 0;
    for (const auto& guild : list->listVO)
        guild->rank = ++rank;
    dispatch("openCorpsRankResult", list);
    // Stored after the event. Listeners must take the new list from the event's data, because
    // corpsRankData still holds the former one while they run.
    corpsRankData = list->listVO;
}

// The guild's id is taken from the request, so listeners can find the row that changed.
void CorpsModel::onApplicationChanged(const Reply& reply, std::string_view event) {
    showMessageOf(reply);
    dispatch(event, reply.request["family_id"]);
}

// Members -------------------------------------------------------------------------------------------------

void CorpsModel::addMemberServices() {
    constexpr const char* MEMBERS_SERVICE = "open_user_family";
    // Silent, so a player without a guild sees no error when this page is loaded.
    addPageService(MEMBERS_SERVICE, Cmd::OPEN_USER_FAMILY, &Self::onMembers, true);
    addReloadingService("force_out_family", Cmd::FORCE_OUT_FAMILY, MEMBERS_SERVICE);
    addReloadingService("change_leader", Cmd::CHANGE_LEADER, MEMBERS_SERVICE);
    addReloadingService("change_family_place", Cmd::CHANGE_FAMILY_PLACE, MEMBERS_SERVICE);
    // For votes the server's message is shown as well, before the members are loaded again.
    addReloadingService("vote_change", Cmd::VOTE_CHANGE, MEMBERS_SERVICE, true);
    addReloadingService("vote_ticket", Cmd::VOTE_TICKET, MEMBERS_SERVICE, true);
    addServiceWithEvent("get_out_family", Cmd::GET_OUT_FAMILY, MEMBERS_SERVICE, "getOutFamilyResult");
    addServiceWithEvent("update_desc_inner", Cmd::UPDATE_DESC_INNER, MEMBERS_SERVICE,
                        "updateDescInnerResult");
    // An invitation changes nothing on the page, so success raises no event.
    addServiceWithEvent("invite_user", Cmd::INVITE_USER, MEMBERS_SERVICE, "");
    addRequest("check_family_user", Cmd::CHECK_FAMILY_USER, &Self::onMemberInspected);
}

void CorpsModel::addApplicantServices() {
    addRequest("get_apply_list", Cmd::GET_APPLY_LIST, &Self::onApplicants);
    // Unlike a refusal, an acceptance changes the list after the reply, in onApplicantsAccepted.
    addRequest("agree_apply", Cmd::AGREE_APPLY, &Self::onApplicantsAccepted, changeOptions("get_apply_list"));
    // The controller has already removed the applicant when this reply comes, so success needs
    // only the message. The branch for a refusal undoes the removal by loading the list. For a
    // missing reply, the option names the same service.
    addService("refuse_apply", Cmd::REFUSE_APPLY,
               [this](const Reply& reply) {
                   if (reply.acceptedOrShowRefusal())
                       showMessageOf(reply);
                   else if (!reply.value.isNone())
                       // The applicants have already been removed from the list. Load them again.
                       request("get_apply_list");
               },
               {.reloadService = "get_apply_list"});
}

void CorpsModel::addEmblemServices() {
    addService("open_hui_list", Cmd::OPEN_HUI_LIST, &Self::onEmblemPictures);
    // After a refusal, the guild's emblem is not loaded again, so that the player keeps the emblem that he has
    // put together.
    addService("build_newhui", Cmd::BUILD_NEWHUI,
               [this](const Reply& reply) {
                   // The test may show a message, so it is made once and its result kept for both
                   // decisions below.
                   const bool isBuilt = reply.acceptedOrShowRefusal();
                   // The pictures are loaded again after success, and also when no reply came and
                   // the emblem may have been built.
                   if (isBuilt || (reply.value.isNone() && SocketConnection::instance().isConnected()))
                       request("open_hui_list");
                   if (isBuilt)
                       dispatch("buildNewHuiSuccessResult");
               },
               {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::MaybePaid});
}

void CorpsModel::onMembers(const Reply& reply) {
    const auto guild = reply.value.to<CorpsUserVO>();
    // The sort is stable, so members with equal keys keep the server's order. It comes before the
    // event, because the pages receive this same record.
    std::ranges::stable_sort(guild->familyInfo, isListedBefore);
    dispatch("openUserFamilyResult", guild);
}

void CorpsModel::onMemberInspected(const Reply& reply) {
    // Assigned even if the reply has no member, so the one inspected before is forgotten. In that
    // case the equipment is left alone and no event is raised.
    inspectedMember = reply.value["userInfo"].to<RoleUserData>();
    if (!inspectedMember)
        return;
    // Filled before the event, so that listeners find the member and his equipment together.
    equipment.fill(reply.value["itemInfoArray"]);
    dispatch("checkFamilyUserResult");
}

void CorpsModel::onApplicants(const Reply& reply) {
    std::vector<Ref<FriendShipFriendVO>> applicants;
    for (const Value& row : reply.value["listInfo"]) {
        const auto applicant = row.to<FriendShipFriendVO>();
        // A row that can't be converted is skipped, and the others are still shown.
        if (!applicant)
            continue;
        // The server's rows call these fields "nickname" and "state", but the record uses other
        // names, so they are copied by hand.
        applicant->set("nick_name", row["nickname"]);
        applicant->set("online_state", row["state"]);
        applicants.push_back(applicant);
    }
    // The collection changes once, after the loop. An empty reply empties it.
    corpsApplyCollection->replaceAll(applicants);
    dispatch("getApplyListResult");
}

// Removes one applicant, or the whole list if userId is 0. An id that isn't in the list changes
// nothing.
void CorpsModel::removeApplicant(int userId) {
    if (userId == 0)
        return corpsApplyCollection->removeAll();
    // The loop runs over a copy, so that row stays valid while the collection removes it.
    for (const Value& row : std::vector(corpsApplyCollection->items()))
        if (row["user_id"].toInt() == userId)
            return corpsApplyCollection->remove(row);
}

void CorpsModel::onApplicantsAccepted(const Reply& reply) {
    const std::string& message = reply.result().msg;
    const bool isAll = message == ACCEPTED_ALL;
    // With another message the list stays unchanged and no event is raised.
    if (!isAll && message != ACCEPTED_ONE)
        return;
    // Counted before the removal, because afterwards the size would be 0. With 7 applicants, "10"
    // raises the event with 7 and "1" raises it with 1.
    const int acceptedCount = isAll ? corpsApplyCollection->size() : 1;
    removeApplicant(isAll ? 0 : reply.request["apply_id"].toInt());
    dispatch("agreeApply", acceptedCount);
}

void CorpsModel::onEmblemPictures(const Reply& reply) {
    // The server's refusal is not shown. Without a usable reply, no event is raised and the page
    // keeps its pictures.
    if (const auto emblemSet = reply.value.to<CorpsEmblemSetVO>(); emblemSet && reply.accepted())
        dispatch("openHuiListResult", emblemSet);
}

// Techs and welfare ---------------------------------------------------------------------------------------

void CorpsModel::addTechServices() {
    addPageService("family_get_techs", Cmd::FAMILY_GET_TECHS, &Self::onTechs);
    addReloadingService("family_devote_tech", Cmd::FAMILY_DEVOTE_TECH, "family_get_techs", true);
    // A donation may already have been paid when no reply comes, so the player gets a different
    // notice from the standard one.
    addRequest("family_devote", Cmd::FAMILY_DEVOTE, &Self::onDonated,
               changeOptions("family_get_techs", UnansweredNotice::MaybePaid));
    addPageService("family_get_days", Cmd::FAMILY_GET_DAYS, &Self::onWelfare);
    addServiceWithEvent("family_day_choose", Cmd::FAMILY_DAY_CHOOSE, "family_get_days",
                        "familyDayChooseResult");
}

void CorpsModel::onTechs(const Reply& reply) {
    dispatch("familyGetTechsResult", reply.value.to<CorpsTechsVO>());
}

void CorpsModel::onDonated() {
    showNotice("corps_juanxianchenggong");
    // This event belongs to the service "family_devote". The service "family_devote_tech" raises
    // no event of its own and loads the page again instead.
    dispatch("familyDevoteTechResult");
}

void CorpsModel::onWelfare(const Reply& reply) {
    dispatch("familyGetDaysResult", reply.value.to<CorpsWelfareVO>());
}

// The shop ------------------------------------------------------------------------------------------------

void CorpsModel::addShopServices() {
    addPageService("open_family_shop", Cmd::FAMILY_SHOP, &Self::onShop);
    addRequest("buy_family_shop", Cmd::FAMILY_BUY_SHOP, &Self::onBought,
               changeOptions("open_family_shop", UnansweredNotice::MaybePaid));
}

void CorpsModel::onShop(const Reply& reply) {
    const auto shop = reply.value.to<CorpsShopVO>();
    // Kept in the model because it comes with the shop's reply and not with the articles.
    itemPrice = shop->devote;
    // Both lists are measured against the same level, and ctype records which list an article came
    // from.
    setArticleFields(shop->shopListVO, shop->cur, CorpsArticleVO::SPECIAL);
    setArticleFields(shop->selfList, shop->cur, CorpsArticleVO::NORMAL);
    dispatch("openCorpsShopResult", shop);
}

void CorpsModel::onBought(const Reply& reply) {
    showMessageOf(reply);
    // The event carries the request, so listeners know which article was bought. The shop is
    // loaded last, which brings its new state.
    dispatch("familyBuyShopResult", reply.request);
    request("open_family_shop");
}

// Voice ---------------------------------------------------------------------------------------------------

void CorpsModel::joinFamilyGroup() {
    // On other systems joining a guild does nothing here, and the same test guards leaving.
    if (GameConfig::os == "ios")
        PlatformManager::ZundaFunction("channelLogin");
}

void CorpsModel::leaveFamilyGroup() {
    if (GameConfig::os == "ios")
        PlatformManager::ZundaFunction("leaveFamily");
}

}  // namespace game::corps
