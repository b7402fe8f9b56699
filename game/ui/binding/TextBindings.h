#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "game/ui/binding/BaseBinding.h"

namespace UIBinding {

enum class Modifier { None, ToUppercase, ToLowercase };

/// Replaces the keys between "$" signs by their texts; "$$" is a "$". What follows a "$" without partner is
/// dropped.
engine::Text LocalizeFormat(std::string_view format);

/// Fills a text with values of the model.
class FormatBinding : public BaseBinding {
public:
    /// Keys between "$" signs are replaced by their texts, and {0} by the first value: "$Level$ {0:N0}".
    engine::Text Format = "{0}";
    UIBinding::Modifier Modifier = Modifier::None;

protected:
    virtual void ApplyNewValue(const engine::Text& text) = 0;

    void Unbind() override;
    void OnChange(bool forceChange) override;
    /// The next value to fill in, a text or a number. One that is missing is empty.
    void Use(std::string_view path);

    std::vector<AnyProperty*> _values;

private:
    engine::Text _localizedFormat;  // kept from the first use
};

/// The same with one value.
class TextBinding : public FormatBinding {
public:
    engine::Text Path;

protected:
    void Bind() override { Use(Path); }
    /// From the view to the model.
    void SetValue(const engine::Text& text);
};

/// One that is not for reading, such as the name of a picture.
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
    /// In the order of their places in the text.
    std::vector<engine::Text> Paths;
    engine::Ref<engine::Label> Label;

protected:
    void Bind() override;
    void ApplyNewValue(const engine::Text& text) override;
};

/// A text in the player's language, without a model: "$Ok$".
class UGUILocalizeBinding : public UIBinding::FormatBinding {
public:
    engine::Ref<engine::Label> Label;

protected:
    void Bind() override {}
    void ApplyNewValue(const engine::Text& text) override;
};

/// What is typed goes into the model, letter by letter.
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

/// What is typed goes into the model when the player has finished.
class UGUIInputDelayBinding : public UGUIInputBinding {
protected:
    engine::TextEvent& Edited(engine::InputField& input) override { return input.Edited; }
};
