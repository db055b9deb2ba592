#pragma shader Hidden/Bloom
#pragma cull off
#pragma depth off

// Bloom effect: extracts the bright areas, scales them down and adds them up again while scaling up. BloomAdd.glsl adds the
// result to the image.
#pragma include Screen.inc.glsl
uniform float _Threshold = 0.62;

#pragma pass
#pragma fragment
void main() {
    vec3 light = Spread(uv, 1.0).rgb;
    float bright = max(light.r, max(light.g, light.b));
    result = vec4(light * max(0.0, bright - _Threshold) / max(bright, 1e-3), 1.0);
}

#pragma pass
#pragma fragment
void main() {
    result = vec4(Spread(uv, 1.0).rgb, 1.0);
}

#pragma pass
#pragma blend add
#pragma fragment
void main() {
    result = vec4(Spread(uv, 0.75).rgb, 0.9);
}
