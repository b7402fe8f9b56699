#pragma once

#include "game/ui/widgets/PopTabsPage.h"

/// The frame around the player's own profile: his career, his friends, and the faces that he can choose.
class PopPage_Profile : public PopTabsPage {
public:
    void OnTapBtn(int index) override;

protected:
    void OnCreate() override;
    void OnBringIn() override;
};
