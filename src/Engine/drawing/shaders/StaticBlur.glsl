#pragma shader Hidden/StaticBlur
#pragma cull off
#pragma depth off

// One step of blurring a screenshot. _EffectFactor.z is the radius, 0 to 4.
#pragma include Screen.inc.glsl
uniform vec4 _EffectFactor = vec4(0, 0, 1, 0);

#pragma fragment
void main() {
    // Uses a square of 16 samples, because fewer would create visible patterns on bright text.
    vec2 way = (0.75 + _EffectFactor.z * 1.15) / vec2(textureSize(_MainTex, 0));
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 16; i++)
        sum += texture(_MainTex, uv + way * (vec2(i % 4, i / 4) - 1.5)).rgb;
    result = vec4(sum / 16.0, 1.0);
}
