using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows exactly those tiles whose name, behind its first "_", is that of a fog tile which is switched on.
/// </summary>
[Authored]
public sealed class AutoFixedTileMap : Component
{
    public SceneObject? fogList;

    protected override void OnEnabled()
    {
        if (!Exists(fogList))
        {
            return;
        }

        var shown = Children(fogList.Transform)
            .Where(static fog => fog.Active).Select(static fog => fog.Name).ToHashSet();
        foreach (var tile in Children(Transform))
        {
            tile.Active = shown.Contains(tile.Name[(tile.Name.IndexOf('_') + 1)..]);
        }
    }

    private static IEnumerable<SceneObject> Children(Transform parent) =>
        Enumerable.Range(0, parent.ChildCount).Select(i => parent.GetChild(i).Owner);
}
