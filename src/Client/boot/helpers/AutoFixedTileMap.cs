using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows the map tiles that belong to active fog tiles. A tile belongs to a fog tile if the part of its name after the first
/// "_" equals the fog tile's name.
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

        var activeFogNames = Children(fogList.Transform)
            .Where(static fog => fog.Active).Select(static fog => fog.Name).ToHashSet();
        foreach (var tile in Children(Transform))
        {
            tile.Active = activeFogNames.Contains(tile.Name[(tile.Name.IndexOf('_') + 1)..]);
        }
    }

    private static IEnumerable<SceneObject> Children(Transform parent) =>
        Enumerable.Range(0, parent.ChildCount).Select(i => parent.GetChild(i).Owner);
}
