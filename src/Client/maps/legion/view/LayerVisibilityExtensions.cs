using FleetEngine;

namespace FleetClient;

internal static class LayerVisibilityExtensions
{
    /// <summary>
    /// Shows or hides an object and its children by moving them to a layer that the map's camera draws or ignores.
    /// </summary>
    public static void SetVisibleByLayer(this Transform root, bool isShown) =>
        TransformUtil.SetLayer(root, isShown ? Define.LayerIntBattle : Define.LayerIntDefault);
}
