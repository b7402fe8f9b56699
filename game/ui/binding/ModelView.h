#pragma once

#include "engine/scene/Component.h"
#include "game/ui/binding/BindingCore.h"

namespace UIBinding {

/// Has the model whose members the bindings below it name.
class ModelView : public engine::Component {
public:
    engine::Shared* Context() const { return _context; }

    // None when there is no model or no such member. A member of the wrong kind is logged.
    MemberOf<AnyProperty> FindProperty(std::string_view path) const;
    MemberOf<AnyCollection> FindCollection(std::string_view path) const;
    Action FindAction(std::string_view path, const std::vector<engine::Text>& arguments = {}) const;

protected:
    engine::Ref<engine::Shared> _context;
};

}  // namespace UIBinding
