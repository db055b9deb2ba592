#pragma shader Scene/Stars
#pragma queue 1001
#pragma blend add
#pragma cull off
#pragma depth off

// Points in a cube that repeats around the viewer; see StarRecipe for the channels.
uniform vec4 _Color = vec4(1);
uniform float _Size = 4000.0;      // the cube's
uniform float _Drift = 1.0;        // how much of the viewer's way they let pass; less looks farther

VARYING vec2 corner;
VARYING vec4 tint;

#pragma vertex
void main() {
    vec3 from = fract(position - _Eye.xyz * _Drift / _Size) - 0.5;
    float away = length(from) * 2.0;
    gl_Position = ToClip(_Eye.xyz + from * _Size);

    // They are seen as at the same distance, so only their fading tells near from far.
    float shown = smoothstep(1.0, 0.6, away) * smoothstep(0.02, 0.2, away);
    float flicker = 0.85 + 0.15 * sin(_Time.x * (0.7 + uv1.y * 0.3) + uv1.y * 40.0);
    corner = uv0.xy * 2.0 - 1.0;
    gl_Position.xy += corner * uv1.x * _Screen.zw * gl_Position.w;
    gl_Position.z = 0.0;
    tint = vec4(color.rgb, color.a * shown * flicker) * _Color;
}

#pragma fragment
void main() {
    float fade = max(0.0, 1.0 - dot(corner, corner));
    result = vec4(tint.rgb, tint.a * fade * fade * 1.6);
}
