#pragma once

#include "game/ui/binding/Collection.h"
#include "game/ui/binding/Property.h"

namespace UIBinding {

/// A member of a model. It keeps the model's memory, so that a page can let go of it after the model has
/// ended.
template <class T>
struct MemberOf {
    engine::Ref<engine::Shared> model;
    T* member = nullptr;

    explicit operator bool() const { return member != nullptr; }
    T* operator->() const { return member; }

    template <class Visitor>
    void VisitReferences(Visitor& visitor) {
        visitor.Visit(model);
        if (!model.Last()) member = nullptr;
    }
};

using Action = engine::Callable<void()>;

/// Finds what pages name in their models: "Gold" is the field `Gold` or `_privateGoldProperty`,
/// "Team.Leader.Name" goes through the models that the fields or getters of these names hold. The answer is
/// none for names that do not exist.
class BindingCore {
public:
    static MemberOf<AnyProperty> FindProperty(engine::Shared* context, std::string_view path);
    static MemberOf<AnyCollection> FindCollection(engine::Shared* context, std::string_view path);
    /// Finds a method of this name, which may be private, to be called with these arguments. It is an error
    /// when they do not fit, or when the method is overloaded.
    static Action FindAction(engine::Shared* context, std::string_view path,
                             const std::vector<engine::Text>& arguments = {});
};

}  // namespace UIBinding
