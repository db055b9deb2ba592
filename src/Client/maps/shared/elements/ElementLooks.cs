using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>What the server's elements and the scenery of a map have in common.</summary>
internal static class ElementLooks
{
    private const string GlowName = "Glow";

    /// <summary>Across, in world units, as models are one unit wide.</summary>
    public static Vector3 ScaleOf(int anchorDistance, int innerDistance) =>
        new(anchorDistance * innerDistance * 0.0001f);

    public static Vector3 PlaceOf(float x, float z) => new(x, DungeonDefine.DungeonHeightOffset, z);

    /// <summary>A glow is flat, so it turns to whoever looks.</summary>
    public static void TurnGlow(Transform root, Transform? cameraTran)
    {
        if (EngineObject.Exists(cameraTran) && TransformUtil.FindChildTran(root, GlowName) is { } glow)
        {
            TransformUtil.GetOrAddComponent<Face2Camera>(glow.Owner).SetLookTarget(cameraTran);
        }
    }
}
