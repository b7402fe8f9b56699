/*
 * Edits one text: the input events of a frame become changes of the text or moves of the caret,
 * and a label shows the result. The text changes only in Change, which applies the limit, places
 * the caret, refreshes the label and then tells the listeners. The caret is a byte offset into
 * UTF-8 while the label counts characters, so places are converted on the way. A word that is
 * still composed is kept apart, and only inserted into what is shown.
 */
#include "engine/ui/InputField.h"

#include "engine/data/Texts.h"
#include "engine/data/Utf.h"
#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Selection.h"

namespace engine {

namespace {
constexpr double BlinkSeconds = 0.5;
constexpr float CaretWidth = 3;

// In UTF-8, bytes of the form 10xxxxxx continue a character, and its first byte never looks like
// that.
bool IsInsideCharacter(char byte) { return (byte & 0xc0) == 0x80; }

size_t CharactersIn(std::string_view text) {
    size_t count = 0;
    for (char byte : text) count += !IsInsideCharacter(byte);
    return count;
}

/// Enter is never a part of a text, but what was copied elsewhere may have several lines.
std::string InOneLine(std::string_view text) {
    std::string line(Trim(text, "\r\n"));
    // The byte is compared as unsigned, since with a signed char the bytes of "é" would be
    // negative and turn into spaces, too.
    std::ranges::replace_if(line, [](unsigned char byte) { return byte < ' '; }, ' ');
    return line;
}
}  // namespace

void InputField::OnEnabled() {
    Control::OnEnabled();
    ShowText();
}

void InputField::OnDisabled() {
    EndEditing();
    Control::OnDisabled();
}

/// While the player edits, the caret stays behind as many characters as before.
void InputField::SetText(const engine::Text& text) {
    // Counted in UTF-16 units, because bytes differ between texts: behind the "é" of "éa" the
    // caret is at byte 2, but in "xyz" it goes to byte 1.
    const size_t before = Utf16Length(_text.Str().substr(0, _caret));
    Change(text, _isEditing ? CutUtf16(text, before).size() : text.Size());
}

void InputField::Change(const engine::Text& text, size_t caret) {
    const engine::Text allowed =
        characterLimit > 0 ? CutUtf16(text, static_cast<size_t>(characterLimit)) : std::string_view(text);
    // An equal text leaves the caret alone and calls nobody, so a listener may set the same text
    // again without an endless loop.
    if (_text == allowed) return;
    _text = allowed;
    // The limit may have cut the text before the caret, or the cut may fall inside a character: in
    // "aé", place 2 goes back to 1.
    caret = std::min(caret, _text.Size());
    while (caret < _text.Size() && IsInsideCharacter(_text.Str()[caret])) --caret;
    MoveCaret(caret);
    ShowText();
    ValueChanged.Invoke(_text);
}

void InputField::MoveCaret(size_t place, bool endsLine) {
    _caret = place;
    _endsLine = endsLine;
    // Blinking starts over, so the caret is visible right after each move.
    _caretMoved = Time::SinceStart();
}

// ---- editing

void InputField::OnPointerDown(const PointerEvent& event) {
    const std::optional<CaretPlace> pressed = PlaceAt(event);  // before the text moves to show its end
    Control::OnPointerDown(event);
    BeginEditing();
    if (!_isEditing || !pressed) return;
    size_t place = 0;
    // The label counts characters, the caret bytes: the second place in "aéb" is byte 3. This
    // comes after BeginEditing, which puts the caret at the end.
    for (size_t i = 0; i < pressed->character; ++i) place = After(place);
    MoveCaret(place, pressed->endsLine);
    ShowCaret();
}

std::optional<CaretPlace> InputField::PlaceAt(const PointerEvent& event) const {
    // The label also contains the composed word then, so its places would not match those in the
    // text.
    if (!label || !_unfinished.IsEmpty()) return {};
    const auto point = label->Frame()->PointAt(event.position, event.camera);
    if (!point) return {};
    return label->CaretAt(*point);
}

void InputField::OnSelected() { BeginEditing(); }

void InputField::AwaitKeyboard() {
    if (Input::HasKeyboard()) Selection::Set(Object());
}

void InputField::BeginEditing() {
    // Pressing and selecting may both get here; a second call must not move the caret to the end
    // again.
    if (_isEditing || !IsInteractable() || !IsRunning()) return;
    _isEditing = true;
    MoveCaret(_text.Size());
    ShowText();
}

void InputField::EndEditing() {
    if (!_isEditing) return;
    // Cleared before anything is shown or called: ShowText then hides the caret and moves the
    // label back, and a listener that ends the editing again does nothing.
    _isEditing = false;
    _unfinished = "";
    Input::SetTypingPlace({});
    ShowText();
    Edited.Invoke(_text);
}

void InputField::Update() {
    if (!_isEditing) return;
    // An event such as Enter can end the editing, and the rest of the frame's events are then
    // ignored.
    for (const InputEvent& event : Input::Events())
        if (_isEditing) Handle(event);
    ShowCaret();
    if (_isEditing) TellPlace();
}

void InputField::Handle(const InputEvent& event) {
    if (event.kind == InputKind::Composing || event.kind == InputKind::Text) {
        _unfinished = event.kind == InputKind::Composing ? event.text : "";
        // Needed even though Insert follows, because Change shows nothing when the text stays the
        // same, and the composed word would remain visible.
        ShowText();
    }
    if (event.kind == InputKind::Text) Insert(InOneLine(event.text));
    if (!_unfinished.IsEmpty()) return;  // keys only change that word
    if (event.kind == InputKind::KeyDown || event.kind == InputKind::KeyRepeat) Edit(event.text);
    // Unlike Edit, this ignores repeats, so holding Enter doesn't submit again and again.
    if (event.kind == InputKind::KeyDown) Finish(event.text);
}

void InputField::Finish(std::string_view key) {
    const bool isSubmitted = key == "Return" || key == "Keypad Enter";
    if (isSubmitted || key == "Escape") EndEditing();
    if (isSubmitted) Submitted.Invoke(_text);
    if (key == "Tab" && next) Selection::Set(next->Object());
}

void InputField::Edit(std::string_view key) {
    const std::string text = _text;
    const size_t caret = _caret;
    if (key == "Backspace") {
        // With the caret at 3 in "aé", the start is 1, and "a" remains. At the very beginning the
        // start is 0, and Change finds nothing to do.
        const size_t start = Before(caret);
        Change(text.substr(0, start) + text.substr(caret), start);
    } else if (key == "Delete") {
        Change(text.substr(0, caret) + text.substr(After(caret)), caret);
    } else if (key == "Left") {
        MoveCaret(Before(caret));
    } else if (key == "Right") {
        MoveCaret(After(caret));
    } else if (key == "Home") {
        MoveCaret(0);
    } else if (key == "End") {
        MoveCaret(text.size());
    }
}

void InputField::Insert(std::string_view typed) {
    std::string text = _text;
    const size_t room = characterLimit > 0 ? static_cast<size_t>(characterLimit) : text.max_size();
    const size_t used = Utf16Length(text);
    // What is typed gets cut, not the end of the text: with a limit of 5, "xy" typed behind the
    // "a" of "abcd" gives "axbcd". The minimum keeps the unsigned difference from wrapping when
    // the text is already longer than the limit.
    typed = CutUtf16(typed, room - std::min(room, used));
    text.insert(_caret, typed);
    Change(text, _caret + typed.size());
}

size_t InputField::Before(size_t place) const {
    while (place > 0 && IsInsideCharacter(_text.Str()[--place])) {
    }
    return place;
}

size_t InputField::After(size_t place) const {
    if (place < _text.Size()) ++place;
    while (place < _text.Size() && IsInsideCharacter(_text.Str()[place])) ++place;
    return place;
}

// ---- showing

void InputField::ShowText() {
    std::string shown = _text;
    shown.insert(_caret, _unfinished);
    if (placeholder) placeholder->SetCulled(!shown.empty());
    if (label) {
        label->SetHasMarks(false);
        label->SetWraps(wraps);
        label->SetText(shown);
        ShowUnfinished();
    }
    ShowCaret();
}

void InputField::ShowUnfinished() {
    if (!_underline) {
        // The line is created for the first composed word and then kept. Later calls with an empty
        // word give it a length of 0.
        if (_unfinished.IsEmpty()) return;
        _underline = Rectangle::Create("Unfinished", label->Object())->Object()->Add<Underline>();
        _underline->SetColor(label->Color());
        _underline->SetCatchesInput(false);
    }
    _underline->Object()->SetLocalPosition({});
    _underline->Show(*label, CharactersIn(_text.Str().substr(0, _caret)), CharactersIn(_unfinished));
}

void InputField::TellPlace() const {
    if (!_caretLine) return;
    const Canvas& canvas = *label->Canvas()->Root();
    const Vector2 size = _caretLine->Size() * canvas.ScaleFactor();
    const Vector2 corner = canvas.MiddleOf(*_caretLine) - size / 2;
    Input::SetTypingPlace(Rect(corner.x, corner.y, size.x, size.y));
}

void InputField::ShowCaret() {
    if (!label || (!_isEditing && !_caretLine)) return;
    if (!_caretLine) {
        _caretLine = Rectangle::Create("Caret", label->Object());
        _caretLine->SetPivot({0, 0});
        auto* line = _caretLine->Object()->Add<Image>();
        line->SetColor(label->Color());
        line->SetCatchesInput(false);
    }
    // Visible for the first half second after a move, hidden for the next: 0.7 seconds are hidden,
    // 1.2 count as 0.2 and are visible.
    const double since = Time::SinceStart() - _caretMoved;
    _caretLine->Object()->Get<Image>()->SetCulled(!_isEditing ||
                                                  std::fmod(since, 2 * BlinkSeconds) > BlinkSeconds);
    // While a word is composed, the caret stands behind it, though its place in the text is still
    // before it.
    const size_t before = CharactersIn(_text.Str().substr(0, _caret)) + CharactersIn(_unfinished);
    const Vector2 place = label->PlaceOf({before, _endsLine});
    KeepCaretInside(place.x);
    _caretLine->Object()->SetLocalPosition(place);
    _caretLine->SetSizeDelta({CaretWidth, label->Measure("|").y});
}

void InputField::KeepCaretInside(float caret) {
    Rectangle& frame = *label->Frame();
    const Rect area = frame.LocalRect();
    // Moves no further than needed. In an area from 0 to 100, a caret at 150 needs a shift of -53
    // to end up at 97; going back to 60 allows -60 to 37, so -53 stays. The maximum keeps the
    // range valid when the area is narrower than the caret.
    const float shift =
        Clamp(_shift, area.x - caret, std::max(area.Right() - CaretWidth - caret, area.x - caret));
    const float wanted = _isEditing ? shift : 0;
    if (wanted == _shift) return;
    // Only the difference is added, so the label's own position is restored when the shift returns
    // to 0.
    frame.SetAnchoredPosition(frame.AnchoredPosition() + Vector2(wanted - _shift, 0));
    _shift = wanted;
}

}  // namespace engine
