/*
 * Handles record endings: a list of floats that, when read, takes all remaining bytes (12 bytes
 * make three), and padding that reading drops.
 */
#include "game/battle/net/FieldStream.h"

namespace Photon {

void FieldStream::Rest(std::vector<float>& list) {
    if (!IsWriting()) list.resize(_source->size() / sizeof(float));
    for (float& number : list) Pass(number);
}

void FieldStream::Reserve(int count) {
    if (IsWriting())
        _target->resize(_target->size() + static_cast<size_t>(count));
    else
        *_source = {};
}

}  // namespace Photon
