#pragma once

#include "game/ui/widgets/PopTabsPage.h"

/// The frame around all pages about teams. Its tabs depend on whether the player is in a team.
class PopPage_Team : public PopTabsPage {
public:
    void Refresh();
    void OnTapBtn(int index) override;

protected:
    void OnCreate() override { CloseVisible = true; }
    void OnRefresh() override { Refresh(); }
    void OnBringIn() override;

private:
    void OnMembershipChanged();
};
