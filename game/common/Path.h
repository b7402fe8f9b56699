#pragma once

#include "engine/scene/SceneObject.h"

/// Points in space, one after another. Whoever takes a Path takes a list of points or of scene objects too.
class Path {
public:
    std::vector<engine::Vector3> path;

    Path() = default;
    Path(std::vector<engine::Vector3> points) : path(std::move(points)) {}
    /// Where they are now.
    Path(const std::vector<engine::SceneObject*>& objects) {
        for (const engine::SceneObject* object : objects) path.push_back(object->Position());
    }
    operator const std::vector<engine::Vector3>&() const { return path; }

    int Length() const { return static_cast<int>(path.size()); }
    /// A file that does not exist is an error.
    const engine::Vector3& operator[](int index) const { return path.at(static_cast<size_t>(index)); }
};
