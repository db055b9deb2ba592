#pragma shader Effect/Smoke
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read
#pragma include Cloud.inc.glsl

// Dust and smoke particles, lit by the sun.
VARYING vec2 sun;                            // direction to the sun on the screen

#pragma vertex
void main() {
    CloudVertex();
    sun = (vec4(_SunDirection.xyz, 0.0) * _WorldToClip).xy;
}

#pragma fragment
void main() {
    vec2 place = uv.xy * 2.0 - 1.0;
    vec2 own = place * 1.6 + uv.w * 91.0;
    float cloud = Cloud(own);
    float cover = smoothstep(0.0, 0.55, Thickness(place, cloud));

    // Direction to the sun in the particle's own axes, whatever its rotation.
    vec2 towards = normalize(dFdx(uv.xy) * sun.x + dFdy(uv.xy) * sun.y + 1e-7);
    float relief = Cloud(own + towards * 0.25) - cloud;
    float lit = clamp(0.5 + dot(place, towards) * 0.5 - relief * 1.6, 0.0, 1.0);
    result = vec4(tint.rgb * (_EquatorAmbient.rgb * 1.6 + _SunColor.rgb * lit), tint.a * cover);
}
