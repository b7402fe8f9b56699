#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractMode.h"

namespace UIBinding {

/// The model of pop-ups with a button whose text depends on the content.
class PopPageModel1 : public AbstractMode {
public:
    IntProperty Index;
    Property<engine::Text> Button1Text;

    virtual void ClickButton(int index) {}
    virtual void ClickBack() {}
};

/// The model of pop-ups with two such buttons.
class PopPageModel2 : public PopPageModel1 {
public:
    Property<engine::Text> Button2Text;
};

/// The model of pop-ups with three such buttons.
class PopPageModel3 : public PopPageModel2 {
public:
    Property<engine::Text> Button3Text;
};

}  // namespace UIBinding
