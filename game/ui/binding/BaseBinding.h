#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/binding/ModelView.h"

namespace UIBinding {

/// Ties one element of a page to members of the nearest model above it. A binding looks them up in Bind and
/// shows them in OnChange; the rest is done here.
class BaseBinding : public engine::Component {
public:
    /// Where the names are looked up. Rows set it; elsewhere it is the nearest one above, and each leading
    /// "/" of a path climbs to the next.
    engine::Ref<ModelView> View;

    void Start() override;
    void OnDestroyed() override;

    /// Looks everything up again and shows it.
    void UpdateBinding();
    /// False when the model lacks a member that it names: then it shows nothing.
    bool IsPropertyFound() const { return _isFound; }

protected:
    virtual void Bind() = 0;
    virtual void Unbind();
    virtual void OnChange(bool forceChange) {}

    /// Finds a value and calls OnChange whenever it changes, until unbound.
    AnyProperty* Watch(std::string_view path);
    /// One of just this type; it is an error when there is none.
    template <class T>
    Property<T>* Watch(std::string_view path) {
        auto* property = dynamic_cast<Property<T>*>(Watch(path));
        if (!property && !path.empty()) LogMissing(path, typeid(T));
        return property;
    }

    MemberOf<AnyCollection> FindCollection(std::string_view path) const;
    Action FindAction(std::string_view path, const std::vector<engine::Text>& arguments = {}) const;

    /// The element that it is about: the one set in the template, else the one beside it.
    template <class T>
    T* Beside(engine::Ref<T>& element) const {
        if (!element) element = Object()->template Get<T>();
        return element;
    }

    /// Changes the model without hearing of it.
    template <class Change>
    void Write(Change change) {
        const Raised writing(_isWriting);
        change();
    }

    void LogMissing(std::string_view path, const std::type_info& wanted) const;

private:
    void Hear(bool forceChange);
    /// A misspelled path is logged once, however many models a row shows.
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
