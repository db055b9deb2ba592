#pragma shader Effects/Smoke
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Puffs of dust: clouds of noise, each particle's own, lit from where the sun stands, that fray as they grow old.
uniform vec4 _TintColor = vec4(1);
uniform float _Density = 1.0;

VARYING vec4 uv;
VARYING vec4 tint;
VARYING vec2 sun;                            // the way to the sun across the picture

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0;
    tint = color * _TintColor;
    sun = (vec4(_SunDirection.xyz, 0.0) * _WorldToClip).xy;
}

#pragma fragment
float Hash(vec2 cell) {
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}

float Noise(vec2 place) {
    vec2 cell = floor(place), within = fract(place);
    within = within * within * (3.0 - 2.0 * within);
    return mix(mix(Hash(cell), Hash(cell + vec2(1, 0)), within.x),
        mix(Hash(cell + vec2(0, 1)), Hash(cell + vec2(1, 1)), within.x), within.y);
}

float Cloud(vec2 place) {
    return Noise(place) * 0.55 + Noise(place * 2.3 + 7.0) * 0.30 + Noise(place * 5.1 + 3.0) * 0.15;
}

void main() {
    vec2 place = uv.xy * 2.0 - 1.0;
    float far = dot(place, place);
    vec2 own = place * 1.6 + uv.w * 91.0;
    float cloud = Cloud(own);
    float body = 1.0 - far - (1.0 - cloud) * mix(0.7, 1.3, uv.z);
    float cover = smoothstep(0.0, 0.55, body) * _Density;

    // Which way the sun lies in the particle's own axes, whatever its turn.
    vec2 towards = dFdx(uv.xy) * sun.x + dFdy(uv.xy) * sun.y;
    towards = normalize(towards + 1e-7);
    float relief = Cloud(own + towards * 0.25) - cloud;
    float lit = clamp(0.5 + dot(place, towards) * 0.5 - relief * 1.6, 0.0, 1.0);
    vec3 light = _EquatorAmbient.rgb * 1.6 + _SunColor.rgb * lit;
    result = vec4(tint.rgb * light, tint.a * cover);
}
