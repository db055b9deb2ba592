#pragma shader UI/BlurImage
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Frosted glass: shows the part of the blurred screen behind the element. uv1.x is the opacity of the element's own image
// on top of it.
uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
uniform sampler2D _BlurTex; // black
uniform vec4 _CropRegion = vec4(0, 0, 1, 1);     // part of the screen that the blurred texture covers
uniform float _Vibrancy = 1.0;
uniform float _Brightness = 0.0;
uniform float _Flatten = 0.1;                    // blends towards grey to keep texts readable

VARYING vec2 uv;
VARYING vec4 tint;
VARYING vec2 screen;
VARYING float own;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    screen = gl_Position.xy / gl_Position.w * 0.5 + 0.5;
    uv = uv0.xy;
    tint = color * _Color;
    own = uv1.x;
}

#pragma fragment
void main() {
    vec4 pane = texture(_MainTex, uv) * tint;
    vec3 behind = texture(_BlurTex, (screen - _CropRegion.xy) / (_CropRegion.zw - _CropRegion.xy)).rgb;
    float grey = dot(behind, vec3(0.299, 0.587, 0.114));
    behind = mix(vec3(grey), behind, _Vibrancy) + _Brightness;
    behind = mix(behind, vec3(0.5), _Flatten);
    result = vec4(mix(behind, pane.rgb, own), pane.a);
}
