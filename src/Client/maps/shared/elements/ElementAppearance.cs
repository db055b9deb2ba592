using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Size, position and glow of elements and scenery.</summary>
internal static class ElementAppearance
{
    private const string GlowName = "Glow";

    /// <summary>Diameter in world units, because models are one unit wide.</summary>
    public static Vector3 GetScale(int anchorDistance, int innerDistance) =>
        new(anchorDistance * innerDistance * 0.0001f);

    public static Vector3 GetPosition(float x, float z) => new(x, DungeonDefine.DungeonHeightOffset, z);

    /// <summary>Turns the flat glow sprite towards the camera.</summary>
    public static void FaceGlowToCamera(Transform root, Transform? cameraTran)
    {
        if (EngineObject.Exists(cameraTran) && TransformUtil.FindChildTran(root, GlowName) is { } glow)
        {
            TransformUtil.GetOrAddComponent<Face2Camera>(glow.Owner).SetLookTarget(cameraTran);
        }
    }
}
