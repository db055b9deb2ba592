using FleetEngine;

namespace FleetClient;

internal static class MapLayers
{
    /// <summary>Has the map's camera draw an object with all below it, or not.</summary>
    public static void ShowFromNear(this Transform root, bool isShown) =>
        TransformUtil.SetLayer(root, isShown ? Define.LayerIntBattle : Define.LayerIntDefault);
}
