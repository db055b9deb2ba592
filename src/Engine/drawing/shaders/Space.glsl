#pragma shader Scene/Space
#pragma queue background
#pragma cull off
#pragma depth off

// Background of a camera: nebulae. The texture is an octahedral map of all directions.
uniform sampler2D _MainTex; // black
uniform vec4 _TintColor = vec4(1);
uniform vec4 _SkyShift;            // movement of the background with the camera; see SceneryCamera

VARYING vec3 seen;

vec3 LightFrom(vec3 way) {
    vec3 flat_ = way / (abs(way.x) + abs(way.y) + abs(way.z));
    vec2 lower = (1.0 - abs(flat_.zx)) * vec2(flat_.x < 0.0 ? -1.0 : 1.0, flat_.z < 0.0 ? -1.0 : 1.0);
    vec2 where = flat_.y < 0.0 ? lower : flat_.xz;
    return textureLod(_MainTex, where * 0.5 + 0.5, 0.0).rgb * _TintColor.rgb;
}

#pragma pass
#pragma vertex
void main() {
    gl_Position = vec4(position.xy, 0.0, 1.0);
    seen = ToWorld(position) + _SkyShift.xyz * 0.25;
}

#pragma fragment
void main() {
    result = vec4(LightFrom(seen), 1.0);
}

// Second pass for software rendering, where every pixel is expensive: reads the texture only at the vertices of a grid,
// which is enough because nebulae are blurred.
#pragma pass
#pragma vertex
void main() {
    gl_Position = vec4(position.xy, 0.0, 1.0);
    seen = LightFrom(ToWorld(position) + _SkyShift.xyz * 0.25);
}

#pragma fragment
void main() {
    result = vec4(seen, 1.0);
}
