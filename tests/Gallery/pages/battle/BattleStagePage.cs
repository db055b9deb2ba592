using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Base class of pages that show a battle in front of a planet. Without built content, shows how to build it.
/// </summary>
internal abstract class BattleStagePage : GalleryPage
{
    protected BattleStage? Stage { get; private set; }

    public sealed override void Open(SceneObject root)
    {
        var canvas = UiKit.Canvas("Controls", root.Transform, order: 10);
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(canvas);
            return;
        }

        // The battle camera only renders this layer.
        root.Layer = Define.LayerIntBattle;
        SpaceScenery.AddSunAndStars(root.Transform);
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-900, -900, 2600), 500f, new PlanetTextureRecipe { Seed = 3 });
        Stage = root.AddComponent<BattleStage>();
        Stage.Started += () => Open(root, canvas);
    }

    public override void Close()
    {
        Stage?.Stop();
        Stage = null;
    }

    /// <summary>Called when battles can be shown.</summary>
    protected abstract void Open(SceneObject root, Canvas canvas);
}
