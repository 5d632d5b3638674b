/*
 * Builds the menu for one member of the guild and carries out the chosen entry. Call setData()
 * before setCorpsCheckData(), because the entries are built at once from the player's office and
 * the member's record. Chat, friendship and inspection start directly. All other choices go
 * through makeRequestChoice(), which asks for confirmation before it raises a request on
 * CorpsView.
 */
#include "game/modules/corps/parts/CorpsCheckCanvasItem.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/corps/CorpsView.h"
#include "game/records/common/UserData.h"
#include "kit/TapElsewhere.h"

namespace game::corps {

namespace {

constexpr double ENTRY_HEIGHT = 42, MENU_PADDING = 8;

}  // namespace

CorpsCheckCanvasItem::CorpsCheckCanvasItem() {
    setName("memberMenu");
    onTapElsewhere(this, this, &CorpsCheckCanvasItem::close);
}

// Used for taps elsewhere and for chosen entries alike, so listeners get the event in both cases.
// The menu is already removed when they hear it.
void CorpsCheckCanvasItem::close() {
    removeFromParent();
    dispatch("onClickSussec");
}

void CorpsCheckCanvasItem::setCorpsCheckData(Ref<CorpsMemberVO> chosenMember) {
    member = std::move(chosenMember);
    // The old entries are disposed of first, so the same menu can be filled again for another
    // member.
    entries->disposeChildren();
    const bool isMe = member->user_id == DataManager::userData->id;
    double y = MENU_PADDING;
    for (const Choice& choice : isMe ? choicesForMe() : choicesForOther()) {
        const auto entry = entries->add(button("", choice.label), 0, y, WIDTH, ENTRY_HEIGHT);
        entry->setFormat(textFormat(24, 0xFFFFFF, true));
        entry->onTap(this, [this, run = choice.action] {
            // The menu disappears before the action opens an alert or another module.
            close();
            run();
        });
        y += ENTRY_HEIGHT;
    }
    // y already includes the padding at the top. Three entries give 8 + 3 * 42 = 134, and the
    // height becomes 142.
    setSize(WIDTH, y + MENU_PADDING);
}

std::vector<CorpsCheckCanvasItem::Choice> CorpsCheckCanvasItem::choicesForMe() {
    const bool isLeader = myOffice == CorpsMemberVO::LEADER;
    // The first entry raises the same request for everyone. Only its label and question differ for
    // the leader.
    std::vector<Choice> choices{
        isLeader
            ? makeRequestChoice("corps_jiesangjuntuan", "corps_quedingjiesang", "getOutFamilyRequest", {})
            : makeRequestChoice("corps_tuichujuntuan", "corps_quedingtuichu", "getOutFamilyRequest", {})};
    // The votes depend on the player's own record, because this menu is built only when `member`
    // is the player.
    if (member->voflag && !isLeader)
        addVotes(choices);
    if (myOffice == CorpsMemberVO::VICE_LEADER)
        choices.push_back(makeRequestChoice("corps_tichugeng", "corps_voteChange", "voteChangeRequest",
                                            {{"type", CorpsMemberVO::REPLACE_LEADER}}));
    return choices;
}

// Adds the two entries, for and against, whose vote matches the member's votype: flag 1 agrees and
// flag 0 refuses. Another votype adds nothing.
void CorpsCheckCanvasItem::addVotes(std::vector<Choice>& choices) {
    constexpr struct {
        int vote, flag;
        const char *labelKey, *questionKey;
    } VOTES[] = {{CorpsMemberVO::DISBAND, 1, "corps_zanchengjies", "corps_agreeCorps"},
                 {CorpsMemberVO::DISBAND, 0, "corps_fanduijies", "corps_againstCorps"},
                 {CorpsMemberVO::REPLACE_LEADER, 1, "corps_zanchenggeng", "corps_agreeLeader"},
                 {CorpsMemberVO::REPLACE_LEADER, 0, "corps_fanduigeng", "corps_againstLeader"}};
    for (const auto& option : VOTES)
        if (option.vote == member->votype)
            choices.push_back(makeRequestChoice(option.labelKey, option.questionKey, "voteTicketRequest",
                                                {{"type", option.vote}, {"flag", option.flag}}));
}

std::vector<CorpsCheckCanvasItem::Choice> CorpsCheckCanvasItem::choicesForOther() {
    std::vector<Choice> choices{{text("chat-siliao"), [this] { openPrivateChat(); }},
                                {text("friendShip_jiahaoyou"), [this] { requestFriendship(); }}};
    if (areHiddenFeaturesShown())
        choices.push_back({text("corps_chakan"), [this] { inspect(); }});
    // The ids for the requests are fixed while the menu is built. The direct actions above read
    // `member` only when they run.
    const Value memberData = {{"member_id", member->user_id}};
    const auto officeData = [this](int type) {
        return Value::object({{"type", type}, {"user_id", member->user_id}});
    };
    const bool isVice = member->family_place == CorpsMemberVO::VICE_LEADER;
    // The leader can hand over his office only to a vice leader. For a vice leader, the change of
    // office is sent with type 0, and for other members with type 1.
    if (myOffice == CorpsMemberVO::LEADER && isVice) {
        choices.push_back(makeRequestChoice("corps_zhuanrang", "corps_quedingzhuanrang",
                                            "changeLeaderRequest", memberData));
        choices.push_back(makeRequestChoice("corps_jiangweituanyuan", "corps_jiangtuanyuan",
                                            "changeFamilyPlaceRequest", officeData(0)));
    } else if (myOffice == CorpsMemberVO::LEADER) {
        choices.push_back(makeRequestChoice("corps_jinsheng", "corps_tishengfutuan",
                                            "changeFamilyPlaceRequest", officeData(1)));
    }
    // The leader can expel anyone but a vice leader, whose office must be changed first. A vice
    // leader can expel only ordinary members, and an ordinary member can expel nobody.
    const bool mayExpel =
        myOffice == CorpsMemberVO::LEADER
            ? !isVice
            : myOffice == CorpsMemberVO::VICE_LEADER && member->family_place == CorpsMemberVO::MEMBER;
    if (mayExpel)
        choices.push_back(
            makeRequestChoice("corps_kaichu", "corps_quedingkaichu", "forceOutFamilyRequest", memberData));
    return choices;
}

CorpsCheckCanvasItem::Choice CorpsCheckCanvasItem::makeRequestChoice(std::string_view labelKey,
                                                                     std::string_view questionKey,
                                                                     const char* event, Value data) {
    const std::string questionText = text(questionKey, member->nickname);
    // `event` is stored as a pointer and used after this method has returned, so callers must pass
    // a string that lives on, such as a literal. The question already contains the nickname and
    // doesn't change later.
    return {text(labelKey), [this, questionText, event, data = std::move(data)] {
                CustomAlert::confirm(questionText, this,
                                     [event, data] { CorpsView::raiseRequest(event, data); });
            }};
}

void CorpsCheckCanvasItem::inspect() {
    CorpsView::raiseRequest("checkFamilyUserRequest", {{"member_id", member->user_id}});
}

void CorpsCheckCanvasItem::openPrivateChat() {
    const Value receiver = {{"nick_name", member->nickname}};
    // The chat is opened first, and then it is told whom to address.
    ModuleManager::openByName("chat", false);
    ModuleManager::tell("chat", "SetPrivateChatName", receiver);
}

// Players are addressed by nickname here, not by user_id as in the requests to the guild.
void CorpsCheckCanvasItem::requestFriendship() {
    ModuleManager::tell("friendShip", "friendShipAddRequest", {{"user_name", member->nickname}});
}

}  // namespace game::corps
