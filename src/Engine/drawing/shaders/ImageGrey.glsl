#pragma shader UI/ImageGrey
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// UI images and texts in greyscale.
#pragma include Textured.inc.glsl

#pragma fragment
void main() {
    vec4 shown = texture(_MainTex, uv) * tint;
    result = vec4(vec3(dot(shown.rgb, vec3(0.299, 0.587, 0.114))), shown.a);
}
