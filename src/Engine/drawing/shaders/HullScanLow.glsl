#pragma shader Spaceship/Spaceship_Blinnphong_UV2_FlowGlow_ShipScan_BuildAB_Low
#define LOW 1
#pragma include Hull.inc.glsl
#pragma include HullScan.inc.glsl
