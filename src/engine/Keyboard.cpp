/*
 * Remembers which object gets the text input, and starts or stops SDL's text input to match.
 * Without SDL's video part, the receiver is still tracked.
 */
#include "engine/Keyboard.h"

#include <SDL.h>

#include "engine/Program.h"

namespace engine {

namespace {

Weak<Object>& currentReceiver() {
    // Weak, so that the input alone does not keep its receiver alive.
    static Weak<Object> receiver;
    return receiver;
}

bool isVideoStarted() {
    return SDL_WasInit(SDL_INIT_VIDEO);
}

}  // namespace

void Keyboard::open(Object* receiver) {
    currentReceiver() = receiver;
    if (isVideoStarted())
        SDL_StartTextInput();
}

void Keyboard::setCaretArea(const Rect& stageArea) {
    if (!isVideoStarted())
        return;
    const Rect windowArea = Program::current() ? Program::current()->stageToWindow(stageArea) : stageArea;
    const SDL_Rect inputArea{int(windowArea.x), int(windowArea.y), int(windowArea.width),
                             int(windowArea.height)};
    SDL_SetTextInputRect(&inputArea);
}

void Keyboard::close(const Object* receiver) {
    // If another object has called open() since, a late close() must not stop its input.
    if (currentReceiver().get() != receiver)
        return;
    currentReceiver() = {};
    if (isVideoStarted())
        SDL_StopTextInput();
}

Object* Keyboard::receiver() {
    return currentReceiver().get();
}

std::string Keyboard::clipboard() {
    char* text = isVideoStarted() ? SDL_GetClipboardText() : nullptr;
    const std::string copy = text ? text : "";
    // SDL allocated the text, so SDL must free it. Null is allowed here.
    SDL_free(text);
    return copy;
}

}  // namespace engine
