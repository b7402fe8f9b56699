#pragma once

#include "game/hangar/pages/ProfilePage.h"
#include "game/tutorial/DialogText.h"
#include "game/tutorial/FigureTextureEnum.h"

/// The page over the world map, which is visible as long as the page is shown. It tells the player what has
/// happened on the map, one story at a time.
class MapUIPage : public ProfilePage {
public:
    // The chest of the last victory, on its way to the button behind which it waits.
    UIBinding::Property<engine::Text> WonChestIcon;
    UIBinding::Property<engine::Text> WonChestName;
    engine::Ref<engine::Rectangle> wonChest;
    engine::Ref<engine::Rectangle> chestsButton;

    /// Returns to the hangar.
    void ClickBack();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    using Action = engine::Callable<void()>;

    engine::Routine DelayPopMsg();
    engine::Routine AwaitCapturedBase();
    engine::Routine ShowWonChest(engine::Text beatenBase);
    engine::Routine OfferAnotherTry(engine::Text lostBase);
    bool IsPlayerFree() const;
    static AbstractPage* ShowWaitingReward();

    // These return whether there was something to tell.
    bool CheckDialog_NewBossOpen();
    bool CheckDialog_DefeatColSato();
    bool CheckDialog_DefeatLtGenVictor();
    bool CheckDialog_NewColSato();
    bool CheckDialog_NewLtGenVictor();
    bool CheckDialog_OpenDrGhost();
    bool TellOfEvent(const char* page, const char* drama, FigureTextureEnum speaker, const char* posId,
                     const std::function<void()>& markSeen);
    bool Tell(const std::vector<DialogText>& lines, FigureTextureEnum speaker, const Action& finish = {});
};
