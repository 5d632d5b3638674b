// A room whose players fight together in a dungeon or for a treasure map.
#pragma once

#include <set>

#include "localserver/rooms/Room.h"

namespace localserver {

class DungeonRoom : public Room {
public:
    DungeonRoom(Server& server, int id, int owner, int dungeon);

    int dungeon() const { return dungeon_; }
    /// Refused if somebody in the room may not enter the new dungeon.
    void changeDungeon(int dungeon);
    /// Allows this person to enter. Only invited people can enter a room for a treasure map.
    void addInvitedPerson(int person) { invitedPeople.insert(person); }

    Value roomReply(int viewer) const override;
    Value hallEntry() const override;
    std::string refusalFor(int person) const override;
    void startOrSearch() override;
    bool isPublic() const override;

protected:
    Ref<game::RoomSmallUnitVO> describeSeat(const Seat& seat) const override;

private:
    /// In the first dungeon, puts the militia on the second seat: a simulated helper for beginners. In all
    /// other dungeons, removes it.
    void updateMilitia();

    int dungeon_;
    std::set<int> invitedPeople;
};

/// Returns the reason why this person may not enter a room of this dungeon or treasure map, or "".
std::string refusalToEnter(Server& server, int person, int dungeon);

}  // namespace localserver
