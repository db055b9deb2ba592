#pragma shader Battle/Beam
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A laser beam on a line: a white core in a coloured glow, with moving pulses.
uniform vec4 _Color = vec4(1);
uniform vec4 _TintColor = vec4(1);
uniform float _Speed = 900.0;      // of the pulses, in units per second
uniform float _Pulse = 0.02;       // pulses per unit of length
uniform float _Core = 1.0;         // brightness of the white core

VARYING vec3 where;                // fraction of the length, -1 to 1 across, distance from the start
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    where = vec3(uv0.x, uv0.y * 2.0 - 1.0, uv0.z);
    tint = color * _Color * _TintColor;
}

#pragma fragment
void main() {
    float away = abs(where.y);
    float glow = (1.0 - away) * (1.0 - away);
    float pixel = max(fwidth(where.y), 0.167);    // pixel width; anti-aliases the core
    float core = _Core * clamp((min(away + pixel * 0.5, 0.125) - max(away - pixel * 0.5, -0.125)) / pixel, 0.0, 1.0);
    float pulse = 0.8 + 0.2 * sin((where.z - BattleTime() * _Speed) * _Pulse * 6.2831853);
    float ends = clamp(min(where.x, 1.0 - where.x) * 40.0, 0.0, 1.0);
    result = vec4(tint.rgb * glow * pulse + core * 0.9, tint.a * (glow + core) * ends);
}
