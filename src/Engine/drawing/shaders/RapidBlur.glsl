#pragma shader Hidden/RapidBlur
#pragma cull off
#pragma depth off

// Blur in three passes: scale down, blur vertically, blur horizontally.
#pragma include Screen.inc.glsl
uniform float _DownSampleValue = 1.0;

#pragma pass
#pragma fragment
void main() {
    result = vec4(Spread(uv, max(_DownSampleValue, 1.0)).rgb, 1.0);
}

#pragma pass
#pragma fragment
void main() {
    result = vec4(SpreadAlong(vec2(0, 1), max(_DownSampleValue, 0.5)).rgb, 1.0);
}

#pragma pass
#pragma fragment
void main() {
    result = vec4(SpreadAlong(vec2(1, 0), max(_DownSampleValue, 0.5)).rgb, 1.0);
}
