#pragma once

#include "game/store/pages/GoodsItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/pages/UGUIDialogPage.h"

/// The dialog that celebrates what the player has bought. A plane stands in the middle, with all else beside
/// it.
class PurchasePage : public UGUIDialogPage {
public:
    struct Params {
        std::vector<IAP::IAPRes> goods = {};
    };

    UIBinding::Collection<GoodsItem> Goods;  // all but the plane
    UIBinding::Property<engine::Text> Plane;
    UIBinding::BoolProperty HasPlane;

    engine::Ref<UIParticleSystem> burst;

    /// The options of a dialog that shall celebrate these goods.
    static DialogOptions Celebrate(const std::vector<IAP::IAPRes>& goods);
    /// Shows the plane that the player has bought in the game.
    static void ShowPlane(const engine::Text& planeCode);

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override { burst->Play(); }
};
