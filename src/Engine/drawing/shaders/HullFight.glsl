#pragma shader Spaceship/Spaceship_Blinnphong_Fight
#pragma include Hull.inc.glsl

#pragma vertex
void main() {
    HullVertex();
}

#pragma fragment
void main() {
    result = HullColor();
}
