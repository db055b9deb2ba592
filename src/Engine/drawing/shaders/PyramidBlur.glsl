#pragma shader Hidden/PyramidBlur
#pragma cull off
#pragma depth off

// Blurs on the way down and up through ever smaller pictures. The first pass goes from one to the next, the second
// takes a part of the source in.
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
