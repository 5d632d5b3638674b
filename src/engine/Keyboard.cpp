#include "engine/Keyboard.h"

#include <SDL.h>

#include "engine/Program.h"

namespace engine {

namespace {

Weak<Object>& current() {
    static Weak<Object> receiver;
    return receiver;
}

bool hasSystem() {
    return SDL_WasInit(SDL_INIT_VIDEO);
}

}  // namespace

void Keyboard::open(Object* receiver, const Rect& onStage) {
    current() = receiver;
    if (!hasSystem())
        return;
    const Rect place = Program::current() ? Program::current()->toWindow(onStage) : onStage;
    const SDL_Rect area{int(place.x), int(place.y), int(place.width), int(place.height)};
    SDL_SetTextInputRect(&area);
    SDL_StartTextInput();
}

void Keyboard::close(const Object* receiver) {
    if (current().get() != receiver)
        return;
    current() = {};
    if (hasSystem())
        SDL_StopTextInput();
}

Object* Keyboard::receiver() {
    return current().get();
}

std::string Keyboard::clipboard() {
    char* text = hasSystem() ? SDL_GetClipboardText() : nullptr;
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

}  // namespace engine
