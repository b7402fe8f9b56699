#include "engine/physics/BodyMemory.h"

#include <LinearMath/btAlignedAllocator.h>

#include <array>
#include <cstdlib>
#include <new>

#include "engine/threads/MainThread.h"

namespace engine {
namespace {

/// The header of each piece of memory. Unused pieces of the same size form a chain, which only the main
/// thread uses: workers make shapes too.
struct alignas(16) Piece {
    Piece* next;
    size_t kind;
};
constexpr size_t StepOfSizes = 64;
std::array<Piece*, 32> unused;

void* Take(size_t size) {
    const size_t kind = size / StepOfSizes;
    const bool isLarge = kind >= unused.size();
    Piece* piece = isLarge || !MainThread::IsCurrent() ? nullptr : unused[kind];
    if (piece)
        unused[kind] = piece->next;
    else
        piece = static_cast<Piece*>(std::malloc(sizeof(Piece) + (isLarge ? size : (kind + 1) * StepOfSizes)));
    if (!piece) throw std::bad_alloc();
    piece->kind = kind;
    return piece + 1;
}

void GiveBack(void* memory) {
    Piece* piece = static_cast<Piece*>(memory) - 1;
    if (piece->kind >= unused.size() || !MainThread::IsCurrent()) return std::free(piece);
    piece->next = unused[piece->kind];
    unused[piece->kind] = piece;
}

}  // namespace

void ReuseMemoryOfBodies() { btAlignedAllocSetCustom(&Take, &GiveBack); }

}  // namespace engine
