using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>A page with a battle of its own before a planet. Without built content it asks for that.</summary>
internal abstract class StagePage : GalleryPage
{
    protected BattleStage? Stage { get; private set; }

    public sealed override void Open(SceneObject root)
    {
        var canvas = UiKit.Canvas("Controls", root.Transform, order: 10);
        if (!ClientShell.HasContent)
        {
            ClientShell.AskForContent(canvas);
            return;
        }

        // What the battle's camera shows.
        root.Layer = Define.LayerIntBattle;
        SpaceScenery.AddLight(root.Transform);
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-900, -900, 2600), 500f, new PlanetRecipe { Seed = 3 });
        Stage = root.AddComponent<BattleStage>();
        Stage.Started += () => Open(root, canvas);
    }

    public override void Close()
    {
        Stage?.Stop();
        Stage = null;
    }

    /// <summary>Battles can be shown now.</summary>
    protected abstract void Open(SceneObject root, Canvas canvas);
}
