#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace engine {

struct DropdownOption {
    Text text;
    Ref<Sprite> sprite;
};

/// Shows the chosen one of several options. When it is pressed, all of them appear in a list.
class Dropdown : public Control, public IPointerClick {
public:
    void OnEnabled() override;
    void Update() override;
    void OnDisabled() override;

    const std::vector<DropdownOption>& Options() const { return _options; }
    void SetOptions(std::vector<DropdownOption> options);
    /// The index of the chosen option.
    int Value() const { return _value; }
    void SetValue(int value);

    Ref<Label> caption;
    Ref<Image> captionImage;
    /// The object with the list, which is hidden until the dropdown is opened.
    Ref<SceneObject> list;
    /// The template of an option, a hidden button in the list with a label, and perhaps an image below it.
    Ref<Button> item;

    IntEvent ValueChanged;

    bool IsOpen() const { return _isOpen; }
    void Open();
    void Close();
    void OnPointerClick(const PointerEvent& event) override;

private:
    void AddItem(int index);
    void ShowValue();

    std::vector<DropdownOption> _options;
    int _value = 0;
    bool _isOpen = false;
    Vector2 _listPosition;  // the list's place while it is closed
    Vector2 _listSize;
    std::vector<Ref<SceneObject>> _items;
};

}  // namespace engine
