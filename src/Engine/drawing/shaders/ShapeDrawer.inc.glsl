// Debug shapes. The material sets blending, culling and the depth test.
uniform vec4 _Color = vec4(1);
uniform int _SrcBlend = 5;
uniform int _DstBlend = 10;
uniform int _Cull = 0;
uniform int _ZWrite = 0;
uniform int _ZTest = 4;

VARYING vec4 tint;

#ifdef FRAGMENT
void main() {
    result = tint;
}
#endif
