#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "game/ui/binding/BaseBinding.h"

namespace UIBinding {

enum class Modifier { None, ToUppercase, ToLowercase };

/// Replaces the keys between "$" signs by their texts. "$$" stands for a "$". A "$" without a partner is
/// dropped with all that follows.
engine::Text LocalizeFormat(std::string_view format);

/// Base of bindings that fill a text with values of the model.
class FormatBinding : public BaseBinding {
public:
    /// Keys between "$" signs are replaced by their texts, and {0} by the first value: "$Class$$:${0}".
    engine::Text Format = "{0}";
    UIBinding::Modifier Modifier = Modifier::None;

protected:
    virtual void ApplyNewValue(const engine::Text& text) = 0;

    void Unbind() override;
    void OnChange(bool forceChange) override;
    /// Adds the next value, a text or a number. A missing one is empty.
    void Use(std::string_view path);

    std::vector<AnyProperty*> _values;

private:
    engine::Text _localizedFormat;  // kept after the first use
};

/// Shows one value in a text.
class TextBinding : public FormatBinding {
public:
    engine::Text Path;

protected:
    void Bind() override { Use(Path); }
    /// Writes a text of the view to the model.
    void SetValue(const engine::Text& text);
};

/// A binding for texts that players don't read, such as the name of a picture.
using StringBinding = TextBinding;

}  // namespace UIBinding

class UGUITextBinding : public UIBinding::TextBinding {
public:
    engine::Ref<engine::Label> Label;

    void Start() override;

protected:
    void ApplyNewValue(const engine::Text& text) override;
};

/// Shows several values in one text.
class UGUIMultiTextBinding : public UIBinding::FormatBinding {
public:
    /// The values in the order of their places in the text.
    std::vector<engine::Text> Paths;
    engine::Ref<engine::Label> Label;

protected:
    void Bind() override;
    void ApplyNewValue(const engine::Text& text) override;
};

/// Shows a text in the player's language, without a model: "$Ok$".
class UGUILocalizeBinding : public UIBinding::FormatBinding {
public:
    engine::Ref<engine::Label> Label;

protected:
    void Bind() override {}
    void ApplyNewValue(const engine::Text& text) override;
};

/// Writes what the player types to the model, letter by letter.
class UGUIInputBinding : public UIBinding::TextBinding {
public:
    engine::Ref<engine::InputField> Input;

protected:
    void Bind() override;
    void Unbind() override;
    void ApplyNewValue(const engine::Text& text) override;
    virtual engine::TextEvent& Edited(engine::InputField& input) { return input.ValueChanged; }

private:
    void OnEdited(engine::Text text);

    bool _isShowing = false;
};

/// Writes what the player has typed to the model when he has finished. For scripts.
class UGUIInputDelayBinding : public UGUIInputBinding {
protected:
    engine::TextEvent& Edited(engine::InputField& input) override { return input.Edited; }
};
