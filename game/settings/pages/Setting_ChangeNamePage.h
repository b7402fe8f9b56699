#pragma once

#include "engine/maths/Color.h"
#include "engine/ui/InputField.h"
#include "game/ui/pages/AbstractMode.h"

class Setting_ChangeNamePageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Message;
    UIBinding::BoolProperty NeedDiamond;
    UIBinding::IntProperty Diamond;
    UIBinding::Property<engine::Color> DiamondTxtColor;
    UIBinding::Property<engine::Text> UserAlias;  // what the player has typed
    UIBinding::Property<engine::Text> LeftBtnTxt;
    UIBinding::Property<engine::Text> RightBtnTxt;
    engine::Event<> OnRefuse;  // the player has to type another name

    void Refresh();
    void OnTapLeftBtn() { OnTapClose(); }
    /// Takes the name, or says why it can't be one.
    void OnTapRightBtn();

private:
    engine::Text FindFault() const;
    void Refuse(const engine::Text& fault);
    void AskAgain();
    void Pay();
    void OnPaid();
    void Rename();
};

/// Asks the player for his name. The first name and its first change are free.
class Setting_ChangeNamePage : public PageWith<Setting_ChangeNamePageModel> {
public:
    engine::Ref<engine::InputField> input;

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnFinishBringIn() override { AwaitName(); }

private:
    /// Whoever has a keyboard can type at once.
    void AwaitName();
    void OnEdited(engine::Text text);
};
