/*
 * Keeps the switched-on cameras sorted by draw order, and converts points between the world, the
 * picture and its pixels. The screen conversions scale the viewport ones, which in turn use
 * ViewMatrix and ProjectionMatrix. A matrix that was set by hand takes precedence over the one
 * derived from the object and the fields.
 */
#include "engine/render/Camera.h"

#include <algorithm>

#include "engine/render/Drawing.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {
std::vector<Camera*> cameras;

void Insert(Camera* camera) {
    const auto later = [](const Camera* a, const Camera* b) { return a->DrawOrder() < b->DrawOrder(); };
    // The upper bound puts a camera behind those of equal order, so these draw in the order in
    // which they were inserted.
    cameras.insert(std::upper_bound(cameras.begin(), cameras.end(), camera, later), camera);
}
}  // namespace

const std::vector<Camera*>& Camera::All() { return cameras; }

Camera* Camera::Main() {
    for (Camera* camera : cameras)
        if (camera->isMain) return camera;
    return nullptr;
}

void Camera::OnEnabled() { Insert(this); }
void Camera::OnDisabled() { std::erase(cameras, this); }

void Camera::SetDrawOrder(float order) {
    _drawOrder = order;
    // The list is sorted, so a new order needs a new place. A camera that is switched off is not
    // in the list: nothing is erased, and OnEnabled inserts it later by the stored order.
    if (std::erase(cameras, this)) Insert(this);
}

int Camera::PictureWidth() const { return target ? target->Width() : Screen::Width(); }
int Camera::PictureHeight() const { return target ? target->Height() : Screen::Height(); }

float Camera::Aspect() const {
    return _aspect > 0 ? _aspect : static_cast<float>(PictureWidth()) / static_cast<float>(PictureHeight());
}

Matrix4 Camera::ViewMatrix() const {
    if (_viewMatrix) return *_viewMatrix;
    // The object's scale is left out, so it does not stretch the picture. The mirrored z turns a
    // point 5 units in front from z = 5 into z = -5.
    const Matrix4 pose = Matrix4::TRS(Object()->Position(), Object()->Rotation(), Vector3::One);
    return Matrix4::Scale({1, 1, -1}) * pose.Inverse();
}

Matrix4 Camera::ProjectionMatrix() const {
    if (_projectionMatrix) return *_projectionMatrix;
    if (!isOrthographic) return Matrix4::Perspective(fieldOfView, Aspect(), nearPlane, farPlane);
    const float halfWidth = halfHeight * Aspect();
    return Matrix4::Ortho(-halfWidth, halfWidth, -halfHeight, halfHeight, nearPlane, farPlane);
}

Vector3 Camera::WorldToViewport(const Vector3& point) const {
    Vector3 seen = ViewMatrix().Point(point);
    const float depth = -seen.z;
    // A point exactly beside the camera appears far outside of the picture.
    if (std::abs(depth) < 0.00001f) seen.z = -0.00001f;
    const Vector3 place = ProjectionMatrix().ProjectPoint(seen);
    return {(place.x + 1) / 2, (place.y + 1) / 2, depth};
}

Vector3 Camera::ViewportToWorld(const Vector3& point) const {
    const Matrix4 projection = ProjectionMatrix();
    const Matrix4 back = projection.Inverse();
    // The place of this depth in the cube decides where on the way from near to far the point lies.
    const float depth = projection.ProjectPoint({0, 0, -point.z}).z;
    // Undoes the last step of WorldToViewport: x = 0.75 becomes 0.5 in the cube.
    return ViewMatrix().Inverse().Point(back.ProjectPoint({point.x * 2 - 1, point.y * 2 - 1, depth}));
}

Vector3 Camera::WorldToScreen(const Vector3& point) const {
    const Vector3 place = WorldToViewport(point);
    return {place.x * static_cast<float>(PictureWidth()), place.y * static_cast<float>(PictureHeight()),
            place.z};
}

Vector3 Camera::ScreenToWorld(const Vector3& point) const {
    return ViewportToWorld({point.x / static_cast<float>(PictureWidth()),
                            point.y / static_cast<float>(PictureHeight()), point.z});
}

void Camera::Draw() { Drawing::Draw(*this); }

}  // namespace engine
