#pragma once

#include <optional>
#include <vector>

#include "engine/core/Event.h"
#include "engine/maths/Color.h"
#include "engine/maths/Matrix4.h"
#include "engine/maths/Vector4.h"
#include "engine/render/Material.h"
#include "engine/render/RenderTarget.h"
#include "engine/scene/Component.h"

namespace engine {

/// What is in the picture before a camera draws: the sky, the camera's background colour, or the picture of
/// earlier cameras, without or with its depth.
enum class ClearMode { Sky, Color, Depth, Nothing };

/// Looks along its object's z axis. It is game logic too: everything but the drawing works without a window.
class Camera : public Component {
public:
    /// The first active camera that is marked as the main one.
    static Camera* Main();
    /// The active cameras, in the order in which they draw.
    static const std::vector<Camera*>& All();

    void OnEnabled() override;
    void OnDisabled() override;

    bool isMain = false;
    int layerMask = -1;
    ClearMode clearMode = ClearMode::Sky;
    Color background = Color(0.2f, 0.3f, 0.45f, 1);
    float fieldOfView = 60;  // in degrees, from top to bottom
    bool isOrthographic = false;
    float halfHeight = 5;  // half the height of an orthographic picture, in units
    float nearPlane = 0.3f;
    float farPlane = 1000;
    /// Objects of a layer farther away than its entry are not drawn; 0 and missing entries set no limit.
    std::vector<float> cullDistances;
    /// The largest error of simplified meshes, in pixels.
    float allowedError = 1;
    Ref<RenderTarget> target;  // by default the screen
    /// For mirrored views, in which front faces turn the other way round.
    bool invertsWinding = false;
    /// Each draws the finished picture once more through its material, which gets it as "_MainTex". The
    /// picture of earlier cameras is lost.
    std::vector<Ref<Material>> imagePasses;

    float DrawOrder() const { return _drawOrder; }
    void SetDrawOrder(float order);

    /// Width by height; follows the target or the screen unless set.
    float Aspect() const;
    void SetAspect(float aspect) { _aspect = aspect; }

    /// From the world into the camera's space, which looks along -z. Follows the object unless set.
    Matrix4 ViewMatrix() const;
    void SetViewMatrix(const Matrix4& matrix) { _viewMatrix = matrix; }
    /// Into the cube from -1 to 1, near to far. Follows the fields above unless set.
    Matrix4 ProjectionMatrix() const;
    void SetProjectionMatrix(const Matrix4& matrix) { _projectionMatrix = matrix; }

    /// x and y in pixels from the bottom left, z the distance in front of the camera: negative behind it.
    Vector3 WorldToScreen(const Vector3& point) const;
    Vector3 ScreenToWorld(const Vector3& point) const;
    /// The point with x and y from 0 to 1 on the screen, and z as in WorldToScreen.
    Vector3 WorldToViewport(const Vector3& point) const;
    Vector3 ViewportToWorld(const Vector3& point) const;

    /// Draws immediately, even when the camera is switched off.
    void Draw();
    /// Called after each drawing of this camera. Lines that are drawn here lie over its picture.
    Event<> Drawn;

private:
    friend class Drawing;

    int PictureWidth() const;
    int PictureHeight() const;

    float _drawOrder = 0;
    float _aspect = 0;
    std::optional<Matrix4> _viewMatrix;
    std::optional<Matrix4> _projectionMatrix;
    Ref<RenderTarget> _pictures[2];  // used between two image passes
};

}  // namespace engine
