#pragma shader Scene/Stars
#pragma queue 1001
#pragma blend add
#pragma cull off
#pragma depth off

// Stars in a cube that repeats around the camera. See StarRecipe for the vertex data.
uniform vec4 _Color = vec4(1);
uniform float _Size = 4000.0;      // size of the cube
uniform float _Drift = 1.0;        // speed relative to the camera; lower values look more distant

VARYING vec4 tint;

#pragma vertex
void main() {
    vec3 from = fract(position - _Eye.xyz * _Drift / _Size) - 0.5;
    float away = length(from) * 2.0;
    gl_Position = ToClip(_Eye.xyz + from * _Size);
    gl_Position.z = 0.0;
    gl_PointSize = uv0.x;

    float shown = (1.0 - smoothstep(0.6, 1.0, away)) * smoothstep(0.02, 0.2, away);
    float flicker = 0.85 + 0.15 * sin(_Time.x * (0.7 + floor(uv0.y * 6.0) * 0.05) + uv0.y * 40.0);
    tint = vec4(color.rgb, color.a * shown * flicker) * _Color;
}

#pragma fragment
void main() {
    vec2 place_ = gl_PointCoord * 2.0 - 1.0;
    float fade = max(0.0, 1.0 - dot(place_, place_));
    result = vec4(tint.rgb, tint.a * fade * fade * 1.6);
}
