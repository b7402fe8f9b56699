#pragma once

#include "engine/ui/Label.h"

namespace engine {

/// A line under some characters of a label, for an element that lies right on it.
class Underline : public Graphic {
public:
    void Show(const Label& label, size_t first, size_t count);

protected:
    void Populate(MeshBuilder& mesh) override;

private:
    std::vector<Rect> _pieces;  // one for each character, as the text may go on in the next line
};

}  // namespace engine
