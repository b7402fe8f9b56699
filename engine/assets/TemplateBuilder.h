#pragma once

#include <functional>

#include "engine/assets/Asset.h"
#include "engine/assets/TemplateText.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Makes objects from the text form of templates. Errors are logged with file and line, and the rest is
/// built.
class TemplateBuilder {
public:
    /// The templates and assets that a text can name.
    struct Library {
        std::function<const SceneObject*(std::string_view path)> findTemplate;
        std::function<Ref<Asset>(const std::type_info& kind, std::string_view name)> findAsset;
    };

    TemplateBuilder(std::string_view file, const Library& library) : _file(file), _library(library) {}

    /// Builds a tree for each node. The trees belong to no scene yet, and may refer to each other's objects
    /// and components.
    std::vector<Ref<SceneObject>> BuildObjects(const std::vector<TemplateNode>& nodes);

    /// Builds a record of the class that the node is named after; an error when there is no such class.
    Ref<Shared> BuildRecord(const TemplateNode& node);

private:
    struct Pending {
        Component* component;
        const TemplateComponent* source;
    };

    Ref<SceneObject> Make(const TemplateNode& node, SceneObject* parent);
    void Change(SceneObject& object, const TemplateNode& node, bool isCopy);
    void SetObject(SceneObject& object, const TemplateSetting& setting);
    void AddComponents(SceneObject& object, const TemplateNode& node);
    void AddChildren(SceneObject& object, const TemplateNode& node, bool isCopy);

    void FillPending();
    void Fill(Shared& target, const std::vector<TemplateSetting>& settings);
    void SetValue(const TypeInfo& type, void* value, const TemplateValue& source);
    void SetRecord(const TypeInfo& type, void* value, const TemplateValue& source);
    bool SetFirstFields(const TypeInfo& type, void* value, const std::string& text);
    void SetMap(const TypeInfo& type, void* value, const TemplateValue& source);
    void SetReference(const TypeInfo& type, void* value, const TemplateValue& source);
    SceneObject* FindObject(std::string_view path) const;

    /// Runs a step; its error becomes a log line with this place.
    void Try(int line, const std::function<void()>& step);

    std::string _file;
    const Library& _library;
    std::vector<Pending> _pending;
    std::vector<Ref<SceneObject>> _roots;
    SceneObject* _self = nullptr;  // the object whose component is being filled; "." refers to it
};

}  // namespace engine
