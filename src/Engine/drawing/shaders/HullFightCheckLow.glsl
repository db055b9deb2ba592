#pragma shader Spaceship/Spaceship_Blinnphong_Fight_Check_Low
// Hull of a ship in battle, with an outline, for slow machines.
#define LOW 1
#pragma include Hull.inc.glsl

#pragma pass
#pragma cull front
#pragma include HullOutline.inc.glsl

#pragma pass
#pragma include HullPass.inc.glsl
