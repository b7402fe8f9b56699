#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace engine {

struct DropdownOption {
    Text text;
    Ref<Sprite> sprite;
};

/// Shows the chosen one of several options, and all of them in a list when it is pressed.
class Dropdown : public Control, public IPointerClick {
public:
    void OnEnabled() override;
    void Update() override;
    void OnDisabled() override;

    const std::vector<DropdownOption>& Options() const { return _options; }
    void SetOptions(std::vector<DropdownOption> options);
    /// The place of the chosen option.
    int Value() const { return _value; }
    void SetValue(int value);

    Ref<Label> caption;
    Ref<Image> captionImage;
    /// The object that holds the options, hidden until the dropdown is opened.
    Ref<SceneObject> list;
    /// Stands in the list, hidden: a button with a label, and perhaps an image below it. It is copied for
    /// each option.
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
    Vector2 _listPosition;  // while it is closed
    Vector2 _listSize;
    std::vector<Ref<SceneObject>> _items;
};

}  // namespace engine
