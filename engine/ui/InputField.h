#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/Underline.h"

namespace engine {

struct InputEvent;

/// A text that the player can edit while the field is selected.
class InputField : public Control, public IPointerClick {
public:
    void OnEnabled() override;
    void Update() override;
    void OnDisabled() override;

    const engine::Text& Text() const { return _text; }
    void SetText(const engine::Text& text);
    bool IsEditing() const { return _isEditing; }
    void BeginEditing();
    /// Begins it for whoever has a keyboard. For others, that of the screen would cover the page.
    void AwaitKeyboard();
    void EndEditing();

    /// Shows the text. A mask around it should clip texts that are longer than the field.
    Ref<Label> label;
    /// Visible while there is no text.
    Ref<engine::Graphic> placeholder;
    /// The greatest length of the text in UTF-16 units; 0 means no limit.
    int characterLimit = 0;
    /// Whether a long text goes on in the next line. Otherwise it has one line, which moves with the caret.
    bool wraps = false;
    /// The field in which one goes on with Tab.
    Ref<InputField> next;

    /// Called for every change, by the player or by code.
    TextEvent ValueChanged;
    /// Called when editing ends: with Enter, Escape, or when something else is selected.
    TextEvent Edited;
    /// Called after that when it was Enter.
    TextEvent Submitted;

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override {}
    void OnSelected() override;
    void OnDeselected() override { EndEditing(); }

private:
    void Handle(const InputEvent& event);
    /// Changes the text or moves the caret. A held key does it again and again.
    void Edit(std::string_view key);
    void Finish(std::string_view key);
    /// The place in the text that was pressed; none while a word is composed.
    std::optional<CaretPlace> PlaceAt(const PointerEvent& event) const;
    void Insert(std::string_view typed);
    void Change(const engine::Text& text, size_t caret);
    void MoveCaret(size_t place, bool endsLine = false);
    /// The beginning of the character before a place, and the end of the one after it.
    size_t Before(size_t place) const;
    size_t After(size_t place) const;
    void ShowText();
    void ShowCaret();
    void ShowUnfinished();
    /// Tells the device where the caret is.
    void TellPlace() const;
    /// Moves a text that is longer than the field, so that the caret is visible.
    void KeepCaretInside(float caret);

    engine::Text _text = "";
    engine::Text _unfinished = "";  // a word at the caret that the player still composes
    bool _isEditing = false;
    size_t _caret = 0;       // the caret's place in the text, in bytes
    bool _endsLine = false;  // see CaretPlace
    Ref<Rectangle> _caretLine;
    Ref<Underline> _underline;
    double _caretMoved = 0;
    float _shift = 0;  // how far the label was moved to show the caret
};

}  // namespace engine
