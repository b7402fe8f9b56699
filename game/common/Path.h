#pragma once

#include "engine/scene/SceneObject.h"

/// A list of points in space. Functions that take a Path also accept a list of points or of scene objects.
class Path {
public:
    std::vector<engine::Vector3> path;

    Path() = default;
    Path(std::vector<engine::Vector3> points) : path(std::move(points)) {}
    /// The present places of the objects.
    Path(const std::vector<engine::SceneObject*>& objects) {
        for (const engine::SceneObject* object : objects) path.push_back(object->Position());
    }
    operator const std::vector<engine::Vector3>&() const { return path; }

    int Length() const { return static_cast<int>(path.size()); }
    /// A point; an index that does not exist is an error.
    const engine::Vector3& operator[](int index) const { return path.at(static_cast<size_t>(index)); }
};
