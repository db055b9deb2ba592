#pragma shader Scene/StarLayer
#pragma queue 1001
#pragma blend add
#pragma cull off
#pragma depth off

// Stars on a plane that repeats around the point the camera looks at. See StarRecipe for the vertex data. The offset of the
// main texture moves the stars, and a second texture makes them flicker.
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);
uniform sampler2D _FlickerTex;
uniform vec4 _FlickerTex_ST = vec4(1, 1, 0, 0);
uniform float _isFlickering = 0.0;
uniform vec4 _Color = vec4(1);
uniform float _Size = 8000.0;      // distance after which the pattern repeats

VARYING vec4 tint;

#pragma vertex
void main() {
    vec2 middle = _Eye.xz + _WorldToClip[3].xz * _Size * 0.4;
    vec2 from = fract(position.xz - _MainTex_ST.zw - middle / _Size) - 0.5;
    gl_Position = ToClip(vec3(middle + from * _Size, place[3].y).xzy);
    gl_Position.z = 0.0;

    // Distant stars are smaller and fade out, so that none appears or disappears suddenly at the edge.
    float near = min(_Size * 0.3 / max(gl_Position.w, 1.0), 1.0);
    gl_PointSize = mix(1.5, uv0.x, near);
    vec2 edge = abs(from) * 2.0;
    float shown = near * (1.0 - smoothstep(0.6, 1.0, max(edge.x, edge.y)));
    float flicker = textureLod(_FlickerTex, position.xz * _FlickerTex_ST.xy + _FlickerTex_ST.zw, 0.0).r;
    tint = vec4(color.rgb, color.a * shown * mix(1.0, flicker * 1.6, _isFlickering)) * _Color;
}

#pragma fragment
void main() {
    vec2 place_ = gl_PointCoord * 2.0 - 1.0;
    float fade = max(0.0, 1.0 - dot(place_, place_));
    result = vec4(tint.rgb, tint.a * fade * fade * 1.6);
}
