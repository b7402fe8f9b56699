#pragma once

#include "engine/scene/SceneObject.h"

/// Stores the values that were tuned on live components: their public numbers, texts, vectors and curves, by
/// class. For scripts.
class SerializeMonoObjects {
public:
    /// The values as JSON; absent when there are no components. Two components of one class are an error.
    static engine::Text Serialize(const std::vector<engine::Ref<engine::Component>>& components);
    /// Sets the values of the first active component of each class. An unknown class, or a value that does
    /// not fit, ends it with an error.
    static void Deserialize(std::string_view json);
};
