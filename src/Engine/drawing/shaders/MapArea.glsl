#pragma shader Map/Area
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// A veil over an area of a map. Without a texture, and not drawn below the opacity "_Clear", because areas fill the screen.
uniform vec4 _Color = vec4(1);
uniform vec4 _Tone = vec4(1);      // multiplies _Color
uniform float _Clear = 0.0;

VARYING vec4 tint;

#pragma vertex
void main() {
    tint = vec4(_Color.rgb, max(_Color.a - _Clear, 0.0)) * _Tone;
    gl_Position = tint.a > 0.0 ? ToClip(ToWorld(position)) : vec4(0.0);
}

#pragma fragment
void main() {
    result = tint;
}
