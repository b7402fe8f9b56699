/*
 * Keeps vertices and indices in OpenGL buffers, each set with a vertex array that remembers its
 * layout. GlesMesh uploads a mesh once and stays attached to it, while GlesStream fixes the layout
 * once and takes new data with each Write. Both need a current OpenGL context from construction to
 * destruction.
 */
#include "engine/desktop/GlesMesh.h"

#include <cstddef>

namespace engine {

namespace {
// The values are the attribute slots that shaders read from, so their order must agree with the
// locations in the shader code.
enum Attribute : GLuint { Position, Normal, Uv, Tint, BoneIndices, Weights };

// While a buffer is bound, OpenGL takes this pointer as a distance in bytes from its start.
const void* Offset(size_t bytes) { return reinterpret_cast<const void*>(bytes); }

// Ties the attribute to the GL_ARRAY_BUFFER bound at this moment, so that buffer must be bound
// first. With `isShare`, bytes from 0 to 255 arrive as 0 to 1; without it they keep their value.
void Describe(Attribute attribute, GLint count, GLenum type, bool isShare, size_t stride, size_t offset) {
    glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(attribute, count, type, isShare, static_cast<GLsizei>(stride), Offset(offset));
}

template <class T>
void Send(GLenum target, GLuint buffer, const std::vector<T>& values, GLenum use) {
    glBindBuffer(target, buffer);
    glBufferData(target, static_cast<GLsizeiptr>(values.size() * sizeof(T)), values.data(), use);
}
}  // namespace

const GlesMesh& GlesMesh::Of(const Mesh& mesh) {
    // Uploads at the first use and then reuses the result. Later changes to the mesh do not reach
    // the card while `gpu` is set.
    if (!mesh.gpu) mesh.gpu = std::make_shared<GlesMesh>(mesh);
    return *static_cast<GlesMesh*>(mesh.gpu.get());
}

GlesMesh::GlesMesh(const Mesh& mesh) {
    glGenVertexArrays(1, &_array);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_indices);
    // Comes before the buffers, since the binding of the index buffer belongs to the vertex array.
    // Otherwise it would change whichever array was bound before.
    glBindVertexArray(_array);
    Send(GL_ELEMENT_ARRAY_BUFFER, _indices, mesh.Indices(), GL_STATIC_DRAW);
    Send(GL_ARRAY_BUFFER, _vertices, mesh.Vertices(), GL_STATIC_DRAW);
    constexpr size_t Stride = sizeof(MeshVertex);
    Describe(Position, 3, GL_FLOAT, false, Stride, offsetof(MeshVertex, position));
    Describe(Normal, 3, GL_FLOAT, false, Stride, offsetof(MeshVertex, normal));
    Describe(Uv, 2, GL_FLOAT, false, Stride, offsetof(MeshVertex, uv));
    Describe(Tint, 4, GL_UNSIGNED_BYTE, true, Stride, offsetof(MeshVertex, color));
    // A mesh without bones leaves their two slots disabled and `_bones` at 0.
    if (mesh.boneWeights.empty()) return;
    glGenBuffers(1, &_bones);
    // The weights lie in a buffer of their own, in the order of the vertices: entry 5 belongs to
    // vertex 5.
    Send(GL_ARRAY_BUFFER, _bones, mesh.boneWeights, GL_STATIC_DRAW);
    Describe(BoneIndices, 4, GL_UNSIGNED_BYTE, false, sizeof(engine::BoneWeights),
             offsetof(engine::BoneWeights, bones));
    Describe(Weights, 4, GL_FLOAT, false, sizeof(engine::BoneWeights),
             offsetof(engine::BoneWeights, weights));
}

GlesMesh::~GlesMesh() {
    // `_bones` may be 0, which glDeleteBuffers ignores.
    const GLuint buffers[] = {_vertices, _indices, _bones};
    glDeleteBuffers(3, buffers);
    glDeleteVertexArrays(1, &_array);
}

GlesStream::GlesStream() {
    glGenVertexArrays(1, &_array);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_indices);
    // The layout can be recorded while the buffers are empty: the array remembers the buffers by
    // name, so Write may replace their contents.
    glBindVertexArray(_array);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    Describe(Position, 3, GL_FLOAT, false, sizeof(UiVertex), offsetof(UiVertex, position));
    Describe(Tint, 4, GL_UNSIGNED_BYTE, true, sizeof(UiVertex), offsetof(UiVertex, color));
    Describe(Uv, 2, GL_FLOAT, false, sizeof(UiVertex), offsetof(UiVertex, uv));
}

GlesStream::~GlesStream() {
    const GLuint buffers[] = {_vertices, _indices};
    glDeleteBuffers(2, buffers);
    glDeleteVertexArrays(1, &_array);
}

void GlesStream::Write(const std::vector<UiVertex>& vertices, const std::vector<uint32_t>& indices) {
    // Binding the array first keeps the new index buffer binding out of any other array. It stays
    // bound afterwards.
    glBindVertexArray(_array);
    Send(GL_ARRAY_BUFFER, _vertices, vertices, GL_STREAM_DRAW);
    Send(GL_ELEMENT_ARRAY_BUFFER, _indices, indices, GL_STREAM_DRAW);
}

}  // namespace engine
