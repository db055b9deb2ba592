#pragma shader Scene/Planet

// A planet lit by the sun: surface, reflections on the sea, city lights on the night side, and atmosphere at the edge.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);
uniform sampler2D _NightTex; // black
uniform vec4 _Color = vec4(1);
uniform vec4 _AirColor = vec4(0.35, 0.65, 1.0, 1.0);
uniform vec4 _NightColor = vec4(1.0, 0.78, 0.42, 1.0);
uniform float _NightR = 1.0;       // texture channels of the city lights to show
uniform float _NightG = 0.0;
uniform float _NightB = 0.0;
uniform float _NightA = 0.0;

// Lighting is calculated per vertex, because it is smooth and the sphere has enough vertices. Only sharp details are
// calculated per pixel.
VARYING vec2 uv;
VARYING vec4 light;                // angle to the sun, closeness to the edge, sun reflection, fog

#pragma vertex
void main() {
    vec3 world = ToWorld(position);
    vec3 facing = normalize(DirectionToWorld(normal));
    vec3 viewer = normalize(_Eye.xyz - world);
    vec3 star = ToStar(place[3].xyz);
    gl_Position = ToClip(world);
    uv = uv0.xy * _MainTex_ST.xy + _MainTex_ST.zw;
    light = vec4(dot(facing, star), 1.0 - max(dot(facing, viewer), 0.0),
        max(dot(facing, normalize(viewer + star)), 0.0), Fog(world));
}

#pragma fragment
void main() {
    float day = smoothstep(-0.12, 0.35, light.x);
    float rim = light.y * light.y * light.y;
    float glint = light.z * light.z;
    glint *= glint; glint *= glint; glint *= glint;
    float core = glint * glint; core *= core; core *= core;
    glint = glint * 0.08 + core * 0.12;

    vec4 surface = texture(_MainTex, uv);
    vec3 lit = surface.rgb * _Color.rgb * (day * StarColor() * 0.95 + 0.06);
    lit += vec3(0.012, 0.024, 0.05); // keeps the night side from looking like a hole in the sky
    lit += mix(_AirColor.rgb, StarColor(), core) * glint * surface.a * day;
    float towns = dot(texture(_NightTex, uv), vec4(_NightR, _NightG, _NightB, _NightA));
    lit += _NightColor.rgb * towns * (1.0 - day);
    lit += _AirColor.rgb * rim * (day * 0.95 + 0.06);
    result = vec4(mix(lit, _FogColor.rgb, light.w), 1.0);
}
