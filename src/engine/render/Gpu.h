// Whether there is a GPU to talk to. Only what draws needs this.
#pragma once

namespace engine::gpu {

/// The generation of the GL context; 0 without one. A new number means that all textures are lost.
unsigned generation();
/// Whether the driver renders in software, where every pixel is dear. Without a display it will.
bool isSlow();
/// Whether textures and targets are kept as BGRA: a software renderer's fast path takes nothing else.
bool isBlueFirst();
constexpr unsigned BGRA = 0x80E1;
void started();
void stopped();

/// What is drawn into memory may never be looked at. Until it is, the driver waits, no page is sent to it, and
/// pictures need not be decoded: see Picture::unseen().
void awaitFirstLook(void (*starter)());
bool isAwaitingFirstLook();
/// Somebody looks. Gives the generation.
unsigned start();

/// Counts the uploads of whole pages: after one, the same quads may look different.
unsigned uploads();
void uploaded();

/// Frees a texture once no recorded frame shows it: after the next drawing or turn.
void dropTexture(unsigned handle);
void freeDropped();

}  // namespace engine::gpu
