#pragma once

#include <GLES3/gl3.h>

#include "engine/render/Mesh.h"
#include "engine/render/UiMesh.h"

namespace engine {

/// The data of a mesh on the graphics card.
class GlesMesh {
public:
    static const GlesMesh& Of(const Mesh& mesh);

    explicit GlesMesh(const Mesh& mesh);
    ~GlesMesh();
    GlesMesh(const GlesMesh&) = delete;

    GLuint Array() const { return _array; }

private:
    GLuint _array = 0;
    GLuint _vertices = 0;
    GLuint _indices = 0;
    GLuint _bones = 0;
};

/// Vertices and indices on the graphics card that are written anew for every drawing.
class GlesStream {
public:
    GlesStream();
    ~GlesStream();
    GlesStream(const GlesStream&) = delete;

    void Write(const std::vector<UiVertex>& vertices, const std::vector<uint32_t>& indices);
    GLuint Array() const { return _array; }

private:
    GLuint _array = 0;
    GLuint _vertices = 0;
    GLuint _indices = 0;
};

}  // namespace engine
