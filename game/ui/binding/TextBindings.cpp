/*
 * Turns model values into display text and takes typed text back. Bind calls Use for each path,
 * which fills `_values`; OnChange then localizes the format, puts the values into its places,
 * changes the case and passes the result to ApplyNewValue of the derived binding. Input fields go
 * the other way, from OnEdited through SetValue to the property.
 */
#include "game/ui/binding/TextBindings.h"

#include "engine/core/Log.h"
#include "engine/data/Texts.h"
#include "game/common/LanguageManager.h"
#include "game/ui/binding/PropertyValues.h"

using namespace engine;

namespace UIBinding {

// Cuts off one piece per round. "$Class$$:${0}" gives the text of the key "Class", then that of
// the key ":", then "{0}" unchanged.
Text LocalizeFormat(std::string_view format) {
    Text text = "";
    for (size_t open; (open = format.find('$')) != format.npos;) {
        text += format.substr(0, open);
        const size_t close = format.find('$', open + 1);
        if (close == format.npos) return text;
        const std::string_view key = format.substr(open + 1, close - open - 1);
        text += key.empty() ? Text("$") : LanguageManager::GetValue(key);
        format.remove_prefix(close + 1);
    }
    return text += format;
}

void FormatBinding::Use(std::string_view path) {
    AnyProperty* property = Watch(path);
    if (property && !IsText(property)) LogMissing(path, typeid(Text));
    // Missing values are added as well, since the position here is the number of the place in the
    // format: the second path must stay {1}.
    _values.push_back(property);
}

void FormatBinding::Unbind() {
    BaseBinding::Unbind();
    _values.clear();
}

void FormatBinding::OnChange(bool) {
    // Keys are replaced before the values go in, so a "$" inside a value is not taken for a key. A
    // later change of Format has no effect once this is filled.
    if (_localizedFormat.IsEmpty()) _localizedFormat = LocalizeFormat(Format);
    std::vector<FormatArgument> arguments;
    for (const AnyProperty* value : _values) arguments.push_back(GetTextValue(value));
    const Text text = FormatWith(_localizedFormat, arguments);
    ApplyNewValue(Modifier == Modifier::ToUppercase   ? ToUpper(text)
                  : Modifier == Modifier::ToLowercase ? ToLower(text)
                                                      : text);
}

void TextBinding::SetValue(const Text& text) {
    // Relies on Bind having added the one value through Use; after Unbind the list is empty.
    Write([&] { SetTextValue(_values[0], text); });
}

}  // namespace UIBinding

void UGUITextBinding::Start() {
    if (Path.IsEmpty()) Log::Warning("Path Is Null Only Use For Localize ", this);
    TextBinding::Start();
}

void UGUITextBinding::ApplyNewValue(const Text& text) {
    if (auto* label = Beside(Label)) label->SetText(text);
}

void UGUIMultiTextBinding::Bind() {
    for (const Text& path : Paths) Use(path);
}
void UGUIMultiTextBinding::ApplyNewValue(const Text& text) {
    if (auto* label = Beside(Label)) label->SetText(text);
}

void UGUILocalizeBinding::ApplyNewValue(const Text& text) {
    if (auto* label = Beside(Label)) label->SetText(text);
}

void UGUIInputBinding::Bind() {
    TextBinding::Bind();
    if (auto* input = Beside(Input)) Edited(*input).Add({this, &UGUIInputBinding::OnEdited});
}

// Edited must return the same event here as in Bind, or the listener stays attached.
void UGUIInputBinding::Unbind() {
    TextBinding::Unbind();
    if (Input) Edited(*Input).Remove({this, &UGUIInputBinding::OnEdited});
}

void UGUIInputBinding::ApplyNewValue(const Text& text) {
    // Setting the text can raise the event that OnEdited listens to. The flag keeps the shown
    // text, with its format and case applied, from being written to the model as if it were typed.
    const UIBinding::Raised showing(_isShowing);
    if (Input) Input->SetText(text);
}

void UGUIInputBinding::OnEdited(Text text) {
    if (!_isShowing) SetValue(text);
}
