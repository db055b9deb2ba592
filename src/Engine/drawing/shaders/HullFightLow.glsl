#pragma shader Spaceship/Spaceship_Blinnphong_Fight_Low
// Hull of a ship in battle, for slow machines.
#define LOW 1
#pragma include Hull.inc.glsl
#pragma include HullPass.inc.glsl
