// Painted planes in sunlight. The vertex colours say how much there is of each paint: the upper one, which the
// pattern covers, belly, accent and second colour, and in uv.x white.
@keywords FOG_ON SKINNED
@default _Shine 0.4 0 0 0

uniform sampler2D _MainTex;  // red, blue: the pattern's colours; green: seams
uniform vec4 _TopColor;
uniform vec4 _OverColor;
uniform vec4 _ThirdColor;
uniform vec4 _BellyColor;
uniform vec4 _AccentColor;
uniform vec4 _SecondColor;
uniform vec4 _Sheen;
uniform float _Shine;
uniform float _Glow;

VARYING vec3 v_normal;
VARYING vec3 v_view;
VARYING vec3 v_light;
VARYING vec3 v_plain;
VARYING vec4 v_fog;
VARYING vec4 v_top;  // place in the pattern, how much of the upper paint, how much glow

#ifdef VERTEX
void main() {
    const float tile = 8.0;
    vec3 place = WorldPosition();
    v_normal = WorldNormal();
    v_view = cameraPosition.xyz - place;
    v_light = mix(groundLight.rgb, skyLight.rgb, 0.5 + 0.5 * v_normal.y) + LampLight(place, v_normal);
    v_light = mix(v_light, max(v_light, vec3(0.9)), smoothstep(100.0, 400.0, length(v_view)));
    v_plain = color.g * _BellyColor.rgb + color.b * _AccentColor.rgb + color.a * _SecondColor.rgb + uv.x;
    v_top = vec4(vec2(abs(position.x) + 0.7 * position.y, position.z) / tile, color.r, color.b * _Glow);
    v_fog = Fog(place);
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    vec3 pattern = texture(_MainTex, v_top.xy).rgb;
    vec3 top = mix(mix(_TopColor.rgb, _OverColor.rgb, pattern.r), _ThirdColor.rgb, pattern.b);
    vec3 surface = (top * v_top.z + v_plain) * (1.0 - 0.3 * pattern.g);

    vec3 normal = normalize(v_normal);
    vec3 view = normalize(v_view);
    vec3 sun = SunLight();
    float edge = 1.0 - max(0.0, dot(normal, view));
    float spark = max(0.0, dot(normal, normalize(sunDirection.xyz + view)));
    float shine = pow(spark, 48.0) + 0.2 * pow(spark, 8.0);

    vec3 lit = surface * (v_light + sun * max(0.0, dot(normal, sunDirection.xyz)));
    lit += sun * shine * _Shine + _Sheen.rgb * skyLight.rgb * edge * edge * edge * (0.3 + _Shine);
    lit += _AccentColor.rgb * v_top.w;
    result = vec4(mix(lit, v_fog.rgb, v_fog.a), 1.0);
}
#endif
