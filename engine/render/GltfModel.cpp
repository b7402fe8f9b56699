/*
 * Turns the nodes, meshes, materials and bones of a binary glTF file into scene objects. The tree
 * of objects is built first, from the scene's outermost nodes downwards, and each object is noted
 * under its node's index. Meshes are added only afterwards, because a skin may name joints from
 * anywhere in the tree. Meshes and materials are read at first use and then shared. Positions,
 * normals, rotations and rest poses are mirrored in x alike, and must stay so together.
 */
#include "engine/render/GltfModel.h"

#include "engine/data/Nesting.h"
#include "engine/render/GltfFile.h"
#include "engine/render/Pictures.h"
#include "engine/render/SkinnedMeshRenderer.h"

namespace engine {

namespace {

/// In glTF, x points to the left of an object that looks along z.
constexpr Vector3 Flip(-1, 1, 1);

/// Colours are stored in linear light, and drawn as the screen shows them.
Color ToScreen(const float* light) {
    // The power 1 / 2.2 brightens middle tones, so 0.5 becomes about 0.73. Negative light is
    // raised to 0 first, since its power would be no number. Opacity is no light and stays as it
    // is.
    const auto seen = [](float value) { return std::pow(std::max(value, 0.0f), 1 / 2.2f); };
    return {seen(light[0]), seen(light[1]), seen(light[2]), light[3]};
}

// Entries that are missing or no numbers keep their defaults, and those after the first N are
// ignored: a list of only 2 with the defaults 1, 1, 1 gives 2, 1, 1.
template <size_t N>
std::array<float, N> Numbers(const Json& list, std::array<float, N> otherwise) {
    for (size_t i = 0; i < N && i < list.Size(); ++i)
        if (const auto number = list[i].Number()) otherwise[i] = static_cast<float>(*number);
    return otherwise;
}

Matrix4 Flipped(const float* columns) {
    Matrix4 matrix;
    for (Vector4& column : matrix.columns) {
        column = {columns[0], columns[1], columns[2], columns[3]};
        columns += 4;
    }
    // Mirroring on both sides makes the matrix take and return mirrored points. A shift of 3 along
    // x becomes -3, while a scale of 2 along x stays 2.
    return Matrix4::Scale(Flip) * matrix * Matrix4::Scale(Flip);
}

class Reader {
public:
    Reader(std::string_view name, std::string_view bytes) : _file(name, bytes) {}

    Ref<SceneObject> Read(std::string_view name) {
        const Ref<SceneObject> root = SceneObject::CreateInert(name);
        _nodes.resize(_file["nodes"].Size());
        const Json& outermost = _file["scenes"][Place(_file["scene"])]["nodes"];
        // A single outermost node becomes the root itself, which keeps the name given by the
        // caller rather than the node's.
        if (outermost.Size() == 1)
            FillNode(outermost[0], *root, 0);
        else
            AddNodes(outermost, *root, 0);
        for (size_t i = 0; i < _nodes.size(); ++i)
            if (_nodes[i]) AddMesh(_file["nodes"][i], *_nodes[i]);
        return root;
    }

private:
    struct Model {
        Ref<Mesh> mesh;
        std::vector<Ref<Material>> materials;
    };

    // Anything but a whole number counts as 0, so a file that names no scene shows its first. A
    // negative index turns into a huge one, which a comparison with a list's size then finds out
    // of range.
    static size_t Place(const Json& index) {
        const int64_t* place = index.As<int64_t>();
        return place ? static_cast<size_t>(*place) : 0;
    }

    void AddNodes(const Json& places, SceneObject& parent, int depth) {
        if (depth > DeepestNesting) _file.Fail("has too many nodes inside each other");
        for (size_t i = 0; i < places.Size(); ++i) {
            const std::string* name = _file["nodes"][Place(places[i])]["name"].As<std::string>();
            FillNode(places[i], *SceneObject::CreateInert(name ? *name : "Node", &parent), depth);
        }
    }

    void FillNode(const Json& index, SceneObject& object, int depth) {
        const size_t place = Place(index);
        // A node that already has an object was reached twice, through two parents or a loop. For
        // this to find loops, the object has to be noted before the children are visited.
        if (place >= _nodes.size() || _nodes[place]) _file.Fail("its nodes form no tree");
        _nodes[place] = &object;
        const Json& node = _file["nodes"][place];
        SetPose(node, object);
        AddNodes(node["children"], object, depth + 1);
    }

    void SetPose(const Json& node, SceneObject& object) {
        if (node.Contains("matrix"))
            _file.Fail("has a node with a matrix in place of position, rotation and scale");
        const auto place = Numbers<3>(node["translation"], {0, 0, 0});
        const auto turn = Numbers<4>(node["rotation"], {0, 0, 0, 1});
        const auto size = Numbers<3>(node["scale"], {1, 1, 1});
        object.SetLocalPosition(Vector3(place[0], place[1], place[2]) * Flip);
        // Mirroring x keeps turns about x and reverses those about y and z: a quarter turn about
        // y, (0, 0.71, 0, 0.71), becomes (0, -0.71, 0, 0.71). Scale is the same in both systems.
        object.SetLocalRotation({turn[0], -turn[1], -turn[2], turn[3]});
        object.SetLocalScale({size[0], size[1], size[2]});
    }

    void AddMesh(const Json& node, SceneObject& object) {
        if (!node.Contains("mesh")) return;
        const Model& model = FindModel(Place(node["mesh"]));
        const bool isSkinned = node.Contains("skin") && !model.mesh->boneWeights.empty();
        auto* renderer = isSkinned ? object.Add<SkinnedMeshRenderer>() : object.Add<MeshRenderer>();
        renderer->mesh = model.mesh;
        renderer->SetMaterials(model.materials);
        if (isSkinned)
            AddBones(_file["skins"][Place(node["skin"])], static_cast<SkinnedMeshRenderer&>(*renderer));
    }

    void AddBones(const Json& skin, SkinnedMeshRenderer& renderer) {
        for (size_t i = 0; i < skin["joints"].Size(); ++i) {
            const size_t joint = Place(skin["joints"][i]);
            // Vertices name bones by their place in this list, so a joint without an object leaves
            // a null entry instead of moving up the ones after it.
            renderer.bones.push_back(joint < _nodes.size() ? _nodes[joint] : nullptr);
        }
        if (!skin.Contains("inverseBindMatrices")) return;
        const auto numbers = _file.ReadNumbers(skin["inverseBindMatrices"], 16);
        // Several nodes can share this mesh, so the poses of an earlier one are replaced rather
        // than added to.
        renderer.mesh->restPoses.clear();
        for (size_t i = 0; i + 16 <= numbers.size(); i += 16)
            renderer.mesh->restPoses.push_back(Flipped(&numbers[i]));
    }

    const Model& FindModel(size_t place) {
        if (_models.size() <= place) _models.resize(_file["meshes"].Size());
        if (place >= _models.size()) _file.Fail("has a node with a missing mesh");
        if (!_models[place].mesh) _models[place] = ReadModel(_file["meshes"][place]);
        return _models[place];
    }

    Model ReadModel(const Json& source) {
        Model model;
        std::vector<MeshVertex> vertices;
        std::vector<BoneWeights> bones;
        std::vector<uint32_t> indices;
        std::vector<MeshPart> parts;
        for (size_t i = 0; i < source["primitives"].Size(); ++i) {
            const Json& part = source["primitives"][i];
            // The primitives are joined into one mesh, and each becomes a part. If the first has
            // 100 vertices and 300 indices, the second starts at vertex 100 and index 300.
            const auto firstVertex = static_cast<uint32_t>(vertices.size());
            const auto firstIndex = static_cast<uint32_t>(indices.size());
            ReadVertices(part["attributes"], vertices);
            const auto endVertex = static_cast<uint32_t>(vertices.size());
            ReadBones(part["attributes"], firstVertex, endVertex, bones);
            ReadTriangles(part, firstVertex, endVertex, indices);
            parts.push_back({firstIndex, static_cast<uint32_t>(indices.size()) - firstIndex});
            model.materials.push_back(FindMaterial(part["material"]));
        }
        if (!bones.empty()) bones.resize(vertices.size());  // parts without bones follow the first
        model.mesh = Make<Mesh>(std::move(vertices), std::move(indices), std::move(parts));
        model.mesh->boneWeights = std::move(bones);
        if (const std::string* name = source["name"].As<std::string>()) model.mesh->name = *name;
        // Simplified copies carry no bone weights, so a skinned mesh gets none. The weights must
        // be in place before this test.
        if (model.mesh->boneWeights.empty()) model.mesh->Simplify();
        return model;
    }

    void ReadVertices(const Json& attributes, std::vector<MeshVertex>& vertices) {
        const auto positions = _file.ReadNumbers(attributes["POSITION"], 3);
        const size_t count = positions.size() / 3;
        const auto read = [&](std::string_view name, size_t width) {
            auto numbers =
                attributes.Contains(name) ? _file.ReadNumbers(attributes[name], width) : std::vector<float>();
            // An absent attribute gives an empty list, which leaves the vertices' defaults;
            // numbers that are there have to cover every position.
            if (!numbers.empty() && numbers.size() != count * width)
                _file.Fail("has vertices with missing parts");
            return numbers;
        };
        const auto normals = read("NORMAL", 3), uvs = read("TEXCOORD_0", 2), colors = read("COLOR_0", 4);
        for (size_t i = 0; i < count; ++i) {
            MeshVertex& vertex = vertices.emplace_back();
            vertex.position = Vector3(positions[i * 3], positions[i * 3 + 1], positions[i * 3 + 2]) * Flip;
            if (!normals.empty())
                vertex.normal = Vector3(normals[i * 3], normals[i * 3 + 1], normals[i * 3 + 2]) * Flip;
            // In glTF, v runs down from the top of the picture, and here up from the bottom, so
            // 0.25 becomes 0.75.
            if (!uvs.empty()) vertex.uv = {uvs[i * 2], 1 - uvs[i * 2 + 1]};
            if (!colors.empty()) vertex.color = ToScreen(&colors[i * 4]).To32();
        }
    }

    void ReadBones(const Json& attributes, uint32_t first, uint32_t end, std::vector<BoneWeights>& bones) {
        if (!attributes.Contains("JOINTS_0") || !attributes.Contains("WEIGHTS_0")) return;
        const auto joints = _file.ReadIndices(attributes["JOINTS_0"]);
        const auto weights = _file.ReadNumbers(attributes["WEIGHTS_0"], 4);
        // Earlier parts without bones are filled up here with default entries, which give bone 0
        // the whole weight.
        bones.resize(end);
        if (joints.size() != weights.size() || joints.size() != (end - first) * size_t(4))
            _file.Fail("has vertices with missing bones");
        // Each vertex has four entries in a row: in a part that starts at vertex 100, entry 5 is
        // the second bone of vertex 101.
        for (size_t i = 0; i < joints.size(); ++i) {
            bones[first + i / 4].bones[i % 4] = static_cast<uint8_t>(joints[i]);
            bones[first + i / 4].weights[i % 4] = weights[i];
        }
    }

    void ReadTriangles(const Json& part, uint32_t first, uint32_t end, std::vector<uint32_t>& indices) {
        constexpr int64_t Triangles = 4;
        if (part.Contains("mode") && part["mode"] != Json(Triangles))
            _file.Fail("has a mesh of lines or strips");
        // These indices count from the part's own first vertex. With first at 100, the triangle 0,
        // 1, 2 is stored as 100, 102, 101. One or two corners left over at the end are dropped.
        std::vector<uint32_t> own;
        if (part.Contains("indices"))
            own = _file.ReadIndices(part["indices"]);
        else
            for (uint32_t i = 0; i < end - first; ++i) own.push_back(i);
        // In the file, front faces have their corners in the other order.
        for (size_t i = 0; i + 2 < own.size(); i += 3)
            for (uint32_t corner : {own[i], own[i + 2], own[i + 1]}) indices.push_back(first + corner);
    }

    Ref<Material> FindMaterial(const Json& index) {
        const size_t count = _file["materials"].Size();
        // Parts without a material share the slot just after the file's own, which is slot 3 when
        // the file has three.
        const size_t place = index.IsNull() ? count : Place(index);
        if (place > count) _file.Fail("has a mesh with a missing material");
        if (_materials.size() <= place) _materials.resize(place + 1);
        if (!_materials[place]) _materials[place] = ReadMaterial(_file["materials"][place]);
        return _materials[place];
    }

    static std::string_view ShaderFor(const Json& material) {
        // Tested first, so an unlit material that also blends is drawn as unlit, not as glass.
        if (material["extensions"].Contains("KHR_materials_unlit")) return "unlit";
        return material["alphaMode"] == Json("BLEND") ? "glass" : "lit";
    }

    Ref<Material> ReadMaterial(const Json& source) {
        const auto material = Make<Material>(ShaderFor(source));
        if (const std::string* name = source["name"].As<std::string>()) material->name = *name;
        const Json& surface = source["pbrMetallicRoughness"];
        material->SetColor("_Color", ToScreen(Numbers<4>(surface["baseColorFactor"], {1, 1, 1, 1}).data()));
        material->SetColor("_Emission", ToScreen(Numbers<4>(source["emissiveFactor"], {0, 0, 0, 1}).data()));
        if (const auto roughness = surface["roughnessFactor"].Number()) {
            // Smoother surfaces shine more: roughness 0 gives 0.7, 0.5 gives 0.35 and 1 gives
            // none. Without a roughness both values stay unset, so the globals or the shader
            // decide.
            const float gloss = 0.7f * (1 - static_cast<float>(*roughness));
            material->SetFloat("_Shine", gloss);
            material->SetFloat("_Rim", gloss);
        }
        if (surface.Contains("baseColorTexture"))
            material->SetPicture("_MainTex", ReadPicture(surface["baseColorTexture"]["index"]));
        return material;
    }

    Ref<Texture> ReadPicture(const Json& index) {
        const Json& image = _file["images"][Place(_file["textures"][Place(index)]["source"])];
        const std::string_view bytes = _file.ReadView(image["bufferView"]);
        const auto picture = DecodePicture({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
        if (!picture) _file.Fail("has a damaged picture");
        picture->repeats = true;
        return picture;
    }

    GltfFile _file;
    std::vector<SceneObject*> _nodes;
    std::vector<Model> _models;
    std::vector<Ref<Material>> _materials;
};

}  // namespace

Ref<SceneObject> ReadGltfModel(std::string_view name, std::string_view bytes) {
    return Reader(name, bytes).Read(name);
}

}  // namespace engine
