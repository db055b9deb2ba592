#pragma shader Hidden/StaticBlur
#pragma cull off
#pragma depth off

// One step of blurring a captured screen; _EffectFactor.z says how far it spreads, 0 to 4.
#pragma include Screen.inc.glsl
uniform vec4 _EffectFactor = vec4(0, 0, 1, 0);

#pragma fragment
void main() {
    result = vec4(Spread(uv, 1.0 + _EffectFactor.z * 1.5).rgb, 1.0);
}
