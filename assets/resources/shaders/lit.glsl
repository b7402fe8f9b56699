// Solid bodies in sunlight: planes, ships, land.
@keywords FOG_ON SKINNED
@default _Color 1 1 1 1
@default _Shine 0.35 0 0 0
@default _Rim 0.35 0 0 0

uniform sampler2D _MainTex;
uniform vec4 _Color;
uniform vec4 _Emission;
uniform float _Shine;
uniform float _Rim;

VARYING vec3 v_normal;
VARYING vec3 v_view;
VARYING vec3 v_light;
VARYING vec4 v_color;
VARYING vec4 v_fog;
VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_normal = WorldNormal();
    v_view = cameraPosition.xyz - place;
    v_light = mix(groundLight.rgb, skyLight.rgb, 0.5 + 0.5 * v_normal.y) + LampLight(place, v_normal);
    v_color = color * _Color;
    v_fog = Fog(place);
    v_uv = uv;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    vec4 surface = texture(_MainTex, v_uv) * v_color;
    vec3 normal = normalize(v_normal);
    vec3 view = normalize(v_view);
    vec3 sun = SunLight();
    float facing = max(0.0, dot(normal, sunDirection.xyz));
    float edge = 1.0 - max(0.0, dot(normal, view));
    float shine = pow(max(0.0, dot(normal, normalize(sunDirection.xyz + view))), 32.0);

    vec3 light = v_light + sun * facing;
    vec3 lit = surface.rgb * light + sun * shine * _Shine + skyLight.rgb * edge * edge * edge * _Rim;
    lit += _Emission.rgb;
    result = vec4(mix(lit, v_fog.rgb, v_fog.a), surface.a);
}
#endif
