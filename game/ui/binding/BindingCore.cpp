/*
 * Resolves the paths of pages by reflection. FindOwner walks through the models up to the last
 * name, and the public methods then look for a property, collection or method of that name in the
 * model reached. A name that leads nowhere gives an empty result, while a class without reflection
 * data or unfit arguments throw.
 */
#include "game/ui/binding/BindingCore.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"

using namespace engine;

namespace UIBinding {
namespace {

template <class T>
bool Is(const FieldInfo& field) {
    const ClassInfo* type = ClassInfo::Of(*field.type->id);
    return type && type->IsA(typeid(T));
}

/// The class of a model, which has its members by name. A class that stands in no header has none.
const ClassInfo& TypeOf(const Shared& context) {
    const ClassInfo* type = ClassInfo::Of(context);
    if (!type) throw Error(TypeName(typeid(context)) + " cannot be bound: it is declared in no header");
    return *type;
}

/// The model that another model has under this name.
Ref<Shared> FindModel(Shared& context, std::string_view name) {
    const ClassInfo& type = TypeOf(context);
    // A field goes before a getter of the same name. If the field holds no model, the result is
    // none and the getter is not tried.
    if (const FieldInfo* field = type.FindField(name)) {
        void* const place = field->In(StartOf(&context));
        if (field->type->reference) return field->type->reference->get(place);
        // The property's value is unboxed as a model; a value of another type, such as a number,
        // gives none.
        if (Is<AnyProperty>(*field))
            return static_cast<const AnyProperty*>(place)->ToBoxed().Or<Ref<Shared>>(nullptr);
    } else if (const PropertyInfo* property = type.FindProperty(name)) {
        return property->getter->Invoke(StartOf(&context)).Or<Ref<Shared>>(nullptr);
    }
    return nullptr;
}

/// Follows the path up to its last name, which remains in `path`.
Ref<Shared> FindOwner(Ref<Shared> context, std::string_view& path) {
    // For "Team.Leader.Name" the first round moves to Team and the second to Leader, which leaves
    // "Name". A path without a dot returns the context itself, and a missing model on the way ends
    // the walk with none.
    for (size_t dot; context && (dot = path.find('.')) != path.npos; path.remove_prefix(dot + 1))
        context = FindModel(*context, path.substr(0, dot));
    return context;
}

template <class T>
MemberOf<T> FindMember(Shared* context, std::string_view path, std::string_view privateName) {
    const Ref<Shared> owner = FindOwner(context, path);
    if (!owner) return {};
    const ClassInfo& type = TypeOf(*owner);
    // The plain name wins. A field `Gold` of the wrong type therefore gives none, even if
    // `_privateGoldProperty` exists.
    const FieldInfo* field = type.FindField(path);
    if (!field) field = type.FindField(Format(privateName, path));
    if (!field || !Is<T>(*field)) return {};
    // The member lies inside its owner, so the result carries a reference to the owner along with
    // the pointer.
    return {owner, static_cast<T*>(field->In(StartOf(owner)))};
}

/// Turns texts into the arguments that a method takes.
std::vector<Boxed> ArgumentsFor(const MethodInfo& method, const std::vector<Text>& texts) {
    const auto wanted = method.signature->parameters;
    if (texts.size() != wanted.size())
        throw Error(Format("{0} takes {1} arguments, not {2}", method.name, wanted.size(), texts.size()));
    std::vector<Boxed> arguments;
    for (size_t i = 0; i < wanted.size(); ++i) {
        // FromText writes into existing storage, so a default value of the wanted type must be
        // there first.
        arguments.push_back(Boxed::DefaultOf(*wanted[i]));
        if (!FromText(*wanted[i], arguments[i].Data(), texts[i]))
            throw Error(Format("\"{0}\" is no {1}", texts[i], TypeName(*wanted[i])));
    }
    return arguments;
}

}  // namespace

MemberOf<AnyProperty> BindingCore::FindProperty(Shared* context, std::string_view path) {
    return FindMember<AnyProperty>(context, path, "_private{0}Property");
}

MemberOf<AnyCollection> BindingCore::FindCollection(Shared* context, std::string_view path) {
    return FindMember<AnyCollection>(context, path, "_private{0}");
}

Action BindingCore::FindAction(Shared* context, std::string_view path, const std::vector<Text>& arguments) {
    const Ref<Shared> owner = FindOwner(context, path);
    const MethodInfo* method = owner ? TypeOf(*owner).FindMethod(path) : nullptr;
    if (!method) return {};
    // The texts are converted while the action is made, so a wrong count or an unreadable argument
    // throws here and not at a later call. Later calls reuse the same values.
    return {owner.Get(), [owner = owner.Get(), method, values = ArgumentsFor(*method, arguments)] {
                method->Invoke(StartOf(owner), values);
            }};
}

}  // namespace UIBinding
