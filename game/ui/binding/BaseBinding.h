#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/binding/ModelView.h"

namespace UIBinding {

/// Ties one element of a page to members of the nearest model above it. Subclasses look the members up in
/// Bind and show them in OnChange.
class BaseBinding : public engine::Component {
public:
    /// The view in which names are looked up. Rows set it; otherwise it is the nearest one above, and each
    /// leading "/" of a path leads to the next.
    engine::Ref<ModelView> View;

    void Start() override;
    void OnDestroyed() override;

    /// Looks all members up again and shows them.
    void UpdateBinding();
    /// False when the model lacks a member that the binding names. Then the binding shows nothing. For
    /// scripts.
    bool IsPropertyFound() const { return _isFound; }

protected:
    virtual void Bind() = 0;
    virtual void Unbind();
    virtual void OnChange(bool forceChange) {}

    /// Finds a value of the model, and calls OnChange whenever it changes, until the binding ends.
    AnyProperty* Watch(std::string_view path);
    /// Finds a value of exactly this type; it is an error when there is none.
    template <class T>
    Property<T>* Watch(std::string_view path) {
        auto* property = dynamic_cast<Property<T>*>(Watch(path));
        if (!property && !path.empty()) LogMissing(path, typeid(T));
        return property;
    }

    MemberOf<AnyCollection> FindCollection(std::string_view path) const;
    Action FindAction(std::string_view path, const std::vector<engine::Text>& arguments = {}) const;

    /// The element that the binding works on: the one set in the template, otherwise that of this object.
    template <class T>
    T* Beside(engine::Ref<T>& element) const {
        if (!element) element = Object()->template Get<T>();
        return element;
    }

    /// Changes the model without a call of OnChange.
    template <class Change>
    void Write(Change change) {
        const Raised writing(_isWriting);
        change();
    }

    void LogMissing(std::string_view path, const std::type_info& wanted) const;

private:
    void Hear(bool forceChange);
    /// Logs a misspelled path once, however many models a row shows.
    template <class Member>
    Member Checked(Member member, std::string_view path, const ModelView* view) const {
        if (!member && view->Context()) LogNotFound(path, *view->Context());
        return member;
    }
    void LogNotFound(std::string_view path, const engine::Shared& model) const;

    std::vector<MemberOf<AnyProperty>> _watched;
    bool _isBound = false;
    mutable bool _isFound = true;
    mutable bool _isLogged = false;
    bool _isWriting = false;
};

/// A binding to one member.
class SingleBinding : public BaseBinding {
public:
    engine::Text Path;

    void Start() override;
};

}  // namespace UIBinding
