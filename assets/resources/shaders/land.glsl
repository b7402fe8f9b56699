// Wide land seen from the air: its picture, with the light painted on it, finer grain near the eye, and layers of
// rock on its steep sides.
@keywords FOG_ON MIRRORED
@default _GrainSize 0.012 0 0 0
@default _Grain 0.55 0 0 0
@default _Tufts 2 0 0 0
@default _LayerSize 0.006 0 0 0
@default _Layers 0.35 0 0 0
@default _LayerColor 0.75 0.6 0.5 1

uniform sampler2D _MainTex;
uniform sampler2D _GrainTex;  // r: coarse, g: fine, b: layers along its height, a: tufts and stones
uniform float _GrainSize;
uniform float _Grain;
uniform float _Tufts;
uniform float _LayerSize;
uniform float _Layers;
uniform vec4 _LayerColor;

VARYING vec3 v_place;
VARYING vec4 v_fog;
VARYING vec3 v_normal;
VARYING vec2 v_picture;

#ifdef VERTEX
void main() {
    v_place = WorldPosition();
    v_fog = Fog(v_place);
    v_normal = WorldNormal();
    v_picture = uv;
    gl_Position = toPicture * vec4(v_place, 1.0);
}
#else
void main() {
    vec3 seen = texture(_MainTex, v_picture).rgb;
#ifndef MIRRORED
    float steep = smoothstep(0.12, 0.45, 1.0 - v_normal.y);
    float away = length(v_place - cameraPosition.xyz);
    vec2 level = v_place.xz;
    vec2 side = abs(v_normal.x) > abs(v_normal.z) ? v_place.zy : v_place.xy;
    vec2 spot = (steep > 0.5 ? side : level) * _GrainSize;
    // The layers are turned and have odd sizes, so that no repetition is visible. Each fades out where one
    // would see it.
    vec2 wide = texture(_GrainTex, mat2(0.8, 0.6, -0.6, 0.8) * spot * 0.13).ra - 0.5;
    vec2 near = texture(_GrainTex, spot).ga - 0.5;
    float nearest = texture(_GrainTex, spot.yx * 2.9).a - 0.5;
    float grain = wide.x * 0.7 + near.x / (1.0 + away * 0.0012);
    grain += _Tufts * (wide.y * 0.6 + near.y * 0.8 / (1.0 + away * 0.001) + nearest / (1.0 + away * away * 0.000005));
    float layer = texture(_GrainTex, vec2((v_place.x - v_place.z) * 0.00011, v_place.y * _LayerSize)).b;
    seen *= 1.0 + grain * _Grain;
    seen *= mix(vec3(1.0), _LayerColor.rgb * 1.3, (layer - 0.35) * steep * _Layers * 2.0);
#endif
    result = vec4(mix(seen, v_fog.rgb, v_fog.a), 1.0);
}
#endif
