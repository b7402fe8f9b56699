#pragma once

#include "engine/scene/SceneObject.h"

/// Shows a flying plane as films do: from one place beside it after the other.
class FilmView : public engine::Component {
public:
    /// The camera glides from one place to the other, which are told in the plane's own directions.
    struct Shot {
        engine::Vector3 from;
        engine::Vector3 to;
        float seconds = 5;
    };

    std::vector<Shot> shots;
    engine::Ref<engine::SceneObject> plane;

    void LateUpdate() override;

private:
    size_t _shot = 0;
    float _time = 0;  // since this shot began
};
