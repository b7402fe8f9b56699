#pragma once

#include "engine/maths/Color.h"
#include "engine/maths/Vector3.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/binding/Property.h"

class LoginRewardProfile;
struct SignInData;

/// The card of a day on which the player gets a reward for logging in.
class SignInItem : public UIBinding::ItemContext {
public:
    engine::Text id = "";  // the reward's key

    UIBinding::IntProperty Day;  // from 1 on
    UIBinding::Property<engine::Text> DayStr;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Vector3> IconEuler;
    UIBinding::Property<engine::Text> ItemName;
    UIBinding::Property<engine::Text> Amount;
    UIBinding::Property<engine::Color> AmountColor;
    UIBinding::BoolProperty CanReceive;
    UIBinding::BoolProperty CanClick;  // whether it is today's, taken or not
    UIBinding::BoolProperty CheckMark;
    UIBinding::BoolProperty IsLast;
    UIBinding::BoolProperty IsFJ;  // a plane has a picture in place of an icon
    UIBinding::Property<engine::Text> FJIcon;

    /// Makes a card for each of the record's rewards.
    static void ShowAll(const LoginRewardProfile& record, UIBinding::Collection<SignInItem>& cards);

private:
    void SetItemData(const SignInData& reward);
    /// Shows the state of the day. `next` is the number of the next reward, and below 1 when there is none.
    void SetState(int next, bool isTakenToday);
};
