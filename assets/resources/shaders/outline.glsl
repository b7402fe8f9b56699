// A line round a body, equally wide at any distance: the body once more in each direction, and behind itself, so
// that it hides all but the line. Near the camera there is none.
@keywords SKINNED
@cull none
@copies 6
@default _Color 1 1 1 1
@default _Width 0.002 0 0 0

uniform vec4 _Color;
uniform float _Width;  // as a share of the picture's height

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    vec3 way = place - cameraPosition.xyz;
    gl_Position = toPicture * vec4(place, 1.0);
    vec4 behind = toPicture * vec4(place + 0.1 * way, 1.0);
    gl_Position.z = behind.z / behind.w * gl_Position.w;

    float angle = float(gl_InstanceID) * radians(60.0);
    vec2 direction = vec2(cos(angle) * pictureSize.y / pictureSize.x, sin(angle));
    float width = _Width * smoothstep(80.0, 250.0, length(way));
    gl_Position.xy += direction * 2.0 * width * gl_Position.w;
}
#else
void main() { result = vec4(_Color.rgb, 1.0); }
#endif
