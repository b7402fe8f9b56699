#pragma once

#include "engine/ui/GroupOpacity.h"
#include "game/ui/pages/PageTweener.h"

/// Fades the page by its GroupOpacity.
class PageAlphaTweener : public PageTweener {
public:
    PageAlphaTweener() { From = engine::Vector3::Zero; }
    void OnCreated() override;

protected:
    void UpdateValue(const engine::Vector3& newValue) override;

private:
    engine::Ref<engine::GroupOpacity> _group;
};

/// Lets the page shrink to its size while it opens.
class PageScaleTweener : public PageTweener {
public:
    PageScaleTweener() { From = 1.1f * engine::Vector3::One; }
    void OnCreated() override;

protected:
    void UpdateValue(const engine::Vector3& newValue) override;
};

/// Moves the page between two places within its parent. For scripts.
class PagePositionTweener : public PageTweener {
public:
    PagePositionTweener() { From = To = engine::Vector3::Zero; }

protected:
    void UpdateValue(const engine::Vector3& newValue) override;
};

/// Slides a panel to the left by its own width, so one that lies beyond the right edge comes in. For scripts.
class PageSlideTweener : public PageTweener {
public:
    /// By default the panel is the object itself.
    engine::Ref<engine::Rectangle> target;

    void OnCreated() override;

protected:
    void UpdateValue(const engine::Vector3& newValue) override;
};
