#include "engine/physics/BodyMemory.h"

#include <LinearMath/btAlignedAllocator.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <new>

#include "engine/threads/MainThread.h"

namespace engine {
namespace {

/// The header of each piece of memory. Unused pieces of the same size form a chain. Only the main thread
/// takes from it, so only its own pieces go there: the shapes of workers would gather with every battle.
struct alignas(16) Piece {
    Piece* next;
    size_t kind;
};
constexpr size_t StepOfSizes = 64;
std::array<Piece*, 32> unused;
constexpr size_t NoKind = unused.size();  // of pieces that are not kept

void* Take(size_t size) {
    const size_t kind = MainThread::IsCurrent() ? std::min(size / StepOfSizes, NoKind) : NoKind;
    const bool isKept = kind != NoKind;
    Piece* piece = isKept ? unused[kind] : nullptr;
    if (piece)
        unused[kind] = piece->next;
    else
        piece = static_cast<Piece*>(std::malloc(sizeof(Piece) + (isKept ? (kind + 1) * StepOfSizes : size)));
    if (!piece) throw std::bad_alloc();
    piece->kind = kind;
    return piece + 1;
}

void GiveBack(void* memory) {
    Piece* piece = static_cast<Piece*>(memory) - 1;
    if (piece->kind == NoKind || !MainThread::IsCurrent()) return std::free(piece);
    piece->next = unused[piece->kind];
    unused[piece->kind] = piece;
}

}  // namespace

void ReuseMemoryOfBodies() { btAlignedAllocSetCustom(&Take, &GiveBack); }

}  // namespace engine
