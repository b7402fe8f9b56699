#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "game/social/pages/TeamItemContext.h"
#include "game/ui/binding/Collection.h"

/// Finds teams by their name or tag. Who has none sees first which ones would take him.
class Team_Search : public AbstractPage {
public:
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<engine::InputField> input;

    UIBinding::Property<engine::Text> SearchText = "";  // what the player has typed
    UIBinding::Collection<TeamItemContext> ResultList;
    UIBinding::Property<engine::Text> ResultText;  // when nothing was found
    UIBinding::Property<engine::Text> SearchResultLabel;
    // What the teams must have. The choices are hidden until the player wants them.
    UIBinding::BoolProperty InSenior;
    UIBinding::BoolProperty JoinLimit;  // only teams that would take the player
    UIBinding::IntProperty MinMedal;
    UIBinding::IntProperty MinMember;
    UIBinding::IntProperty MaxMember;

    void OnTapSearch();
    void OnTapSenior() { InSenior = !InSenior; }
    void OnTapCanJoinBtn() { JoinLimit = !JoinLimit; }
    // These go some steps through the choices, and from their end to the beginning.
    void OnTapMedalBtn(int step);
    void OnTapMinMemberBtn(int step);
    void OnTapMaxMemberBtn(int step);

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnFinishBringIn() override { input->AwaitKeyboard(); }

private:
    void UpdateSearchTeamResult(std::vector<int> teams, int count);
    void UpdateCanJoinedTeamsResult(std::vector<int> teams, int count);
    void UpdateResult(const char* label, const std::vector<int>& teams, int count);
    void AwaitQuestion();

    bool _isAdvice = false;  // whether the list has teams for which nobody has asked
};
