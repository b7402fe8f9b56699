/*
 * Saves public members of components as JSON and puts them back into live components. Serialize
 * writes one object per component under its class name; Deserialize finds an active component for
 * each such name and sets the members that were saved. Both directions take their members from
 * MembersOf, so they agree on what is kept.
 */
#include "game/common/SerializeMonoObjects.h"

#include "engine/data/Json.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "game/common/Extensions.h"

using namespace engine;

namespace {

/// A public field, or a property that can be read and written.
struct Member {
    // Exactly one of field and property is set; Get and Set branch on field.
    std::string_view name;
    const TypeInfo* type;
    const FieldInfo* field;
    const PropertyInfo* property;

    Boxed Get(void* object) const {
        return field ? Boxed(*type, field->In(object)) : property->getter->Invoke(object);
    }
    void Set(void* object, Boxed value) const {
        // Checked before anything is written, so a value of the wrong type throws and leaves the
        // member as it was.
        const void* fitting = value.Fit(*type);
        if (!fitting) throw Error("\"" + std::string(name) + "\" cannot take what was saved");
        if (field)
            type->assign(field->In(object), fitting);
        else
            property->setter->Invoke(object, {value});
    }
};

template <class... Types>
bool IsOneOf(const TypeInfo& type) {
    return ((*type.id == typeid(Types)) || ...);
}
// Members of other types are left out of the JSON without a message. A type added here also needs
// a form in ToJson that ConvertToBaseType can read back.
bool IsKept(const TypeInfo& type) {
    return IsOneOf<int, float, double, uint8_t, char, Text, bool, Vector2, Vector3, Quaternion, Vector4,
                   Threshold, Curve>(type);
}

/// The members that the component's own class adds, and those between it and Component.
std::vector<Member> MembersOf(const Component& component) {
    std::vector<Member> members;
    // Walks from the component's own class up through its bases and stops before Component, whose
    // own members are not saved.
    for (const ClassInfo* type = ClassInfo::Of(component); type && *type->id != typeid(Component);
         type = type->Base()) {
        for (const FieldInfo& field : type->fields)
            if (field.access == Access::Public && !field.IsStatic() && !field.isConst && IsKept(*field.type))
                members.push_back({field.name, field.type, &field, nullptr});
        for (const PropertyInfo& property : type->properties)
            if (property.setter && property.setter->access == Access::Public &&
                property.getter->access == Access::Public && IsKept(*property.getter->signature->result))
                members.push_back({property.name, property.getter->signature->result, nullptr, &property});
    }
    return members;
}

// Curves have their own form, flags and numbers stay JSON values, and what is left, such as
// vectors, becomes text. The text branch must stay last, as it takes whatever the others did not.
Json ToJson(const Boxed& value) {
    if (value.Is<Curve>()) return Extensions::ToJson(value.As<Curve>());
    if (value.Is<bool>()) return value.As<bool>();
    if (value.Is<float>()) return double{value.As<float>()};
    if (value.Is<double>()) return value.As<double>();
    const TypeInfo& type = *value.Type();
    if (type.kind == TypeKind::Int || type.kind == TypeKind::Byte) return WholeIn(type, value.Data());
    return ToText(type, value.Data());
}

// Returns the first match, and an instance of a derived class matches too. With several in the
// scene, only that one is restored.
Component& FindLive(const std::string& className) {
    const ClassInfo* type = ClassInfo::Find(className);
    if (!type) throw Error("no class \"" + className + "\"");
    Component* found = nullptr;
    Scenes::Visit(false, [&](SceneObject& object) {
        for (const auto& component : object.Components()) {
            const ClassInfo* own = component ? ClassInfo::Of(*component) : nullptr;
            if (!found && own && own->IsA(*type->id)) found = component;
        }
        return found != nullptr;
    });
    if (!found) throw Error("no active object has a " + className);
    return *found;
}

void Restore(Component& component, const Json& saved) {
    // Goes by the component's members, not by the saved names: a saved name it doesn't have is
    // ignored, and a member that wasn't saved keeps its value.
    for (const Member& member : MembersOf(component))
        if (saved.Contains(member.name))
            member.Set(StartOf(&component), Extensions::ConvertToBaseType(saved[member.name], *member.type));
}

}  // namespace

Text SerializeMonoObjects::Serialize(const std::vector<Ref<Component>>& components) {
    if (components.empty()) return nullptr;
    Json all{Json::Object()};
    for (const auto& reference : components) {
        if (!reference) continue;
        Component& component = *reference;
        const Text name = TypeName(typeid(component));
        // The class name is the key, so a second component of the class could not be told from the
        // first.
        if (all.Contains(name))
            throw Error("only one component of a class can be saved, not two of " + name.Str());
        Json saved{Json::Object()};
        for (const Member& member : MembersOf(component))
            saved.Set(member.name, ToJson(member.Get(StartOf(&component))));
        all.Set(name, std::move(saved));
    }
    return all.Write();
}

void SerializeMonoObjects::Deserialize(std::string_view json) {
    const auto all = Json::Parse(json);
    // Text that isn't a JSON object changes nothing and raises no error, unlike an unknown class
    // name, which throws.
    if (!all || !all->Is<Json::Object>()) return;
    // An error here ends the loop, and components restored before it keep their new values.
    for (const Json::Member& member : *all->As<Json::Object>())
        if (member.value.Is<Json::Object>()) Restore(FindLive(member.name), member.value);
}
