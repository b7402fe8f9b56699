#pragma once

#include "game/operations/pages/OA_List.h"

struct BulletinCfgItem;

/// What a version of the game has brought.
class VersionNews : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> News;
    UIBinding::BoolProperty IsOlder;  // a line parts it from the one above

    void Show(const engine::Text& news) {
        News = news;
        IsOlder = PositionIndex > 0;
    }
};

/// The bulletins, with the chosen one beside the list.
class OA_Bulletin : public OA_List {
public:
    enum Layout { Notice, Reward, Promotion };

    UIBinding::Property<engine::Text> Head;
    UIBinding::Property<engine::Text> Message;
    UIBinding::Collection<VersionNews> Versions;  // in place of a message, the newest first
    UIBinding::Property<engine::Text> Icon;       // of the reward's currency
    UIBinding::BoolProperty IsChecked;            // whether the reward can still be taken
    UIBinding::IntProperty RwdVal;
    UIBinding::Property<engine::Text> BtnTxt;
    UIBinding::IntProperty LayoutIdx;  // a Layout as a number

    /// Takes the reward, or opens the promotion's page in the browser.
    void OnTapButton();

protected:
    void OnBringIn() override;
    std::vector<Entry> Entries() const override;
    void Open(ActivityType type, int id) override;

private:
    void RefreshContent();
    void ShowReward(const BulletinCfgItem& bulletin);

    int currentId = 0;
};
