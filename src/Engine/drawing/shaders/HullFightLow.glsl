#pragma shader Spaceship/Spaceship_Blinnphong_Fight_Low
// A ship's hull in battle, for slow machines.
#define LOW 1
#pragma include Hull.inc.glsl
#pragma include HullPass.inc.glsl
