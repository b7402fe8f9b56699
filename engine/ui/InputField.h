#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/Label.h"

namespace engine {

struct InputEvent;

/// A line of text that the player can write. Being selected begins the editing.
class InputField : public Control, public IPointerClick {
public:
    void OnEnabled() override;
    void Update() override;
    void OnDisabled() override;

    const engine::Text& Text() const { return _text; }
    void SetText(const engine::Text& text);
    bool IsEditing() const { return _isEditing; }
    void EndEditing();

    /// Shows the text. A mask around it cuts what is longer than the field.
    Ref<Label> label;
    /// Seen while there is no text.
    Ref<engine::Graphic> placeholder;
    /// The most UTF-16 units that the text may have; 0 sets no limit.
    int characterLimit = 0;

    /// Told of every change, by the player or by code.
    TextEvent ValueChanged;
    /// Told once the editing ends: with Enter, Escape, or when something else is selected.
    TextEvent Edited;

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override {}
    void OnSelected() override;
    void OnDeselected() override { EndEditing(); }

private:
    void BeginEditing();
    void Handle(const InputEvent& event);
    void HandleKey(std::string_view key);
    void Insert(std::string_view typed);
    /// The beginning of the character before a place, and the end of the one after it.
    size_t Before(size_t place) const;
    size_t After(size_t place) const;
    void ShowText();
    void ShowCaret();
    /// Moves the text to the left when it is longer than the field, so that the caret is seen.
    void KeepCaretInside(float caret);

    engine::Text _text = "";
    bool _isEditing = false;
    size_t _caret = 0;  // in bytes
    Ref<Rectangle> _caretLine;
    double _caretMoved = 0;
    float _shift = 0;  // how far the label was moved for that
};

}  // namespace engine
