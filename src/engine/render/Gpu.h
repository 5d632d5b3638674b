// The state of the GPU, for all code that draws or that owns textures.
#pragma once

namespace engine::gpu {

/// The number of the current OpenGL context, or 0 if there is none. A new number means that all textures of
/// the GPU are lost.
unsigned contextNumber();
/// Returns whether the processor draws the frames instead of a GPU. Then every pixel takes a long time. Also
/// returns true as long as there is no OpenGL context.
bool isSlow();
/// Returns whether textures store their colours as BGRA instead of RGBA. Software renderers draw only BGRA
/// fast.
bool isBlueFirst();
/// OpenGL's number for the BGRA format.
constexpr unsigned BGRA = 0x80E1;
/// The program calls this for each new OpenGL context, also when the old one was lost.
void contextCreated();
/// The program calls this when it ends.
void contextLost();

/// Delays the start of the GPU until start() is called, which then calls `starter`. The program does this if
/// there is no display. Until the start, no textures are sent to the GPU, and some pictures are not even
/// decoded: see Picture::loadSizeOnly().
void startWhenNeeded(void (*starter)());
bool isStartDelayed();
/// Starts the GPU if startWhenNeeded() has delayed this. Returns contextNumber().
unsigned start();

/// How many times a whole texture page was sent to the GPU so far. When this number changes, the same quads
/// can show another picture.
unsigned uploadCount();
void recordUpload();

/// Frees a texture of the GPU with the next call of freeDropped(), because the recorded frame may still need
/// it.
void dropTexture(unsigned handle);
/// Frees all dropped textures. The program and GlDevice call this when no recorded frame is waiting.
void freeDropped();

}  // namespace engine::gpu
