#pragma once

#include "engine/ui/MeshEffect.h"

namespace engine {

/// Cuts a picture to the oval that fits into its rectangle, as for portraits.
class OvalCut : public MeshEffect {
public:
    void ModifyMesh(MeshBuilder& mesh) override;
};

}  // namespace engine
