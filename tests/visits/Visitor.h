// An automatic player who finds his way through screens that he does not know. The same taps always have the
// same results: date and random numbers are fixed, and the game stands still while it waits for a web
// request.
#pragma once

#include "game/WholeGame.h"

struct Visit;

class Visitor : public WholeGame {
public:
    using Objects = std::vector<engine::Ref<engine::DisplayObject>>;

    struct Size {
        int width, height;
    };

    /// The seed decides the width of the screen, the day and the hour, and all random numbers of the game and
    /// the server.
    explicit Visitor(unsigned seed);

    /// Enters the city as a rich player of a high level, after these visits have prepared his data.
    void enterFor(const std::vector<Visit>& visits);
    /// The player's data on the server.
    localserver::Player& player();

    /// Opens the feature's window, or its page in the activities window. Returns false if the feature has
    /// nothing to show.
    bool open(const Visit& visit);
    /// Closes everything that is open, only with taps. Returns false if the taps do not lead back to the
    /// city.
    bool returnToCity();
    bool isInCity();
    /// If the game offers to connect again, accepts this. Returns whether there was such an offer.
    bool reconnect();

    /// Returns all objects that listen for this event and that a finger can touch at their centre. Buttons
    /// that must not be tapped are left out.
    Objects reachableObjects(std::string_view event = "touch");
    /// Returns all visible objects inside `top`. Parents come before their children.
    static Objects visibleObjects(engine::Container& top);
    static engine::Point centreOf(const engine::DisplayObject& object);
    /// Returns the class, the name and the label of an object, for messages about failures.
    static std::string describe(const engine::DisplayObject& object);
    static bool hasNameOrLabel(const engine::DisplayObject& object, const std::string& nameOrLabel);
    /// Returns false if a button that must not be tapped is at this point.
    bool mayTap(engine::Point point);

    /// Waits for some seconds, so that animations can end, and saves a picture. The file name contains the
    /// feature that was opened last, and `name`.
    void savePicture(const std::string& name = "", double seconds = 1);

private:
    explicit Visitor(Size screen);
    bool openActivityPage(const engine::Ref<const engine::DisplayObject>& page);
    bool isTouchableAtCentre(const engine::DisplayObject& object);
    void tapTowardsCity(int attempt);

    std::string openedFeature;
    inline static int pictureCount = 0;
};
