#pragma once

#include "engine/core/FindOr.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Instantiate.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/assets/Loader.h"

/// Keeps a marker for each living unit but the player's own. Markers of dead units are used again.
template <class Marker, void (Marker::*Bind)(UnitManager*), bool (Marker::*Follow)()>
class UnitMarkers {
public:
    UnitMarkers(std::string_view templateName, engine::SceneObject* parent)
        : _template(Loader::UITemplateLoader(templateName)), _parent(parent) {
        constexpr int PreInitSize = 5;
        for (int i = 0; i < PreInitSize; ++i) AddFree();
    }

    /// The marker of a unit; none for a unit without one.
    Marker* Find(int actorNr) const { return engine::FindOr(_bound, actorNr, nullptr); }

    const engine::OrderedMap<int, engine::Ref<Marker>>& All() const { return _bound; }

    void Update() {
        BindNewUnits();
        for (const auto& [actorNr, marker] : _bound) {
            if ((marker.Get()->*Follow)()) continue;
            marker->Object()->SetActive(false);
            _free.push_back(marker);
            _bound.erase(actorNr);
            return;  // the other markers follow in the next frame
        }
    }

private:
    void BindNewUnits() {
        for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetOtherUnits()) {
            if (!unit->Action->IsAlive() || _bound.contains(unit->ActorNr)) continue;
            if (_free.empty()) AddFree();
            _free.back()->Object()->SetActive(true);
            (_free.back().Get()->*Bind)(unit);
            _bound[unit->ActorNr] = _free.back();
            _free.pop_back();
        }
    }

    void AddFree() {
        engine::SceneObject* made = engine::Instantiate(_template->root, _parent);
        made->SetActive(false);
        _free.emplace_back(made->Get<Marker>());
    }

    engine::Ref<engine::Template> _template;
    engine::SceneObject* _parent;
    std::vector<engine::Ref<Marker>> _free;
    engine::OrderedMap<int, engine::Ref<Marker>> _bound;  // by the units' numbers
};
