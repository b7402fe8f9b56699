#pragma once

#include "engine/scene/SceneObject.h"

/// Keeps what was tuned on live components: their public numbers, texts, vectors and curves, by class.
class SerializeMonoObjects {
public:
    /// As JSON; absent for no components. Two of one class are an error.
    static engine::Text Serialize(const std::vector<engine::Ref<engine::Component>>& components);
    /// Writes into the first active component of each class. It ends with an error at a class that there is
    /// not, and at a value that does not fit.
    static void Deserialize(std::string_view json);
};
