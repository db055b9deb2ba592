using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Light settings for displaying a ship. Contains only data; the code that shows the ship sets up the lights.
/// </summary>
[Authored]
public sealed class SpaceShipLightComp : Component
{
    [ChineseLabel("平行光角度")]
    public Vector3 dirLightRot;

    [ChineseLabel("平行光颜色")]
    public Color dirLightColor;

    [ChineseLabel("平行光强度")]
    public float dirIntensity;

    [ChineseLabel("点光源位置")]
    public Vector3 pointLightPos;

    [ChineseLabel("点光源颜色")]
    public Color pointLightColor;

    [ChineseLabel("点光源范围")]
    public float pointRange;

    [ChineseLabel("点光源强度")]
    public float pointIntensity;
}
