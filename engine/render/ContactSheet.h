#pragma once

#include "engine/render/Texture.h"

namespace engine {

/// Puts many pictures of one size on a large one, row by row, so that one can judge a movement.
class ContactSheet {
public:
    void Add(Ref<Texture> picture) { _pictures.push_back(std::move(picture)); }
    /// The sheet, which is as square as possible.
    Ref<Texture> Develop() const;

private:
    std::vector<Ref<Texture>> _pictures;
};

}  // namespace engine
