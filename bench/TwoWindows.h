// The game's window, and a window that SDL's own renderer draws, for a comparison. If one of them can't be
// drawn, the measurement fails.
#pragma once

#include <SDL.h>

#include "engine/Program.h"

class GameWindow {
public:
    /// Draws a frame first, because without a display the graphics driver starts only then.
    explicit GameWindow(engine::Program& program) {
        program.draw();
        window = SDL_GL_GetCurrentWindow();
        context = SDL_GL_GetCurrentContext();
        makeCurrent();
    }

    void makeCurrent() const {
        if (!context || SDL_GL_MakeCurrent(window, context) != 0)
            throw std::runtime_error(std::string("no driver paints the game's window: ") + SDL_GetError());
    }

private:
    SDL_Window* window;
    SDL_GLContext context;
};

class SdlWindow {
public:
    SdlWindow(int width, int height) {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        window = SDL_CreateWindow("other", 0, 0, width, height, SDL_WINDOW_OPENGL);
        renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        if (!renderer)
            throw std::runtime_error(std::string("no driver paints for SDL: ") + SDL_GetError());
    }
    ~SdlWindow() {
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
    }
    SdlWindow(const SdlWindow&) = delete;
    SdlWindow& operator=(const SdlWindow&) = delete;

    SDL_Renderer* renderer;

private:
    SDL_Window* window;
};
