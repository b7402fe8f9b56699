#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "game/hangar/pages/AttrGainItem.h"
#include "game/hangar/pages/TechItem.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_TechPageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> TecnologyIntro;  // the plane's name
    UIBinding::Property<engine::Text> PlaneName;       // the whole one
    UIBinding::Property<engine::Text> PlanePicture;
    UIBinding::FloatProperty Progress;
    UIBinding::Property<engine::Text> ProgressLabel;
    UIBinding::IntProperty ChipAmount;
    UIBinding::IntProperty GoldAmount;
    // Where the chips are on the screen: the template tells.
    UIBinding::Vector3Property Pos;
    UIBinding::Vector2Property Size;
    UIBinding::Collection<TechItem> TechItemList;
    UIBinding::Collection<AttrGainItem> Gains;  // what technologies have improved
    UIBinding::Property<engine::Text> Tip;

    void OnTapChip();

    void ShowPlane(const engine::Text& planeCode);
    void ShowGains(const engine::Text& planeCode);
};

/// The technologies of the plane that the hangar shows, as a tree: what it has learnt, what can come next,
/// and what that does for it. A tab of PopPage_Alteration.
class PopPage_TechPage : public PageWith<PopPage_TechPageModel> {
public:
    engine::Ref<engine::Rectangle> realLinesRoot;
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<engine::SceneObject> techItemRoot;
    engine::Ref<UIParticleSystem> upgradeAnim;

    /// Celebrates a technology that is complete.
    void OnTechUpgrade(int techPos);

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override;

private:
    /// From one technology to the next. It shines once the first is complete.
    struct PathLine {
        engine::Ref<engine::Image> image;
        int from;
    };

    void AddPathLine(int from, int to);
    void OnTechnologyUpdate();
    void RefreshPathLine();
    void CountMoney();
    engine::Routine FocusDelay();

    engine::Text curPlane;
    std::vector<PathLine> _lines;
    std::unordered_map<engine::Text, float> dragAmountDic;  // how far down each plane's tree was looked at
};
