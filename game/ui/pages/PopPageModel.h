#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractMode.h"

namespace UIBinding {

/// For pop-ups with a button whose text depends on what they show.
class PopPageModel1 : public AbstractMode {
public:
    IntProperty Index;
    Property<engine::Text> Button1Text;

    virtual void ClickButton(int index) {}
    virtual void ClickBack() {}
};

/// The same with two buttons.
class PopPageModel2 : public PopPageModel1 {
public:
    Property<engine::Text> Button2Text;
};

/// The same with three.
class PopPageModel3 : public PopPageModel2 {
public:
    Property<engine::Text> Button3Text;
};

}  // namespace UIBinding
