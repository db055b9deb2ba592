#pragma shader Scene/Space
#pragma queue background
#pragma cull off
#pragma depth off

// The sky of a camera: nebulae on a square that folds around the viewer as an octahedron.
uniform sampler2D _MainTex; // black
uniform vec4 _TintColor = vec4(1);
uniform vec4 _SkyShift;            // how far the viewer has travelled, see SceneryCamera

VARYING vec3 way;

#pragma vertex
void main() {
    gl_Position = vec4(position.xy, 0.0, 1.0);
    way = uv0.xyz + _SkyShift.xyz * 0.25;
}

#pragma fragment
void main() {
    vec3 flat_ = way / (abs(way.x) + abs(way.y) + abs(way.z));
    vec2 lower = (1.0 - abs(flat_.zx)) * vec2(flat_.x < 0.0 ? -1.0 : 1.0, flat_.z < 0.0 ? -1.0 : 1.0);
    vec2 place = flat_.y < 0.0 ? lower : flat_.xz;
    result = vec4(texture(_MainTex, place * 0.5 + 0.5).rgb * _TintColor.rgb, 1.0);
}
