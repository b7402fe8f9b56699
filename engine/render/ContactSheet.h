#pragma once

#include "engine/render/Texture.h"

namespace engine {

/// Many pictures of one size on a large one, row by row, for whoever judges what moves.
class ContactSheet {
public:
    void Add(Ref<Texture> picture) { _pictures.push_back(std::move(picture)); }
    /// As square as it gets.
    Ref<Texture> Develop() const;

private:
    std::vector<Ref<Texture>> _pictures;
};

}  // namespace engine
