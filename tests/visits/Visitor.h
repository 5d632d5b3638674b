// A player who finds his way through screens that he does not know. The same taps lead to the same game each
// time: date and chance are fixed, and no frame passes while a web request is under way.
#pragma once

#include "game/Played.h"

struct Visit;

class Visitor : public Played {
public:
    using Objects = std::vector<engine::Ref<engine::DisplayObject>>;

    struct Size {
        int width, height;
    };

    /// The seed picks the screen's width, the hour of the day, and all that game and server leave to chance.
    explicit Visitor(unsigned seed);

    /// Into the city as a rich player of a high level, with what these visits prepare.
    void enterFor(const std::vector<Visit>& visits);
    /// As the server has him.
    localserver::Player& player();

    /// Its window, or its page of the activities. False for a feature that has nothing to show.
    bool open(const Visit& visit);
    /// Closes whatever is open with taps alone. False when they don't lead out.
    bool returnToCity();
    bool isInCity();
    /// Takes the offer to connect again, if it is on the screen.
    bool reconnect();

    /// Whatever listens for this event and would be hit by a finger on its middle.
    Objects reachable(std::string_view event = "touch");
    /// Everything below that is visible, parents first.
    static Objects visibleIn(engine::Container& top);
    static engine::Point middleOf(const engine::DisplayObject& object);
    /// Class, name and label, for the reader of a failure.
    static std::string describe(const engine::DisplayObject& object);
    static bool isCalled(const engine::DisplayObject& object, const std::string& nameOrLabel);
    bool mayTap(engine::Point point);

    /// Lets everything come to rest and saves a picture, named after the feature that was opened last.
    void look(const std::string& name = "", double seconds = 1);

private:
    explicit Visitor(Size screen);
    bool turnTo(const engine::Ref<const engine::DisplayObject>& page);
    bool isHitOnItsMiddle(const engine::DisplayObject& object);
    void tapTowardsCity(int attempt);

    std::string feature;
    inline static int looks = 0;
};
