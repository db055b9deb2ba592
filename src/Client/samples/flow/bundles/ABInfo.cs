/*
 * Entry of ResourcesComponent for one loaded bundle. The component changes the count and calls
 * Destroy when it reaches 0; the awake and destroy systems set and reset the state.
 */
using FleetEngine;

namespace Orv;

/// <summary>A loaded asset bundle with its reference count.</summary>
public sealed class ABInfo : Entity, IAwake<string, Bundle?>, IDestroy
{
    public string Name { get; set; } = "";

    public int RefCount { get; set; }

    /// <summary>
    /// Null for an entry whose assets were loaded separately in an editor.
    /// </summary>
    public Bundle? AssetBundle { get; set; }

    public bool AlreadyLoadAssets { get; set; }

    /// <param name="unloadAssets">True to unload the assets loaded from the bundle too.</param>
    public void Destroy(bool unloadAssets)
    {
        // The bundle must be closed before Dispose, because ABInfoDestroySystem sets AssetBundle
        // to null.
        AssetBundle?.Close(unloadAssets);
        Dispose();
    }
}

public sealed class ABInfoAwakeSystem : AwakeSystem<ABInfo, string, Bundle?>
{
    /// <summary>
    /// The count starts at 1 for the load that creates the entry.
    /// </summary>
    protected override void Awake(ABInfo self, string name, Bundle? bundle) =>
        (self.Name, self.AssetBundle, self.RefCount, self.AlreadyLoadAssets) = (name, bundle, 1, false);
}

public sealed class ABInfoDestroySystem : DestroySystem<ABInfo>
{
    protected override void Destroy(ABInfo self) =>
        (self.Name, self.AssetBundle, self.RefCount, self.AlreadyLoadAssets) = ("", null, 0, false);
}
