// Included in every shader. Vectors are multiplied on the left of matrices, as in the engine's C# code.

// Variables passed from the vertex to the fragment stage. Declare them once above both stages: "VARYING vec2 uv;".
#ifdef VERTEX
#define VARYING out
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 tangent;
layout(location = 3) in vec4 cornerColor;
layout(location = 4) in vec4 uv0;
layout(location = 5) in vec4 uv1;
layout(location = 6) in vec4 uv2;
layout(location = 7) in vec4 uv3;
layout(location = 8) in mat4 place;

// Vertex colour multiplied by the instance colour, which is stored in the unused column of the instance matrix.
#define color (cornerColor * vec4(1.0 - place[0].w, 1.0 - place[1].w, 1.0 - place[2].w, place[3].w))

uniform mat4 _WorldToClip;

vec3 ToWorld(vec3 local) { return (local.x * place[0] + local.y * place[1] + local.z * place[2] + place[3]).xyz; }
vec3 DirectionToWorld(vec3 local) { return (local.x * place[0] + local.y * place[1] + local.z * place[2]).xyz; }
vec4 ToClip(vec3 world) { return vec4(world, 1.0) * _WorldToClip; }
#else
#define VARYING in
out vec4 result;
#endif

// Scaled time in seconds, its sine, duration of this frame, real time. Restarts every 14,200 s. Use only speeds that are
// multiples of 0.05 radians or 0.005 turns per second, so that the restart isn't visible.
uniform vec4 _Time;
uniform vec4 _BattleLag;         // total time in seconds that battles were paused
uniform vec4 _Eye;               // camera position
uniform vec4 _Screen;            // width, height, 1 / width, 1 / height
uniform vec4 _FogColor;
uniform vec4 _FogRange;          // start distance, 1 / length of the transition (0 for no fog)
uniform vec4 _SkyAmbient;
uniform vec4 _EquatorAmbient;
uniform vec4 _GroundAmbient;
uniform vec4 _SunDirection;      // direction towards the sun
uniform vec4 _SunColor;
uniform vec4 _PointPlace0;       // position, 1 / squared range
uniform vec4 _PointPlace1;
uniform vec4 _PointPlace2;
uniform vec4 _PointPlace3;
uniform vec4 _PointColor0;
uniform vec4 _PointColor1;
uniform vec4 _PointColor2;
uniform vec4 _PointColor3;

// Time for battle effects, in seconds. Stops while the battle is paused.
float BattleTime() { return _Time.x - _BattleLag.x; }

vec3 Ambient(vec3 normal) {
    vec3 end = normal.y > 0.0 ? _SkyAmbient.rgb : _GroundAmbient.rgb;
    return mix(_EquatorAmbient.rgb, end, abs(normal.y));
}

vec3 PointLight(vec3 world, vec3 normal, vec4 where, vec4 light) {
    vec3 way = where.xyz - world;
    float squared = dot(way, way);
    float fade = max(0.0, 1.0 - squared * where.w);
    return light.rgb * (fade * fade * max(0.0, dot(normal, way * inversesqrt(squared + 1e-6))));
}

// Total light on a surface.
vec3 Lighting(vec3 world, vec3 normal) {
    return Ambient(normal)
        + _SunColor.rgb * max(0.0, dot(normal, _SunDirection.xyz))
        + PointLight(world, normal, _PointPlace0, _PointColor0)
        + PointLight(world, normal, _PointPlace1, _PointColor1)
        + PointLight(world, normal, _PointPlace2, _PointColor2)
        + PointLight(world, normal, _PointPlace3, _PointColor3);
}

// Direction and colour of the light on a planet: from the sun or, if the scene has none, from the first point light.
#define HAS_SUN (_SunColor.r + _SunColor.g + _SunColor.b > 0.0)
vec3 ToStar(vec3 planet) { return HAS_SUN ? _SunDirection.xyz : normalize(_PointPlace0.xyz - planet + 1e-5); }
vec3 StarColor() { return HAS_SUN ? _SunColor.rgb : _PointColor0.rgb; }

// Amount of fog at a position, 0 to 1.
float Fog(vec3 world) {
    return clamp((distance(world, _Eye.xyz) - _FogRange.x) * _FogRange.y, 0.0, 1.0);
}
