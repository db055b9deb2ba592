#pragma shader Hidden/PyramidBlur
#pragma cull off
#pragma depth off

// Blurs an image by scaling it down and up again in several steps. The first pass scales from one step to the next, the
// second reads a part of the source image.
#pragma include Screen.inc.glsl
uniform float _Radius = 4.0;
uniform vec4 _CropRegion = vec4(0, 0, 1, 1);

#pragma pass
#pragma fragment
void main() {
    result = vec4(Spread(uv, 0.5 + _Radius * 0.25).rgb, 1.0);
}

#pragma pass
#pragma fragment
void main() {
    result = vec4(Spread(mix(_CropRegion.xy, _CropRegion.zw, uv), 0.5 + _Radius * 0.25).rgb, 1.0);
}
